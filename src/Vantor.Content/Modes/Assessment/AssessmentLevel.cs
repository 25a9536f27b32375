using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Session;

namespace Vantor.Content.Modes;

/// <summary>The scene beside which the levels of an assessment are loaded. It has no player: each level brings its own.</summary>
internal sealed class AssessmentLevel : Level
{
    /// <summary>Over the HUD of a level, and under its pause page.</summary>
    private const int CoverOrder = 8;

    public override string Name => "S_Assessment";

    public override SceneryModel Place => DuskCourt.Model;

    protected override void Build(SceneBuilder scene)
    {
        var (mode, difficulty) = TrainingModes.AskedOf(scene);
        scene.Add<RequestOfScene>("Request", request => (request._presets, request._asked) = (mode.Presets, difficulty));
        scene.AddMenuController();

        var fader = AddCover(scene);
        scene.Add<AssessmentController>("Assessment", run =>
        {
            (run._assessmentPresets, run._statisticsInfoScriptableObject) = (Assessment.Presets, Assessment.KeptStatistics);
            (run._screenFader, run._InfiniteGrid) = (fader, AddGrid(scene));
            run._backupCam = scene.Add<Camera>("Backup camera", static camera => camera.Transform.Position = Vector3.UnitY * 1.7f);
            AssessmentBoard.Add(scene.Canvas("Assessment board", CoverOrder + 1), run);
        });
    }

    /// <summary>The court and its air as one object, to be switched together.</summary>
    private static SceneObject AddGrid(SceneBuilder scene)
    {
        var grid = scene.Add("Grid");
        var first = scene.Scene.Roots.Count;
        DuskCourt.Add(scene);
        foreach (var part in scene.Scene.Roots.Skip(first).ToArray()) part.Transform.SetParent(grid);
        return grid;
    }

    private static ScreenFader AddCover(SceneBuilder scene)
    {
        var cover = scene.Canvas("Assessment cover", CoverOrder).Image(Palette.Page).Named("Cover").Fill();
        (cover.TakesPointer, cover.KeepsAspect, cover.Rect.FillsWindow) = (false, true, true);
        var fader = cover.Object.Add<ScreenFader>(made =>
        {
            (made._fadeTexture, made._isFaded, made._defaultFadeTime) = (cover, true, 0.15f);
            made._fillColor = new Color(0.2f, 0.22f, 0.3f); // dims the picture
            made._clearColor = made._fillColor.WithAlpha(0);
        });
        scene.Add<AssessmentView>("Cover pictures", view =>
        {
            view._screenFader = fader;
            view._screenFadeScreens = [.. Assessment.Parts.Select(static part => TrainingModes.All.Value.FindMode(part.Codes.First())!.Preview!)];
        });
        return fader;
    }
}
