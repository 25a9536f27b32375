namespace Vantor.Menus;

/// <summary>Lets a button open a web address.</summary>
public sealed class OpenURLButton : Component
{
    /// <summary>The game's own site unless set.</summary>
    [Authored] internal string URL = Configuration.Current.WebsiteLink;

    public void OpenLink() => Browser.Open(URL);
}
