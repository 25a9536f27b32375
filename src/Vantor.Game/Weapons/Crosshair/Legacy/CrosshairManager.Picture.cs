namespace Vantor.Weapons;

// The crosshair of old was one of several pictures, chosen by the name of the button that showed it.
public sealed partial class CrosshairManager
{
    private const string PictureKey = "pref_crosshair_img";
    private const string DefaultPicture = "G16";

    [Authored] internal Image? _imageExample; // the picker's preview

    private static CrosshairView? View => Hud.Find<CrosshairView>(UIElementID.Crosshair);
    private static CrosshairV2? Drawn => Hud.Find<CrosshairV2>(UIElementID.Crosshair);

    /// <summary>Chooses the picture of the object with this name.</summary>
    public void ImageExample(string name)
    {
        if (ShowPicture(name)) Preferences.SetText(PictureKey, name);
    }

    /// <summary>Puts the drawn crosshair into the HUD, in place of the picture.</summary>
    public void Initialize()
    {
        if (Preferences.Has(PictureKey)) Log.Info("CrosshairManager >> Removed OLD crosshair prefers");
        MobileInitialize();
        if (Drawn is not { } drawn) return;
        drawn.Object.SetActive(true);
        drawn.SetCrosshair(this);
    }

    /// <summary>Puts the stored picture into the HUD, in place of the drawn crosshair.</summary>
    public void DeprecatedInitialize()
    {
        Drawn.OrNone()?.Object.SetActive(false);
        View.OrNone()?.CrosshairSprite.Object.SetActive(true);
        ShowPicture(Preferences.GetText(PictureKey, DefaultPicture));
    }

    // The picker may lie on a page that is closed.
    private bool ShowPicture(string name)
    {
        if (Scenes.FindAll<Image>(includeInactive: true).Find(image => image.Object.Name == name)?.Sprite is not { } picture) return false;
        if (_imageExample.IsAlive()) _imageExample.Sprite = picture;
        if (View is { } view) view.Sprite = picture;
        return true;
    }
}
