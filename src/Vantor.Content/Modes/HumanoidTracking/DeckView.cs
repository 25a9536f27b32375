/*
 * Sets up a scene with one runner on a hangar deck, framed in one of two ways. With isClose false,
 * the eye takes a wide view and Build returns early. With isClose true, the eye narrows to 34
 * degrees and white arcs form a sight ring near the runner.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>A runner on the hangar's deck. From close by, the crosshair's ring trails just behind it.</summary>
internal sealed class DeckView(string name, bool isClose) : Level
{
    public override string Name => name;

    protected override void Build(SceneBuilder scene)
    {
        Hangar.Add(scene);
        var feet = new Vector3(0, 4.55f, 13);
        // The 0.25 is half the deck's thickness, so its top meets the feet at 4.55. The wide view
        // also shifts the deck 2.6 towards negative X.
        TrackingLevel.AddDeck(scene).Transform.Position = feet - new Vector3(isClose ? 0 : 2.6f, 0.25f, 0);
        scene.AddRunner(feet, new(isClose ? -1 : 1, 0, -0.45f), phase: isClose ? 4.1f : 1);
        if (!isClose)
        {
            scene.AddEye(new(1.5f, 6.1f, 9.6f), new(-0.56f, -0.13f, 1), fieldOfView: 56);
            return;
        }
        scene.AddEye(new(0.2f, 5.85f, 9), new(0, -0.06f, 1), fieldOfView: 34);
        foreach (var arc in NightCity.BrokenRing(default, radius: 0.3f, halfWidth: 0.007f, Color.White))
            scene.Add<Line>("Sight", line =>
            {
                line.Transform.SetPositionAndRotation(feet + new Vector3(0.2f, 1.25f, -0.9f), Rotation.Euler(90, 0, 0));
                line.SetPoints(arc.Points);
                line.StartWidth = line.EndWidth = 2 * arc.HalfWidth;
            });
    }
}
