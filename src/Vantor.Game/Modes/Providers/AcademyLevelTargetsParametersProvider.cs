using Vantor.Parameters;
using Vantor.Session;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Game.Runtime.Components;

/// <summary>Puts the scene's own kinds of target in place of the level's.</summary>
public class AcademyLevelTargetsParametersProvider : LevelInfoParameterProvider
{
    /// <summary>The text holds a whole request, and not just a <see cref="TargetsJsonHolder"/>.</summary>
    public bool useSingletonParameterJSON;

    [Authored] internal string _json = "";
    [Authored] internal List<TargetInfo> _targetInfo = [];

    public override void ApplyParameters() => ApplyParameters(ref SingletonParameters.Instance.Parameters.levelInfo);

    public override void ApplyParameters(ref LevelInfo level) => level.targets = _targetInfo;

    /// <summary>Reads the text into the targets and clears it. One that is no JSON throws and changes nothing.</summary>
    public void ApplyJSON()
    {
        _targetInfo = useSingletonParameterJSON ? Json.Read<RequestParameters>(_json).levelInfo.targets : Json.Read<TargetsJsonHolder>(_json).targets;
        _json = "";
    }

    /// <summary>Writes the targets into the text.</summary>
    public void GetJSON() => _json = Json.Write(
        useSingletonParameterJSON ? new RequestParameters { levelInfo = new() { targets = _targetInfo } } : new TargetsJsonHolder { targets = _targetInfo },
        indented: true);

    public sealed class TargetsJsonHolder
    {
        public List<TargetInfo> targets = [];
    }
}
