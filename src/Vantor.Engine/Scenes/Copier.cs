using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>A value that knows how to copy itself when an object that holds it is copied.</summary>
internal interface ICopiedWithObject
{
    object CopyWithObject(Copier copier);
}

/// <summary>Copies plain objects the way the fields of a copied component are.</summary>
public static class DeepCopy
{
    /// <summary>A copy of the value and all that it holds. Scene things and shared assets in it stay what they are.</summary>
    public static T Of<T>(T value) => (T)new Copier().CopyRoot(value)!;
}

/// <summary>
/// Instantiates: makes a deep copy of objects with all that an author set on them. References within the copied tree
/// lead to the copies; scene things outside and shared assets stay what they are.
/// </summary>
internal sealed class Copier
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> _recordFields = new();
    private static readonly ConcurrentDictionary<Type, bool> _holdsReferences = new();

    private readonly Dictionary<object, object> _records = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject original, Vector3? position, Quaternion? rotation, SceneObject? parent)
    {
        if (original.IsDestroyed) throw new InvalidOperationException($"{original.Path} is destroyed and can't be copied.");
        var world = Run.Current.World;
        var copier = new Copier();
        var copy = CloneTree(original, parent?.Scene ?? world.SceneForNewObjects, parent, isTop: true);
        try
        {
            copier.CopyFields(original);
        }
        finally
        {
            ForgetTwins(original);
        }
        if (position is { } place) copy.Transform.Position = place;
        if (rotation is { } turn) copy.Transform.Rotation = turn;
        if (original.ActiveSelf)
        {
            copy.SetActiveWhileBuilding(false);
            copy.ActiveInHierarchy = false;
            copy.SetActive(true);
        }
        return copy;
    }

    /// <summary>Copies also an asset, for it is asked for itself.</summary>
    public object? CopyRoot(object? value) => value is IAsset ? CopyRecord(value, value.GetType()) : CopyValue(value);

    /// <summary>The value as the copy should have it.</summary>
    public object? CopyValue(object? value)
    {
        switch (value)
        {
            case null or string or IAsset or Type:
                return value;
            case SceneObject item:
                return item.CopyInProgress ?? item;
            case Component component:
                return component.Twin ?? component;
            case Transform transform:
                return transform.Object.CopyInProgress?.Transform ?? transform;
            case ICopiedWithObject self:
                return self.CopyWithObject(this);
            case Delegate function:
                return function;
        }
        var type = value.GetType();
        if (type.IsValueType && !HoldsReferences(type)) return value;
        if (!type.IsValueType && _records.TryGetValue(value, out var known)) return known;
        return value switch
        {
            Array array => CopyArray(array),
            IList list when type.IsGenericType => CopyList(list, type),
            IDictionary map when type.IsGenericType => CopyMap(map, type),
            IEnumerable set when type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>) => CopySet(set, type),
            _ => CopyRecord(value, type),
        };
    }

    private static SceneObject CloneTree(SceneObject original, Scene scene, SceneObject? parent, bool isTop = false)
    {
        var copy = new SceneObject(original.Name, scene, parent) { Tag = original.Tag, Layer = original.Layer };
        copy.SetActiveWhileBuilding(original.ActiveSelf);
        // Nothing of the copy wakes before all of it is there.
        copy.ActiveInHierarchy = false;
        if (isTop) copy.SetActiveWhileBuilding(false);
        var from = original.Transform;
        copy.Transform.SetLocal(from.LocalPosition, from.LocalRotation, from.LocalScale);
        original.CopyInProgress = copy;
        foreach (var component in original.ComponentList)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            component.Twin = twin;
            copy.Attach(twin);
        }
        foreach (var child in from) CloneTree(child.Object, scene, copy);
        return copy;
    }

    private static void ForgetTwins(SceneObject original)
    {
        original.CopyInProgress = null;
        foreach (var component in original.ComponentList) component.Twin = null;
        foreach (var child in original.Transform) ForgetTwins(child.Object);
    }

    private void CopyFields(SceneObject original)
    {
        foreach (var component in original.ComponentList)
            foreach (var field in component.Kind.Fields.All)
                field.SetValue(component.Twin, CopyValue(field.GetValue(component)));
        foreach (var child in original.Transform) CopyFields(child.Object);
    }

    private Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        _records[array] = copy;
        if (!HoldsReferences(array.GetType().GetElementType()!)) return copy;
        var place = new int[copy.Rank];
        for (var axis = 0; axis < place.Length; axis++) place[axis] = copy.GetLowerBound(axis);
        foreach (var item in array)
        {
            copy.SetValue(CopyValue(item), place);
            for (var axis = place.Length - 1; axis >= 0 && ++place[axis] > copy.GetUpperBound(axis); axis--) place[axis] = copy.GetLowerBound(axis);
        }
        return copy;
    }

    private IList CopyList(IList list, Type type)
    {
        var copy = (IList)Activator.CreateInstance(type)!;
        _records[list] = copy;
        foreach (var item in list) copy.Add(CopyValue(item));
        return copy;
    }

    private IDictionary CopyMap(IDictionary map, Type type)
    {
        var copy = (IDictionary)CreateAlike(map, type);
        _records[map] = copy;
        foreach (DictionaryEntry entry in map) copy.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
        return copy;
    }

    /// <summary>Filled anew, for its places go by the items' identities.</summary>
    private object CopySet(IEnumerable set, Type type)
    {
        var copy = CreateAlike(set, type);
        _records[set] = copy;
        var add = type.GetMethod("Add")!;
        foreach (var item in set) add.Invoke(copy, [CopyValue(item)]);
        return copy;
    }

    /// <summary>Empty, with the same idea of which items are equal.</summary>
    private static object CreateAlike(object collection, Type type)
    {
        var comparer = type.GetProperty("Comparer");
        // A derived type often has only the constructor without arguments.
        return comparer is not null && type.GetConstructor([comparer.PropertyType]) is { } constructor
            ? constructor.Invoke([comparer.GetValue(collection)])
            : Activator.CreateInstance(type)!;
    }

    /// <summary>A plain record is copied whole, or only in its authored fields if it marks any.</summary>
    private object CopyRecord(object record, Type type)
    {
        var authored = AuthoredFields.Of(type).All;
        var copy = authored.Length > 0
            ? Activator.CreateInstance(type, nonPublic: true)!
            : System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(type);
        if (!type.IsValueType) _records[record] = copy;
        foreach (var field in authored.Length > 0 ? authored : RecordFields(type))
            field.SetValue(copy, CopyValue(field.GetValue(record)));
        return copy;
    }

    private static FieldInfo[] RecordFields(Type type) => _recordFields.GetOrAdd(type, static start =>
    {
        var fields = new List<FieldInfo>();
        for (var current = start; current is not null && current != typeof(object); current = current.BaseType)
            fields.AddRange(current.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return [.. fields];
    });

    private static bool HoldsReferences(Type type) => _holdsReferences.GetOrAdd(type, static t =>
        !t.IsValueType || (!t.IsPrimitive && !t.IsEnum && RecordFields(t).Any(field => HoldsReferences(field.FieldType))));
}
