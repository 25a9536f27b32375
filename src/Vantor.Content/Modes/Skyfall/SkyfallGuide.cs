using System.Numerics;
using Vantor.DevTools;
using Vantor.Modes;

namespace Vantor.Content.Modes;

/// <summary>Each round begins with a shot; then the feet answer the target's turns while the aim stays on it.</summary>
internal sealed class SkyfallGuide : Guide
{
    /// <summary>Metres beyond that place for which the feet make, so that they run on steadily and turn at once.</summary>
    private const float Lead = 1.1f;

    private AcademyStrafeSkyfallGameController Lesson => (AcademyStrafeSkyfallGameController)Session;

    protected override void Start(Cues cues) => Play(cues);

    protected override void Play(Cues cues)
    {
        if (Lesson.ActiveTarget is not { } target) return;
        if (target.Paused)
        {
            var chest = target.Transform.Position + Vector3.UnitY * 1.2f;
            cues.Aim(Lesson.IsWaitingForShot ? AimAction.Click : AimAction.Look, Lesson.IsWaitingForShot ? Lesson : this, chest, 0.25f);
            return;
        }

        foreach (var seen in FindTargets()) cues.Aim(target.MovementOnlyScore ? AimAction.Look : Attack, seen.Object, seen.Point, seen.Radius);
        if (target.Heading == Vector3.Zero) return;

        // The target runs ahead of its platform, and so shows where the player's own is going.
        var bridge = Lesson.Bridge;
        var ahead = bridge.AnswerTo(target.Transform.Position - bridge.TargetPlatformPosition + target.Heading * Lead);
        cues.WalkTo(Feet with { X = bridge.PlayerPlatformPosition.X + ahead.X });
    }
}
