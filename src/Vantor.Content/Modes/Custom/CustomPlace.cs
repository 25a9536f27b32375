using static Vantor.Records.CustomPlayUtility;

namespace Vantor.Content.Modes;

/// <summary>Where a row stands in the custom-play editor, and in which record of the request its field lies.</summary>
internal sealed record CustomPlace(Translation Section, Translation? Heading, string Group, string List = "")
{
    private static readonly Translation _level = new("Level", "المرحلة");

    public static CustomPlace Session { get; } = new(_level, new("Session", "الجلسة"), Groups.Level);

    /// <summary>What the level's own record says of the targets.</summary>
    public static CustomPlace Targets { get; } = new(_level, new("Targets", "الأهداف"), Groups.Level);

    /// <summary>The record of the level's first kind of target.</summary>
    public static CustomPlace Target { get; } = Targets with { List = Lists.Targets };

    public static CustomPlace Weapon { get; } = new(new("Weapon", "السلاح"), null, Groups.FirstWeapon);
    public static CustomPlace Player { get; } = new(new("Player", "اللاعب"), null, Groups.FirstPlayerSetting);

    /// <summary>In the editor's order.</summary>
    public static CustomPlace[] All { get; } = [Session, Targets, Target, Weapon, Player];
}
