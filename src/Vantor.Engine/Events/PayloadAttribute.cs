namespace Vantor.Engine;

/// <summary>
/// Marks the name of a <see cref="Bus"/> event with the type that it carries. On a parameter, it admits only the names of such events.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class PayloadAttribute<T> : Attribute;

/// <summary>Marks the parameter of a generic method that names an event whose payload is the method's first type argument.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class EventNameAttribute : Attribute;
