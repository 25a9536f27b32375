using Vantor.Engine;
using Vantor.Frontend;

namespace Vantor.Levels;

/// <summary>Carries settings and results between the menu and the levels, from the start of a run to its end.</summary>
static class RunTimeRecord
{
    static readonly Asset<MobileGameRunTimeScriptableObject> _record = new(() => new());

    public static void Add() => new SceneObject("Run-time record").Add<MobileScriptableObjectHolder>(holder =>
    {
        holder._mobileGameManagerScriptableObject = _record;
        holder._mobilePresets = TrainingModes.All;
    }).Object.KeepAcrossLoads();
}
