using System.Reflection;

namespace Vantor.Parameters;

/// <summary>A slice of the request's variables that stands on its own.</summary>
public abstract class AbstractParameters
{
    /// <summary>Takes over what the object has; the rest stays.</summary>
    public abstract void InitFromJSONNode(JsonNode node);

    public abstract void WriteToJSONNode(JsonNode node);
}

/// <summary>
/// Reads and writes each public field as the member of the same name, so that several groups can share one flat object.
/// Flags travel as 0 and 1; anything else is off.
/// </summary>
public abstract class GameModeParametersGroup : AbstractParameters
{
    /// <summary>Has the defaults, and over them what the node says. A group's fields have theirs before this runs.</summary>
    protected GameModeParametersGroup(JsonNode? node)
    {
        if (node is not null) InitFromJSONNode(node);
    }

    public override void InitFromJSONNode(JsonNode node)
    {
        foreach (var field in Fields())
        {
            if (IsGroup(field)) field.SetValue(this, Activator.CreateInstance(field.FieldType, node));
            else if (node.Has(field.Name)) field.SetValue(this, Read(node[field.Name], field.FieldType));
        }
    }

    public override void WriteToJSONNode(JsonNode node)
    {
        // The groups it holds come first, so that its own member of the same name stands.
        foreach (var field in Fields().OrderBy(static field => !IsGroup(field)))
        {
            switch (field.GetValue(this))
            {
                case GameModeParametersGroup part:
                    part.WriteToJSONNode(node);
                    break;
                case bool flag:
                    node[field.Name] = flag ? 1 : 0;
                    break;
                case int number:
                    node[field.Name] = number;
                    break;
                case float number:
                    node[field.Name] = number;
                    break;
                case string text:
                    node[field.Name] = text;
                    break;
            }
        }
    }

    /// <summary>A group within this one, which every reading makes anew.</summary>
    private static bool IsGroup(FieldInfo field) => field.FieldType.IsSubclassOf(typeof(GameModeParametersGroup));

    private static object Read(JsonNode value, Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Boolean => value is { Kind: JsonKind.Number, AsInt: 1 },
        TypeCode.Int32 => value.AsInt,
        TypeCode.Single => value.AsFloat,
        _ => value.AsText,
    };

    /// <summary>Those of the most basic group first.</summary>
    private IEnumerable<FieldInfo> Fields()
    {
        var groups = new Stack<Type>();
        for (var type = GetType(); type != typeof(GameModeParametersGroup); type = type.BaseType!) groups.Push(type);
        return groups.SelectMany(static type => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly));
    }
}
