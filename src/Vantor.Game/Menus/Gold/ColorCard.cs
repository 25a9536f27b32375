namespace Vantor.Menus;

/// <summary>The coloured frame of a card, and the overlay that says it can't be had now.</summary>
public class ColorCard : Component
{
    [Authored] internal ColorCardDisplay _colorDisplay = new();

    public ColorCardDisplay ColorDisplay => _colorDisplay;

    public virtual void UpdateCardView() => _colorDisplay.UpdateColor();

    public sealed class BannerColorGradient
    {
        public Color BackgroundColor = new(0, 0.3686275f, 0.9411765f, 1);
        public Color GradientColor = new(0.5943396f, 0.7542635f, 1, 1);
    }

    /// <summary>A card may do without any of the widgets.</summary>
    public sealed class ColorCardDisplay
    {
        public Label? Title;
        public Graphic? Background, Gradient, Border, Glow, ContentGradient;
        public bool ShowGradient, ShowBorder, ShowGlow, UpdateContentGradient;
        public BannerColorGradient BannerColor = new();
        public Color ContentGradientColor = new(0.1765753f, 0.1983023f, 0.2924528f, 1);
        public bool IsOverlayed;
        public Transform? OverlayTransform;

        public void UpdateColor()
        {
            Background.OrNone()?.Color = BannerColor.BackgroundColor;
            Paint(Gradient, BannerColor.GradientColor, ShowGradient);
            Paint(Border, BannerColor.BackgroundColor, ShowBorder);
            Paint(Glow, BannerColor.BackgroundColor, ShowGlow);
            if (UpdateContentGradient) ContentGradient.OrNone()?.Color = ContentGradientColor;
            OverlayTransform.OrNone()?.Object.SetActive(IsOverlayed);
        }

        private static void Paint(Graphic? part, Color color, bool isShown)
        {
            if (part.IsAlive()) (part.Color, part.Enabled) = (color, isShown);
        }
    }
}
