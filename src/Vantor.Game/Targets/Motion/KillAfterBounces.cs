using Vantor.Damage;

namespace Vantor.Game.Components;

/// <summary>Kills its target after so many contacts with the floor.</summary>
public sealed class KillAfterBounces : Component, IResettable
{
    [Authored] internal string _floorTag = "";
    [Authored] internal int _maxBounceCount = 5;
    private IKillable? _killable;
    private int _bounceCount;

    protected override void OnCreated()
    {
        if (TryGet(out _killable)) return;
        Log.Error($"{this} needs something to kill beside it, such as a Damageable; it is switched off.");
        Enabled = false;
    }

    public void ResetValues() => _bounceCount = 0;

    protected override void OnContact(Contact contact)
    {
        if (contact.Collider.Object.Tag == _floorTag && ++_bounceCount == _maxBounceCount) StartStep(KillAtEndOfFrame());
    }

    private IEnumerator<Wait> KillAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        _killable!.Kill();
    }
}
