using Vantor.Localization;

namespace Vantor.Records;

/// <summary>Custom play's data: what a player may vary in a mode, where that lies in a request, and how it is kept.</summary>
public static partial class CustomPlayUtility
{
    private const string EmptyKey = "empty";

    private static LocalizedString TextOf(string key) => new(LocalizationConstants.CUSTOMPLAY_TABLE_REF, string.IsNullOrWhiteSpace(key) ? EmptyKey : key);

    private static string KeyOf(LocalizedString? text, StringTable table) => text is { Entry: not EmptyKey } && table.ContainsKey(text.Entry) ? text.Entry : "";

    /// <summary>All that can be varied in one mode.</summary>
    public sealed class CustomPlayParameters
    {
        public string Title = "Mode";
        public List<CustomPlayVariables> Categories = [];

        /// <summary>Makes every localised text from its key.</summary>
        public void InitLocalization() => Categories.ForEach(static category => category.InitLocalization());

        /// <summary>The reverse. A text that the table lacks leaves no key.</summary>
        public void SetLocalizationKeys(StringTable table) => Categories.ForEach(category => category.SetLocalizationKeys(table));
    }

    /// <summary>One section of the editor.</summary>
    public sealed class CustomPlayVariables
    {
        public string subTitle = "Parameters";
        public string subTitle_key = "";
        [NotStored] public LocalizedString? subTitle_ref;

        /// <summary>One of <see cref="Groups"/>; the values of any other go nowhere.</summary>
        public string title_code = "Parameters";

        public List<CustomPlayVariable> Parameters = [];

        public LocalizedString? subTitleStringRef => subTitle_ref;

        public void InitLocalization()
        {
            subTitle_ref = TextOf(subTitle_key);
            Parameters.ForEach(static variable => variable.InitLocalization());
        }

        public void SetLocalizationKeys(StringTable table)
        {
            subTitle_key = KeyOf(subTitle_ref, table);
            Parameters.ForEach(variable => variable.SetLocalizationKeys(table));
        }
    }

    /// <summary>One row. Its numbers are texts in the invariant form.</summary>
    public sealed class CustomPlayVariable
    {
        public string label = "Variable_Title";
        public string tooltip = "This Variable does a varianle range of things please edit me to find out! var_name == SingletonName, label == Display name";
        public string label_key = "";
        [NotStored] public LocalizedString? label_ref;
        public string tooltip_key = "";
        [NotStored] public LocalizedString? tooltip_ref;
        public string unit_key = "";
        [NotStored] public LocalizedString? unit_ref;

        /// <summary>The field, as the request calls it.</summary>
        public string var_name = "Variable_Name";

        /// <summary>One of <see cref="Kinds"/>.</summary>
        public string var_type = Kinds.Float;

        public string default_value = "1";
        public string min_value = "0";
        public string max_value = "2";
        public float increment_value = 0.1f;

        /// <summary>One of <see cref="Lists"/> for a field of an entry in the level's lists.</summary>
        public string var_array_type = "";

        public int var_array_index;

        public LocalizedString? LabelStringRef => label_ref;
        public LocalizedString? TooltipStringRef => tooltip_ref;

        public void InitLocalization() => (label_ref, tooltip_ref, unit_ref) = (TextOf(label_key), TextOf(tooltip_key), TextOf(unit_key));

        public void SetLocalizationKeys(StringTable table) =>
            (label_key, tooltip_key, unit_key) = (KeyOf(label_ref, table), KeyOf(tooltip_ref, table), KeyOf(unit_ref, table));
    }
}
