using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Modes;

namespace Vantor.Content.Modes;

/// <summary>The mark is shot once in each round; a second click might be the one shot at the runner.</summary>
internal sealed class FlickingPeopleGuide : Guide
{
    [Authored] internal Collider _mark = null!;

    protected override void Start(Cues cues) => cues.Shoot(_mark);

    protected override void Play(Cues cues)
    {
        if (Session is AcademyFlickingGameController { IsSphereWaiting: true }) cues.Shoot(_mark);
        else base.Play(cues);
    }
}
