/*
 * Adds debugging aids to scenes: menus, a build stamp, a statistics text, cheat codes and two
 * skies to choose from. The codes and skies are assets made on first use, so merely listing them
 * costs little. AddDeveloperTools works on a scene under construction, while AddCheatCodes needs a
 * finished GameController to attach to.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Core.Runtime.Diagnostics;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Game.Runtime.Cheats;
using Vantor.Session;
using Vantor.Tools.Runtime.Debug;

namespace Vantor.Content.Levels;

/// <summary>What <c>--developer</c> adds to every level.</summary>
internal static class DeveloperTools
{
    /// <summary>
    /// Each code carries its own effect as a flag: "godmode" sets _setGodMode and "finish" sets
    /// _endGame.
    /// </summary>
    private static readonly Asset<CheatData[]> _codes = new(() =>
        [new() { _cheatCode = "godmode", _setGodMode = true }, new() { _cheatCode = "finish", _endGame = true }]);

    /// <summary>Those that the lighting window offers.</summary>
    public static KeyValuePair<string, Asset<SceneObject>>[] Skies { get; } =
    [
        Sky(new(LightingSettingsDebugGUIWindow.DeepDusk, Color.Parse("#0B0A24"), Color.Parse("#2A1C4E"), Color.Parse("#6A3458"),
            SunGlow: Color.Parse("#8A4018"), Vector3.Normalize(new(0.4f, 0.05f, 0.9f)))),
        Sky(new(LightingSettingsDebugGUIWindow.Procedural, Color.Parse("#2858A8"), Color.Parse("#5C8FD0"), Color.Parse("#A4BCD8"),
            SunGlow: Color.Parse("#504830"), Vector3.Normalize(new(-0.5f, 0.5f, 0.7f)))),
    ];

    public static void AddDeveloperTools(this SceneBuilder scene)
    {
        // Stands before the check, so it is added in every run; the stamp and the statistics need
        // the developer option.
        scene.Add<DebugGUIManager>("Debug menus");
        if (!Run.Current.Options.IsDeveloper) return;
        scene.Add<TestBuildReminder>("Build stamp");

        var canvas = scene.Canvas("Statistics text", order: 30);
        var plate = canvas.Image(Palette.Veil, radius: 8).AsColumn(padding: new Edges(12)).BottomLeft(20, 20).Width(620);
        var text = plate.Label("", Styles.Caption.In(Palette.Text));
        text.Wraps = true;
        canvas.Object.Add<OutputStatisticsGUI>(output =>
        {
            (output._text, output._autoRegister, output._objectsToDisable) = (text, false, [plate.Object]);
            // The statistics start switched off.
            output.Active = false;
        });
    }

    public static void AddCheatCodes(this GameController session) => session.Object.Add<CheatManager>(cheats => cheats._cheatPresets = _codes);

    /// <summary>
    /// The sky's name is used as key and as template name alike, so a sky is found under the name
    /// the lighting window uses.
    /// </summary>
    private static KeyValuePair<string, Asset<SceneObject>> Sky(SkyMaterial sky) =>
        new(sky.Name, new(() => Template.Make(sky.Name, item => item.Add<SceneLighting>(lighting => lighting.Sky = sky))));
}
