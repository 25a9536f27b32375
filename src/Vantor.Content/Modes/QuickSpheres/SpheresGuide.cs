using System.Numerics;
using Vantor.DevTools;

namespace Vantor.Content.Modes;

/// <summary>Draws appear round the view, so between two of them a player comes back to the horizon.</summary>
internal sealed class SpheresGuide : Guide
{
    protected override void Play(Cues cues)
    {
        base.Play(cues);
        cues.Face(Vector3.UnitZ);
    }
}
