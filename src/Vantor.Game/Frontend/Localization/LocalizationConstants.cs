/*
 * Gives the names of four text tables one spelling; as constants they are compiled into the code
 * that uses them.
 */
namespace Vantor.Localization;

/// <summary>The names of the tables of texts.</summary>
public static class LocalizationConstants
{
    public const string GENERAL_TABLE_REF = "VN_String_General";
    public const string STATISTICS_TABLE_REF = "VN_String_Statistics";
    public const string CUSTOMPLAY_TABLE_REF = "VN_String_CustomPlay";
    public const string BATTLEMODE_TABLE_REF = "VN_String_BattleMode";
}
