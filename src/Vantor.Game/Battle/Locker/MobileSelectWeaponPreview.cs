using Vantor.Localization;

namespace Vantor.Battle;

/// <summary>The chosen weapon with a star for each of its levels.</summary>
public sealed class MobileSelectWeaponPreview : Component
{
    private const int SilverLevels = 5;

    [Authored] internal Label _name = null!, _level = null!;
    [Authored] internal Transform _silverStarsContainer = null!, _goldStarsContainer = null!;
    [Authored] internal Image _backgroundImage = null!, _previewImage = null!;
    [Authored] internal Color _backgroundSilverColor = Color.White, _backgroundGoldColor = new(1, 0.92f, 0.016f);

    public void SetPreview(BattleWeaponInfo weapon) => SetPreview(weapon.DisplayName, weapon.Level, weapon.Preview);

    public void SetPreview(string displayName, int level, Sprite? sprite)
    {
        PageTexts.Show(_name, displayName);
        _level.SetNumber(level);
        Light(_silverStarsContainer, level);
        Light(_goldStarsContainer, level - SilverLevels);
        _backgroundImage.Color = level > SilverLevels ? _backgroundGoldColor : _backgroundSilverColor;
        _previewImage.Sprite = sprite;
    }

    private static void Light(Transform stars, int count)
    {
        for (var i = 0; i < stars.ChildCount; i++) stars[i].Object.SetActive(i < count);
    }
}
