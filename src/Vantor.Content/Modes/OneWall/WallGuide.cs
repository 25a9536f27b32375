using System.Numerics;
using Vantor.DevTools;
using Vantor.Modes;
using static Vantor.Modes.AcademyFlickingOneWallGameController;

namespace Vantor.Content.Modes;

/// <summary>In the reaction test a player waits with the crosshair in the middle of the wall.</summary>
internal sealed class WallGuide : Guide
{
    protected override void Play(Cues cues)
    {
        base.Play(cues);
        if (Session is AcademyFlickingOneWallGameController { Variant: OneWallMode.Reaction }) cues.Face(Vector3.UnitZ);
    }
}
