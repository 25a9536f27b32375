using Vantor.Parameters;
using Vantor.Session;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Game.Runtime.Components;

/// <summary>Puts the scene's own level in place of the one that was asked for, of which only identity and weapon opacity stay.</summary>
public sealed class AcademyLevelParametersProvider : LevelInfoParameterProvider
{
    /// <summary>The text holds a whole request, and not just a level.</summary>
    public bool useSingletonParameterJSON = true;

    [Authored] internal string _json = "";
    [Authored] internal LevelInfo _levelParameters = new();

    public override void ApplyParameters() => ApplyParameters(ref SingletonParameters.Instance.Parameters.levelInfo);

    public override void ApplyParameters(ref LevelInfo level)
    {
        _levelParameters.weaponOpacity = level.weaponOpacity;
        Replace(ref level, _levelParameters);
    }

    /// <summary>Reads the text into the level and clears it. One that is no JSON throws and changes nothing.</summary>
    public void ApplyJSON()
    {
        _levelParameters = useSingletonParameterJSON ? Json.Read<RequestParameters>(_json).levelInfo : Json.Read<LevelInfo>(_json);
        _json = "";
    }

    /// <summary>Writes the level into the text.</summary>
    public void GetJSON() =>
        _json = Json.Write(useSingletonParameterJSON ? new RequestParameters { levelInfo = _levelParameters } : _levelParameters, indented: true);
}
