using Vantor.Content.Places;
using Vantor.DevTools;

namespace Vantor.Content.Modes;

/// <summary>Walks to the site, and stands still for each defender.</summary>
internal sealed class BombSiteGuide : Guide
{
    private readonly Route _route = new([.. ContainerYard.Lanes.Select(static lane => lane.To)]);

    protected override void Play(Cues cues)
    {
        base.Play(cues);
        if (FindTargets().Count == 0) _route.Follow(cues, Feet);
    }
}
