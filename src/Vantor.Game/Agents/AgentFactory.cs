/*
 * Fetches a pool for the template once, on creation, and releases it on destruction; subclasses
 * draw their agents from Pool, which is null before then.
 */
using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>Hands out pooled agents of one template.</summary>
public abstract class AgentFactory<T> : Component where T : Component, IAgent
{
    [Authored] internal T _agentTemplate = null!;
    [Authored] internal int _refillCount = 1;

    /// <summary>
    /// Counts only until OnCreated reads it; a template set later leaves Pool as it is.
    /// </summary>
    public T AgentTemplate { get => _agentTemplate; set => _agentTemplate = value; }
    public GenericObjectPool.ObjectPool<T> Pool { get; private set; } = null!;

    public abstract T CreateAgent(SingletonParameters.TargetInfo info);

    protected override void OnCreated() => Pool = GenericObjectPool.ObjectPool<T>.GetPool(_agentTemplate, _refillCount, startingCapacity: 1)!;

    protected override void OnDestroyed() => GenericObjectPool.ObjectPool<T>.ReleasePool(Pool);
}
