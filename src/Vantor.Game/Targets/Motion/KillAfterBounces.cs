/*
 * Counts contacts with the floor tag and, at the limit, kills the IKillable beside it once the
 * frame ends; ResetValues starts the count again.
 */
using Vantor.Damage;

namespace Vantor.Game.Components;

/// <summary>Kills its target after so many contacts with the floor.</summary>
public sealed class KillAfterBounces : Component, IResettable
{
    [Authored] internal string _floorTag = "";
    [Authored] internal int _maxBounceCount = 5;
    private IKillable? _killable;
    private int _bounceCount;

    public bool HasNoKillableComponent => Get<IKillable>() is null;

    protected override void OnCreated()
    {
        if (TryGet(out _killable)) return;
        Log.Error("KillAfterBounces found no component of type IKillable!");
        Enabled = false;
    }

    public void ResetValues() => _bounceCount = 0;

    protected override void OnContact(Contact contact)
    {
        if (!Enabled || !_killable.IsAlive()) return; // contacts reach it also when it is off
        // Equality starts the kill once per count: with a limit of 5 only the fifth contact does,
        // and a limit below 1 is treated as 1.
        if (contact.Collider.Object.Tag == _floorTag && ++_bounceCount == Math.Max(_maxBounceCount, 1)) StartStep(KillAtEndOfFrame());
    }

    private IEnumerator<Wait> KillAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        _killable!.Kill();
    }
}
