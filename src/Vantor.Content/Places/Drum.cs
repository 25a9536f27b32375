using System.Numerics;
using Vantor.Engine;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A deep, round hall that is open to the night. Its bays are lit from the crown, and dark behind the people.</summary>
internal static class Drum
{
    /// <summary>To the inside of the wall.</summary>
    public const float Radius = 21.3f;

    /// <summary>From the player's feet.</summary>
    public const float Floor = -7.85f, Crown = 7.35f;

    private const int Bays = 20;

    private static readonly Outdoors _night = new(
        new("Night", Color.Parse("#0E1226"), Color.Parse("#222B4C"), Color.Parse("#3A476E"), default, Vector3.UnitY),
        Eye: new(0, 1.85f, 0), Floor, Color.Parse("#171C32"), Sight: 60);

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <summary>Only what is seen of it.</summary>
    public static void Add(SceneBuilder scene)
    {
        scene.Add<Scenery>("Drum", static s => s._model = _model);
        _night.AddAir(scene);
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Drum" }, _night.Eye);
        var wall = new BayWall(Floor, Crown, Color.Parse("#242B46"), Color.Parse("#54648F")) { Reach = 4.2f, PostWidth = 0.42f, Cornice = 0.7f };
        var corners = wall.AddRound(paint, Radius, Bays);
        paint.AddSurface(Steps(Bays), [0, 0.55f, 0.8f, 1], (turn, share) =>
            (Around(turn + 0.5f / Bays, share * corners, Floor), Color.Lerp(_night.Ground, wall.Shade, share * share * share)));
        paint.Model.Lines.AddRange(NightCity.BrokenRing(new(0, Floor + 0.05f, 0), radius: 13, halfWidth: 0.025f, wall.Lit * 0.6f));
        return paint.Model;
    }
}
