using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>What the engine knows of a component type: its hooks, its order and its authored fields.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> _known = new();

    private ComponentKind(Type type)
    {
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>()?.Order ?? 0;
        HasFixedHook = Overrides(type, "OnFixedUpdate");
        HasFrameHook = Overrides(type, "OnUpdate");
        HasAfterFrameHook = Overrides(type, "OnLateUpdate");
        Fields = AuthoredFields.Of(type);
    }

    public int Order { get; }
    public bool HasFixedHook { get; }
    public bool HasFrameHook { get; }
    public bool HasAfterFrameHook { get; }
    public AuthoredFields Fields { get; }

    public static ComponentKind Of(Type type) => _known.GetOrAdd(type, static t => new ComponentKind(t));

    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType
        != typeof(Component);
}

/// <summary>The fields of a type that an author sets, and which of them may not stay empty.</summary>
internal sealed class AuthoredFields
{
    private static readonly ConcurrentDictionary<Type, AuthoredFields> _known = new();

    private AuthoredFields(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var current = type; current is not null && current != typeof(object); current = current.BaseType)
            foreach (var field in current.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.IsDefined(typeof(AuthoredAttribute))) fields.Add(field);
        All = [.. fields];

        var nullability = new NullabilityInfoContext();
        Required = [.. fields.Where(field =>
            !field.FieldType.IsValueType && nullability.Create(field).ReadState == NullabilityState.NotNull)];
    }

    public FieldInfo[] All { get; }
    public FieldInfo[] Required { get; }

    public static AuthoredFields Of(Type type) => _known.GetOrAdd(type, static t => new AuthoredFields(t));
}
