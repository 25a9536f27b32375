using System.Globalization;

namespace Vantor.Localization;

/// <summary>
/// Pages are built with plain English texts. Where a scene holds this, they show in the player's language: each text is
/// the name of its own entry.
/// </summary>
public sealed class PageTexts : Component
{
    /// <summary>The text in the player's language, ready for a label that draws from left to right.</summary>
    public static string Shaped(LocalizedString text)
    {
        var translated = text.Text;
        return LocalizationUtils.ContainsArabicCharacters(translated) ? ArabicShaping.Shape(translated) : translated;
    }

    /// <inheritdoc cref="Shaped"/>
    public static string Translate(string text) => Has(text) ? Shaped(Of(text)) : text;

    /// <summary>The entry of an English text.</summary>
    public static LocalizedString Of(string text) => new(LocalizationConstants.PAGES_TABLE_REF, text);

    /// <summary>The text in the player's language with its numbered places filled, as it is read: for <see cref="Show"/> and for messages.</summary>
    public static string Format(string text, params ReadOnlySpan<object?> values) =>
        string.Format(CultureInfo.InvariantCulture, Has(text) ? Locales.Find(LocalizationConstants.PAGES_TABLE_REF, text) : text, values);

    /// <summary>Shows a text that is decided while the game runs: an English one of the table, or any other as it is read.</summary>
    public static void Show(Label label, string text)
    {
        if (Has(text))
        {
            (label.Get<LocalizeMultiLangStringEvent>() ?? LocalizeMultiLangStringEvent.Add(label, Of(text))).Show(Of(text));
            return;
        }
        label.IsRightToLeft = LocalizationUtils.ContainsArabicCharacters(text);
        if (label.IsRightToLeft) text = ArabicShaping.Shape(text);
        if (label.Get<LocalizeMultiLangStringEvent>() is { } texts) texts.Show(null, text);
        else label.Text = text;
    }

    /// <summary>Lets the English labels below an object follow the language. A page that belongs to no scene asks for that itself.</summary>
    public static void Localize(SceneObject root)
    {
        foreach (var label in root.GetAllInChildren<Label>(includeInactive: true))
            if (Has(label.Text) && label.Get<LocalizeMultiLangStringEvent>() is null && label.GetInParents<Dropdown>(includeInactive: true) is null)
                LocalizeMultiLangStringEvent.Add(label, Of(label.Text));
    }

    protected override void OnPostProcessScene()
    {
        foreach (var root in Object.Scene.Roots) Localize(root);
    }

    private static bool Has(string text) => text.Length > 0 && Of(text).Exists;
}
