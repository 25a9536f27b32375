namespace Vantor.Menus;

/// <summary>A row with a dropdown, as a page that colours it and switches it sees it.</summary>
public interface IMenuSettings
{
    Label Title { get; set; }

    /// <summary>The control.</summary>
    SceneObject MainCanvas { get; }

    /// <summary>What stands in its place where the setting can't be changed.</summary>
    SceneObject? SupportedCanvas { get; }

    bool IsSupported { get; set; }
    bool Interactable { get; set; }
    Color ActiveColor { get; set; }
    Color InactiveColor { get; set; }
    Color AccentColor { get; set; }
    Color BackgroundColor { get; set; }

    void Initialize();

    void OverrideColors(Color active, Color inactive, Color highlight, Color background);
}
