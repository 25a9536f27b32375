/*
 * Throws at the first required field whose value is not alive, then has each signal held in a
 * field check its bindings under a label made of component and field.
 */
using System.Reflection;

namespace Vantor.Engine;

/// <summary>Finds what an author forgot, when a scene or template has been built.</summary>
internal static class AuthoredCheck
{
    public static void Check(Component component)
    {
        var fields = component.Kind.Fields;
        foreach (var field in fields.Required)
            if (!field.GetValue(component).IsAlive())
                throw new InvalidOperationException($"{component} needs its field {Name(field)}. Set it where the object is built.");
        foreach (var field in fields.All)
            if (typeof(SignalBase).IsAssignableFrom(field.FieldType) && field.GetValue(component) is SignalBase signal)
                signal.CheckBindings($"{component}.{Name(field)}");
    }

    /// <summary>
    /// The field behind an auto-property is called &lt;Speed&gt;k__BackingField; the part between
    /// the brackets, Speed, is what the message shows.
    /// </summary>
    private static string Name(FieldInfo field) =>
        field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
}
