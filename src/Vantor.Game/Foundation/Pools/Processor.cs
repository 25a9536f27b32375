namespace Vantor.Foundation;

/// <summary>Knows how to make, hand out, park and destroy the pooled objects of one type.</summary>
public abstract class Processor;

/// <inheritdoc/>
public abstract class Processor<T> : Processor
{
    public abstract T CreateInstance(object key, T source);

    public abstract void DestroyInstance(object key, T instance);

    public virtual void OnEnableInstance(object key, T instance)
    {
    }

    public virtual void OnDisableInstance(object key, T instance)
    {
    }
}
