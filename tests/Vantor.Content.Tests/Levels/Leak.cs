/*
 * Searches the references from a run breadth first, through instance fields and array items, until
 * it meets the thing. Nearer objects are visited before farther ones, so the way found is a
 * shortest one. One dictionary both marks what was visited and remembers its holder, and from it
 * the way is built. Static fields and weak references are not followed.
 */
using System.Reflection;
using Vantor.Engine;

namespace Vantor.Levels.Tests;

/// <summary>Tells what keeps a thing in memory that should be gone.</summary>
internal static class Leak
{
    private const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The shortest way of references from a run to the thing, one a line.</summary>
    public static string Trace(Run run, object? thing)
    {
        if (thing is null) return "";
        // Objects are told apart by identity, as two that count as equal may hold different
        // things. The run has no holder, which ends the way back.
        var found = new Dictionary<object, (object? Holder, string Field)>(ReferenceEqualityComparer.Instance) { [run] = (null, "") };
        var waiting = new Queue<object>([run]);
        while (waiting.TryDequeue(out var holder) && !found.ContainsKey(thing))
            foreach (var (field, value) in ReferencesOf(holder))
                if (value is not null and not string and not Type and not MemberInfo and not Thread and not WeakReference && found.TryAdd(value, (holder, field)))
                    waiting.Enqueue(value);

        // The way is told backwards, from the direct holder up to the run. If the search never met
        // the thing, only this first line is returned.
        var way = $"{thing} is still held:";
        for (var at = thing; found.TryGetValue(at, out var from) && from.Holder is not null; at = from.Holder)
            way += $"\n  {from.Holder.GetType().Name}.{from.Field} {from.Holder as Component}";
        return way;
    }

    private static IEnumerable<(string Field, object? Value)> ReferencesOf(object holder)
    {
        if (holder is Array array)
        {
            if (array.GetType().GetElementType()!.IsPrimitive) yield break;
            foreach (var item in array) yield return ("[]", item);
            yield break;
        }
        // GetFields leaves out the private fields of base classes, so each type up the chain is
        // asked for its own.
        for (var type = holder.GetType(); type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(OwnFields))
                if (!field.FieldType.IsPrimitive && !field.FieldType.IsPointer) yield return (field.Name, field.GetValue(holder));
    }
}
