using System.Globalization;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Records;

// The fields of a request, reached by name.
public static partial class CustomPlayUtility
{
    /// <summary>Which record of a request a section's rows belong to. These codes, and those below, are read in any case.</summary>
    public static class Groups
    {
        public const string Level = "level";
        public const string FirstWeapon = "weapon_1", SecondWeapon = "weapon_2";
        public const string FirstAttachment = "attachment_1", SecondAttachment = "attachment_2";
        public const string FirstPlayerSetting = "playersetting_1", SecondPlayerSetting = "playersetting_2";
    }

    public static class Lists
    {
        public const string Targets = "targets", AngleRanges = "angleranges";
    }

    /// <summary>Only the first three are written into a request. A whole number fits a decimal field too.</summary>
    public static class Kinds
    {
        public const string Float = "float", Int = "int", Bool = "bool";
        public const string Percentage = "procentile", String = "string", Text = "text", Heading = "null";
    }

    private const string FullAuto = "FullAuto", SemiAuto = "SemiAuto";

    /// <summary>A group, list or kind as its constant spells it.</summary>
    public static string Normalize(string code) => code.Trim().ToLowerInvariant();

    /// <summary>None for an unknown group, and for a weapon or an entry that the request lacks.</summary>
    public static object? FindRecord(RequestParameters request, string group, string list = "", int index = 0) => Normalize(group) switch
    {
        Groups.Level => Normalize(list) switch
        {
            Lists.Targets => request.levelInfo.targets.ElementAtOrDefault(index),
            Lists.AngleRanges => request.levelInfo.angleRanges.ElementAtOrDefault(index),
            _ => request.levelInfo,
        },
        Groups.FirstWeapon => request.weapons.ElementAtOrDefault(0),
        Groups.SecondWeapon => request.weapons.ElementAtOrDefault(1),
        Groups.FirstAttachment => request.weapons.ElementAtOrDefault(0)?.attachment,
        Groups.SecondAttachment => request.weapons.ElementAtOrDefault(1)?.attachment,
        Groups.FirstPlayerSetting => request.weapons.ElementAtOrDefault(0)?.playerSettings,
        Groups.SecondPlayerSetting => request.weapons.ElementAtOrDefault(1)?.playerSettings,
        _ => null,
    };

    /// <summary>None where there is no such field. A weapon's trigger mode reads as whether it is automatic.</summary>
    public static object? ReadField(object? record, string name) =>
        record is WeaponInfo weapon && IsTriggerMode(name) ? weapon.triggerMode == FullAuto : record?.GetType().GetField(name.Trim())?.GetValue(record);

    /// <summary>Nothing happens without a record or a value; a field that is missing or of another kind is reported.</summary>
    public static void WriteField(object? record, string name, object? value)
    {
        if (record is null || value is null) return;
        if (record is WeaponInfo && IsTriggerMode(name) && value is bool isAutomatic) value = isAutomatic ? FullAuto : SemiAuto;
        var field = record.GetType().GetField(name.Trim());
        if (field?.FieldType == value.GetType() || (value is int && field?.FieldType == typeof(float))) field!.SetValue(record, value);
        else Log.Error($"CustomPlayUtility >> {record.GetType().Name} has no field \"{name}\" that takes a {value.GetType().Name}.");
    }

    /// <summary>None for a kind that is never written, and for a text that is no value of its kind.</summary>
    public static object? ParseValue(string text, string kind) => Normalize(kind) switch
    {
        Kinds.Float when float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) => number,
        Kinds.Int when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole) => (object)whole,
        Kinds.Bool when bool.TryParse(text, out var isOn) => isOn,
        _ => null,
    };

    public static float ParseNumber(string text) => ParseValue(text, Kinds.Float) as float? ?? 0;

    public static string FormatValue(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>A copy of a difficulty's request that goes by the name of Custom, and so has results of its own.</summary>
    public static RequestParameters AsCustom(RequestParameters request)
    {
        const int variant = (int)Utils.Difficulties.Custom + 1;
        var custom = request.DeepCopy();
        var level = custom.levelInfo;
        (level.game_mode, level.game_variant, level.nameSub) = (level.game_mode[..^1] + FormatValue(variant), variant, nameof(Utils.Difficulties.Custom));
        return custom;
    }

    private static bool IsTriggerMode(string name) => name.Trim() == nameof(WeaponInfo.triggerMode);
}
