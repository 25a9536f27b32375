/*
 * Turns values into JSON and back, with one codec for each type. Of finds the codec in a table
 * that all callers share, and Make builds one for a type met for the first time. Reading goes
 * through Read, which answers a null itself and leaves the rest to ReadValue; the codecs for
 * components and lists read their parts through ReadPart, which names the place of a value that
 * doesn't fit and may carry on after it. ReadValue starts with the reader on the first token of
 * its value and leaves it on the last, so that the caller's next step finds what follows.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace Vantor.Engine;

/// <param name="IgnoreCase">Keys may be spelt in any letter case.</param>
/// <param name="Misfits">Collects the values that don't fit their fields; without it, the first one ends the reading.</param>
internal readonly record struct JsonReadOptions(bool IgnoreCase, List<JsonFormatException>? Misfits = null);

/// <summary>Serializes values of one type to JSON and back. Codecs are facts about types and so the same for every run.</summary>
internal abstract class JsonCodec
{
    /// <summary>
    /// Types listed here are found before Make is asked. That matters for bool, which Make would
    /// take for a number, and for string, which it would refuse as a type of System.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, JsonCodec> _codecs = new(new Dictionary<Type, JsonCodec>
    {
        [typeof(string)] = new TextCodec(),
        [typeof(bool)] = new FlagCodec(),
        [typeof(Vector2)] = new ComponentsCodec<Vector2>("x", "y"),
        [typeof(Vector3)] = new ComponentsCodec<Vector3>("x", "y", "z"),
        [typeof(Vector4)] = new ComponentsCodec<Vector4>("x", "y", "z", "w"),
        [typeof(Quaternion)] = new ComponentsCodec<Quaternion>("x", "y", "z", "w"),
        [typeof(Color)] = new ComponentsCodec<Color>("r", "g", "b", "a"),
        [typeof(Rect)] = new ComponentsCodec<Rect>("x", "y", "width", "height"),
    });

    /// <summary>
    /// Two threads may build a codec for the same type at once; both then get the one that was
    /// stored. When Make throws, nothing is stored and the next call throws again.
    /// </summary>
    public static JsonCodec Of(Type type) => _codecs.GetOrAdd(type, Make);

    private static JsonCodec Make(Type type)
    {
        // Stands before the test for System types, so that an enumeration or a number from there
        // still gets a codec. A char passes by and is refused below.
        if (type.IsEnum || (type.IsPrimitive && type != typeof(char)))
            return new NumberCodec(type);
        // The generic List lives in a System namespace too, so it has to be caught before
        // IsForeign sees it.
        if (type.IsArray || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)))
            return new ListCodec(type);
        if (type.IsAbstract || IsForeign(type) || typeof(Delegate).IsAssignableFrom(type)
            || typeof(Component).IsAssignableFrom(type) || type == typeof(SceneObject) || type == typeof(Transform))
        {
            // This is no JsonFormatException, so it ends the reading even where misfits are
            // collected.
            throw new NotSupportedException($"{type} has no JSON form. Mark the field [NotStored], or keep a storable copy with {nameof(IStoredHooks)}.");
        }
        return new RecordCodec(type);
    }

    /// <summary>Null has no form of its own: records leave such fields out, lists write it as it is.</summary>
    public abstract void Write(Utf8JsonWriter writer, object value);

    /// <summary>Reads the value the reader stands on, over the present one where there is one. Null for a null.</summary>
    public object? Read(ref Utf8JsonReader reader, object? present, JsonReadOptions options) =>
        reader.TokenType == JsonTokenType.Null ? null : ReadValue(ref reader, present, options);

    /// <summary>Reads a field, or a list's element at an index. Where misfits are collected, one that doesn't fit reads as null.</summary>
    public object? ReadPart(ref Utf8JsonReader reader, object? present, JsonReadOptions options, string? field, int index = 0)
    {
        // Misfits from this count on were added inside this value. Those before it belong to parts
        // read earlier and have been given their place.
        var known = options.Misfits?.Count ?? 0;
        object? value = null;
        try
        {
            value = Read(ref reader, present, options);
        }
        catch (JsonFormatException e)
        {
            if (options.Misfits is null)
            {
                // Each level that the exception passes on its way out adds its own position: a bad
                // x in the third element of a becomes x, then [2].x, then a[2].x.
                e.Enter(Place());
                throw;
            }
            options.Misfits.Add(e);
            reader.Skip();   // what is inside a value has caught its own misfits, so this one was refused at its first token
        }
        // Without a list of misfits the count is null, the comparison false, and the loop doesn't
        // run. Otherwise the value's own misfit and those from inside it all get this position in
        // front.
        for (var i = known; i < options.Misfits?.Count; i++)
            options.Misfits[i].Enter(Place());
        // A null in the text and a collected misfit look the same from outside; the codecs below
        // keep what they had or put in a default for both.
        return value;

        string Place() => field ?? $"[{index}]";
    }

    /// <summary>What stands in a list for a null.</summary>
    public abstract object MakeDefault();

    protected abstract object ReadValue(ref Utf8JsonReader reader, object? present, JsonReadOptions options);

    /// <summary>JSON has no form for infinite numbers and those that are none: they are null, so that reading keeps the default.</summary>
    public static void WriteNumber(Utf8JsonWriter writer, float number)
    {
        // Utf8JsonWriter throws on NaN and the infinities, which would end the writing of
        // everything around the number.
        if (float.IsFinite(number))
            writer.WriteNumberValue(number);
        else
            writer.WriteNullValue();
    }

    /// <inheritdoc cref="WriteNumber(Utf8JsonWriter, float)"/>
    public static void WriteNumber(Utf8JsonWriter writer, double number)
    {
        if (double.IsFinite(number))
            writer.WriteNumberValue(number);
        else
            writer.WriteNullValue();
    }

    /// <summary>
    /// Compares the first part of the namespace as a whole, so System.Numerics is foreign and a
    /// namespace like Systematic is not. A type without a namespace isn't foreign either.
    /// </summary>
    protected static bool IsForeign(Type type) => type.Namespace?.Split('.')[0] == "System";

    /// <summary>
    /// A null needs no word here, because Read answers it before a codec could refuse it.
    /// </summary>
    protected static JsonFormatException Misfit(in Utf8JsonReader reader, string wanted) => new($"Expected {wanted}, found {reader.TokenType switch
    {
        JsonTokenType.StartObject => "an object",
        JsonTokenType.StartArray => "a list",
        JsonTokenType.String => "a text",
        JsonTokenType.Number => "a number",
        _ => "true or false",
    }}.");

    private sealed class TextCodec : JsonCodec
    {
        public override void Write(Utf8JsonWriter writer, object value) => writer.WriteStringValue((string)value);

        public override object MakeDefault() => "";

        /// <summary>
        /// A number or flag is taken as it is spelt in the JSON: 1.50 gives the text 1.50, not 1.5.
        /// </summary>
        protected override object ReadValue(ref Utf8JsonReader reader, object? present, JsonReadOptions options) => reader.TokenType switch
        {
            JsonTokenType.String => Json.TextOf(ref reader),
            JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False => Encoding.UTF8.GetString(reader.ValueSpan),
            _ => throw Misfit(reader, "a text"),
        };
    }

    private sealed class FlagCodec : JsonCodec
    {
        public override void Write(Utf8JsonWriter writer, object value) => writer.WriteBooleanValue((bool)value);

        public override object MakeDefault() => false;

        /// <summary>
        /// Any number but 0 is true, so 2 is as well. A text fits in any letter case of true and
        /// false, but the text "1" does not.
        /// </summary>
        protected override object ReadValue(ref Utf8JsonReader reader, object? present, JsonReadOptions options) => reader.TokenType switch
        {
            JsonTokenType.True => true,
            JsonTokenType.False => false,
            JsonTokenType.Number => reader.GetDouble() != 0,   // services write flags as 0 and 1
            JsonTokenType.String when bool.TryParse(Json.TextOf(ref reader), out var flag) => flag,
            _ => throw Misfit(reader, "true or false"),
        };
    }

    private sealed class NumberCodec(Type type) : JsonCodec
    {
        /// <summary>
        /// For an enumeration this is the code of the number type beneath it.
        /// </summary>
        private readonly TypeCode _code = Type.GetTypeCode(type);
        /// <summary>
        /// Enumerations with Flags aren't held to their defined values: 3 may stand for 1 and 2
        /// together though no member has that value.
        /// </summary>
        private readonly bool _isChoice = type.IsEnum && !type.IsDefined(typeof(FlagsAttribute), inherit: false);

        public override void Write(Utf8JsonWriter writer, object value)
        {
            // UInt64 has its own branch because its upper half lies beyond Int64, where
            // Convert.ToInt64 would throw. Enumerations take the branch of their underlying type.
            if (value is float single)
                WriteNumber(writer, single);
            else if (value is double number)
                WriteNumber(writer, number);
            else if (_code == TypeCode.UInt64)
                writer.WriteNumberValue(Convert.ToUInt64(value, CultureInfo.InvariantCulture));
            else
                writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
        }

        public override object MakeDefault() => Activator.CreateInstance(type)!;

        protected override object ReadValue(ref Utf8JsonReader reader, object? present, JsonReadOptions options)
        {
            // A token of the wrong kind is refused outside the try, for a JsonFormatException is a
            // FormatException too and would be caught and reworded below.
            var text = reader.TokenType switch
            {
                JsonTokenType.Number => Encoding.UTF8.GetString(reader.ValueSpan),
                JsonTokenType.String => Json.TextOf(ref reader),
                JsonTokenType.True => "1",
                JsonTokenType.False => "0",
                _ => throw Misfit(reader, "a number"),
            };
            try
            {
                // Parse returns the enumeration's underlying type. Where only 0 to 2 are defined,
                // a 7 keeps the present value, or the zero value without one, and is not reported
                // as a misfit.
                var number = Parse(text);
                var value = type.IsEnum ? Enum.ToObject(type, number) : number;
                // What another version could choose counts like a key that is missing.
                return _isChoice && !Enum.IsDefined(type, value) ? present ?? MakeDefault() : value;
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                throw new JsonFormatException($"\"{text}\" is no number that a {type.Name} can hold.", e);
            }
        }

        private object Parse(string text)
        {
            var culture = CultureInfo.InvariantCulture;
            // Parsing a number that is too large, such as 1e39 for a float, gives infinity and no
            // exception. Finite turns that into the overflow which ReadValue reports.
            if (_code == TypeCode.Single)
                return Finite(float.Parse(text, NumberStyles.Float, culture));
            if (_code == TypeCode.Double)
                return Finite(double.Parse(text, NumberStyles.Float, culture));
            // A decimal holds every 64-bit whole number exactly, which a double would not.
            var whole = decimal.Truncate(decimal.Parse(text, NumberStyles.Float, culture));   // 5.0 is a whole number too
            // ChangeType rounds, so without the truncation above 2.7 would become 3 instead of 2.
            // A number outside the type's range, such as 300 for a byte, overflows here.
            return Convert.ChangeType(whole, _code, culture);
        }

        private static T Finite<T>(T number) where T : IFloatingPoint<T> =>
            T.IsFinite(number) ? number : throw new OverflowException();
    }

    /// <summary>A value made of floats that lie one after the other in memory.</summary>
    private sealed class ComponentsCodec<T>(params string[] names) : JsonCodec where T : unmanaged
    {
        private readonly JsonCodec _number = new NumberCodec(typeof(float));

        public override void Write(Utf8JsonWriter writer, object value)
        {
            var whole = (T)value;
            // This is a view onto the local value, so T needs at least as many floats as there are
            // names, and the names must follow their order in memory.
            var parts = MemoryMarshal.Cast<T, float>(new Span<T>(ref whole));
            writer.WriteStartObject();
            for (var i = 0; i < names.Length; i++)
            {
                writer.WritePropertyName(names[i]);
                WriteNumber(writer, parts[i]);
            }
            writer.WriteEndObject();
        }

        public override object MakeDefault() => default(T);

        protected override object ReadValue(ref Utf8JsonReader reader, object? present, JsonReadOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
                throw Misfit(reader, "an object with " + string.Join(", ", names));
            // Unboxing copies, so the present value stays as it was and the caller has to store
            // the result. Over a present (1, 2, 3), an object with only y = 5 gives (1, 5, 3);
            // without a present value it gives (0, 5, 0).
            var whole = present is T value ? value : default;
            var parts = MemoryMarshal.Cast<T, float>(new Span<T>(ref whole));
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var name = Json.TextOf(ref reader);
                var index = Array.FindIndex(names, n => n.Equals(name, options.IgnoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal));
                reader.Read();
                // Skip passes over an unknown value with all that lies inside it. A null or a
                // collected misfit is no float, so that component keeps its number.
                if (index < 0)
                    reader.Skip();
                else if (_number.ReadPart(ref reader, null, options, name) is float part)
                    parts[index] = part;
            }
            return whole;
        }
    }

    /// <summary>A present list replaces the former one; each element starts from its own defaults.</summary>
    private sealed class ListCodec(Type type) : JsonCodec
    {
        private readonly Type _element = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];

        /// <summary>
        /// A null element goes out as the default of the element type, so a list of "a" and null is
        /// written as ["a",""] and comes back with an empty text.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, object value)
        {
            // Looked up on use and not in the constructor, so building a list's codec never asks
            // for another codec, even where a type holds a list of itself.
            var codec = Of(_element);
            writer.WriteStartArray();
            foreach (var element in (IList)value)
                codec.Write(writer, element ?? codec.MakeDefault());
            writer.WriteEndArray();
        }

        public override object MakeDefault() => type.IsArray ? Array.CreateInstance(_element, 0) : Activator.CreateInstance(type)!;

        protected override object ReadValue(ref Utf8JsonReader reader, object? present, JsonReadOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartArray)
                throw Misfit(reader, "a list");
            var codec = Of(_element);
            // The length is known only at the closing bracket, so the elements of an array are
            // gathered in a list first.
            var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(_element))!;
            // A null or a collected misfit becomes a default instead of dropping out, so that
            // later elements keep their index: [1, null, 3] reads as 1, 0, 3 for floats. The count
            // before adding is the index of the new element.
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                list.Add(codec.ReadPart(ref reader, null, options, field: null, list.Count) ?? codec.MakeDefault());
            if (!type.IsArray)
                return list;
            var array = Array.CreateInstance(_element, list.Count);
            list.CopyTo(array, 0);
            return array;
        }
    }
}
