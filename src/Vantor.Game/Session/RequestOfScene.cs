using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>
/// Gives a level that was opened by its name, and not from the menu, a request to go by. Stands before everything that reads
/// the request.
/// </summary>
public sealed class RequestOfScene : Component
{
    [Authored] internal RequestParametersPreset[] _presets = []; // in the order of the difficulties
    [Authored] internal Utils.Difficulties? _asked;

    protected override void OnCreated()
    {
        // A level may be made of two scenes, whose names a dot joins.
        var isForThisScene = SingletonParameters.Level.scene.Split('.').Contains(Object.Scene.Name, StringComparer.OrdinalIgnoreCase);
        if (_asked is null && isForThisScene) return;
        var preset = _presets[Math.Min((int)(_asked ?? 0), _presets.Length - 1)];
        if (_asked == Utils.Difficulties.Custom) CustomPlayUtility.CustomPlayFile.Load()?.Restore(preset);
        SingletonParameters.Instance.SetParametersFromPreset(preset);
        MobileScriptableObjectHolder.Settings.CopyTo(SingletonParameters.Instance.Parameters);
        if (MobileScriptableObjectHolder.Instance.OrNone() is { } holder) holder.CodeOpenedByName = SingletonParameters.Level.game_mode;
    }
}
