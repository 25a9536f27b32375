using Vantor.Damage;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Puts what was killed away and brings it back after a moment.</summary>
internal sealed class Revival : Component
{
    private const float Pause = 1.2f;

    [Authored] internal SceneObject _body = null!;

    protected override void OnStarted() => _body.Get<Damageable>()!.Death.Add(_ => StartStep(Revive()));

    private IEnumerator<Wait> Revive()
    {
        _body.SetActive(false);
        yield return Wait.Seconds(Pause);
        _body.Get<Damageable>()!.ResetValues();
        _body.SetActive(true);
    }
}
