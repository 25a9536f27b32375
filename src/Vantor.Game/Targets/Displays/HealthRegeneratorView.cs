/*
 * Passes a HealthRegenerator's two signals on through signals of its own, so listeners can bind to
 * the view while its owner comes and goes.
 */
using Vantor.Damage;

namespace Vantor.Game.Components;

/// <summary>Relays the start and end of a refill to what shows it.</summary>
public sealed class HealthRegeneratorView : View<HealthRegenerator>
{
    [field: Authored] public Signal RegenerationStarted { get; } = new();
    [field: Authored] public Signal RegenerationEnded { get; } = new();

    protected override void SubscribeToOwner(HealthRegenerator owner)
    {
        owner.RegenerationStarted.Add(RegenerationStarted.Raise);
        owner.RegenerationEnded.Add(RegenerationEnded.Raise);
    }

    protected override void UnsubscribeFromOwner(HealthRegenerator owner)
    {
        // Delegates to the same method of the same signal compare equal; a lambda written here
        // would not equal the one added.
        owner.RegenerationStarted.Remove(RegenerationStarted.Raise);
        owner.RegenerationEnded.Remove(RegenerationEnded.Raise);
    }
}
