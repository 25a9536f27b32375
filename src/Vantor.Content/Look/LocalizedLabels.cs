using Vantor.Engine;
using Vantor.Localization;

namespace Vantor.Content.Look;

/// <summary>Labels that speak the player's language, for those who build pages.</summary>
public static class LocalizedLabels
{
    /// <summary>A label that shows a text of the tables.</summary>
    public static Label Label(this Widget parent, LocalizedString text, TextStyle style) => parent.Label("", style).Shows(text);

    /// <summary>For a label whose text is decided while the game runs.</summary>
    public static LocalizeMultiLangStringEvent Live(this Label label) => label.Shows(new LocalizedString()).Get<LocalizeMultiLangStringEvent>()!;

    /// <summary>Lets a label, also one of a button, show a text of the tables from now on.</summary>
    public static Label Shows(this Label label, LocalizedString text)
    {
        LocalizeMultiLangStringEvent.Add(label, text);
        return label;
    }
}
