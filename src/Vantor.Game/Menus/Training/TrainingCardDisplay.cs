using Vantor.Localization;

namespace Vantor.Menus;

/// <summary>The widgets of a skill's card, and how they look in each of its states.</summary>
public sealed class TrainingCardDisplay
{
    private const float DimmedOpacity = 0.33f;

    public required Image Background;
    public required Graphic Banner;
    public Color BannerActiveColor = new(0, 0.3686275f, 0.9411765f, 1);
    public Color BannerInActiveColor = new(0.5f, 0.5f, 0.5f, 1);
    public required Graphic Gradient;
    public Color GradientActiveColor = new(0.5943396f, 0.7542635f, 1, 1);
    public Color GradientInActiveColor = Color.White;
    public required Label BannerText, InfoText;
    public required Button CardButton, SelectButton, BuyButton;
    public required Label BuyButtonText;
    public required Widget LockIcon, SkillIcon, LoadingIcon;

    /// <summary>The card's body, unless it waits.</summary>
    public required SceneObject CoreInfo;

    /// <summary>The body of a card that waits, and what is in it; none on a card that never does.</summary>
    public SceneObject? TimeLockedInfo;

    public LocalizeMultiLangStringEvent? LocalizeMultiLangString;
    public Widget? TimeLockingIcon;
    public Button? ShopButton;

    /// <param name="isUnlockable">It is open, or the player has the gold.</param>
    internal void ShowLock(bool isUnlocked, bool isUnlocking, bool isUnlockable, bool isForSale)
    {
        CoreInfo.SetActive(true);
        TimeLockedInfo.OrNone()?.SetActive(false);
        LockIcon.Object.SetActive(!isUnlocked && !isUnlocking);
        LoadingIcon.Object.SetActive(isUnlocking);
        SkillIcon.Object.SetActive(isUnlocked);
        SelectButton.Object.SetActive(isUnlocked);
        BuyButton.Object.SetActive(!isUnlocked && isForSale);
        // Its disabled look is what dims coin and price.
        BuyButton.Interactable = isUnlockable && !isUnlocking;
        CardButton.Interactable = isUnlockable;
        Banner.Color = isUnlockable ? BannerActiveColor : BannerInActiveColor;
        Gradient.Color = isUnlockable ? GradientActiveColor : GradientInActiveColor;
        Background.Rect.Opacity = InfoText.Rect.Opacity = isUnlockable ? 1 : DimmedOpacity;
    }

    internal void ShowTimeLock(bool isTimeLocked, bool isUnlocking)
    {
        CoreInfo.SetActive(!isTimeLocked);
        TimeLockedInfo.OrNone()?.SetActive(isTimeLocked);
        TimeLockingIcon.OrNone()?.Object.SetActive(isUnlocking);
        ShopButton.OrNone()?.Interactable = !isUnlocking;
    }
}
