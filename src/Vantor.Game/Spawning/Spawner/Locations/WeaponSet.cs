namespace Vantor.Game.Spawner;

/// <summary>Some weapons, by their codes.</summary>
public class WeaponSet : IAsset
{
    internal List<string> _weaponNames = [];

    public bool Contains(string weapon) => _weaponNames.Contains(weapon);
}

/// <summary>The codes that a tool offers for a <see cref="WeaponSet"/>. A slash in a label begins a sub-menu.</summary>
public abstract class WeaponNames
{
    public const string WEAPON_LIST = nameof(WeaponNames) + "." + nameof(WeaponList);

    public static IReadOnlyList<(string Label, string Code)> WeaponList { get; } =
    [
        ("Default", "default"), ("Default/Primary Weapon", "primary_weapon"), ("Valorant", "valorant"),
        ("Valorant/Classic", "classic"), ("Valorant/Shorty", "shorty"), ("Valorant/Frenzy", "frenzy"), ("Valorant/Ghost", "ghost"),
        ("Valorant/Sheriff", "sheriff"), ("Valorant/Stinger", "stinger"), ("Valorant/Spectry", "spectre"), ("Valorant/Bucky", "bucky"),
        ("Valorant/Judge", "judge"), ("Valorant/Bulldog", "bulldog"), ("Valorant/Guardian", "guardian"), ("Valorant/Phantom", "phantom"),
        ("Valorant/Vandal", "vandal"), ("Valorant/Marshal", "marshal"), ("Valorant/Operator", "operator"), ("Valorant/Ares", "ares"),
        ("Valorant/Odin", "odin"),
    ];
}
