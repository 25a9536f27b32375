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

    /// <summary>The same for texts with places, as in "{Minutes} min", which public members of a component fill.</summary>
    public static LocalizeMultiLangStringEvent Live(this Label label, Component values)
    {
        var texts = label.Live();
        texts.m_FormatArguments = [values];
        return texts;
    }

    /// <summary>Lets a label show one such text, named by its English.</summary>
    public static LocalizeMultiLangStringEvent Fills(this Label label, string english, Component values)
    {
        var texts = label.Live(values);
        texts.m_StringReference = new(LocalizationConstants.PAGES_TABLE_REF, english) { Arguments = [values] };
        return texts;
    }

    /// <summary>Lets a label, also one of a button, show a text of the tables from now on.</summary>
    public static Label Shows(this Label label, LocalizedString text)
    {
        LocalizeMultiLangStringEvent.Add(label, text);
        return label;
    }
}
