using System.Numerics;
using Vantor.Agents;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>Does for one agent what a lesson would: takes it from its pool to where this stands, and again a moment after each death.</summary>
internal sealed class AgentReturn : Component
{
    private const float Pause = 1.2f;

    [Authored] internal SceneObject _template = null!;
    [Authored] internal SingletonParameters.TargetInfo _info = new();
    [Authored] internal Transform? _wall; // for wall targets
    [Authored] internal HumanoidFeedbackSpawner? _ghosts; // for people who leave none themselves
    private GenericObjectPool.ObjectPool<SceneObject> _pool = null!;

    protected override void OnStarted()
    {
        _pool = GenericObjectPool.ObjectPool<SceneObject>.GetPool(_template, refillCount: 1)!;
        this.InvokeNextFrame(Spawn);
    }

    protected override void OnDestroyed() => GenericObjectPool.ObjectPool<SceneObject>.ReleasePool(_pool);

    private void Spawn()
    {
        var item = _pool.Get(Transform.Position);
        item.Transform.Rotation = Transform.Rotation;
        if (item.TryGet<NewAgent>(out var spawned))
        {
            spawned.Init(_info);
            spawned.BlackBoard!.SetStrafing(_info);
            spawned.BlackBoard!.Set("MinReactionTime", _info.minReactionTime);
            spawned.BlackBoard.Set("MaxReactionTime", _info.maxReactionTime);
            spawned.OnAgentDeath.AddOnce(damage => Retire(item, damage));
            spawned.ResetValues();
            return;
        }

        var agent = item.Get<Agent>()!;
        if (agent is WallAgent target) target.Init(_info, SingletonParameters.Level, _wall!);
        else agent.Init(_info);
        if (agent is FlickingHumanoid runner)
        {
            runner.SetBlackboardValue("Main Run Direction", Vector3.UnitX);
            runner.SetBlackboardValue("Secondary Run Direction", -Vector3.UnitX);
        }
        agent.Death.AddOnce(damage => Retire(item, damage));
        agent.Paused = false;
        agent.Reset();
    }

    private void Retire(SceneObject agent, DamageInfo damage)
    {
        _ghosts.OrNone()?.SpawnHumanoidDummy(agent.Transform, damage);
        this.InvokeDelayed(() =>
        {
            _pool.Return(agent);
            Spawn();
        }, Pause);
    }
}
