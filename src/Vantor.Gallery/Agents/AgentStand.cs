using Vantor.Damage;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Puts an agent on show where it stands itself, and brings it back a moment after each death.</summary>
internal sealed class AgentStand : Component
{
    private const float Pause = 1.2f;

    [Authored] internal SceneObject _template = null!;
    [Authored] internal Action<SceneObject>? _beginLife;
    [Authored] internal float _lifeTime = float.PositiveInfinity; // seconds

    public SceneObject Agent { get; private set; } = null!;

    protected override void OnStarted() => StartStep(Show());

    private IEnumerator<Wait> Show()
    {
        yield return Wait.Frame; // for the player
        Agent = _template.Copy();
        while (true)
        {
            Agent.Transform.SetPositionAndRotation(Transform.Position, Transform.Rotation);
            Agent.SetActive(true);
            _beginLife?.Invoke(Agent);
            for (var end = Time.Now + _lifeTime; Agent.ActiveSelf && Time.Now < end;) yield return Wait.Frame;
            if (Agent.ActiveSelf) Agent.Get<IKillable>()?.Kill();
            Agent.SetActive(false);
            yield return Wait.Seconds(Pause);
        }
    }
}
