namespace Vantor.Localization;

/// <summary>The names of the tables of texts.</summary>
public static class LocalizationConstants
{
    public const string GENERAL_TABLE_REF = "VN_String_General";
    public const string STATISTICS_TABLE_REF = "VN_String_Statistics";
    public const string CUSTOMPLAY_TABLE_REF = "VN_String_CustomPlay";

    /// <summary>Texts that pages are built with, under their own names.</summary>
    public const string PAGES_TABLE_REF = "VN_String_Pages";

    public const string BATTLEMODE_TABLE_REF = "VN_String_BattleMode";
}
