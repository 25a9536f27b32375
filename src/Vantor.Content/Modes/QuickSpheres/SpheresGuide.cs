using System.Numerics;
using Vantor.DevTools;

namespace Vantor.Content.Modes;

/// <summary>New spheres appear round the middle of the view, so in between the scripted player looks back to the horizon, as people do.</summary>
internal sealed class SpheresGuide : Guide
{
    protected override void Play(Cues cues)
    {
        base.Play(cues);
        cues.Face(Vector3.UnitZ);
    }
}
