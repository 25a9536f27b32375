using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Menus;

/// <summary>What the menus ask of the page on which players vary a mode. A scene without one plays the Custom preset as it is.</summary>
public interface ICustomPlayEditor
{
    static ICustomPlayEditor? Current => Hud.Find<ICustomPlayEditor>(UIElementID.MobileMenuCustomPlay);

    /// <summary>Opens the selected mode, and brings its Custom preset up to date.</summary>
    void InitCurrentCustomPlayData();

    void InitCustomPlayMenu(TrainingModeData mode);

    /// <summary>The preset as the player has saved it.</summary>
    RequestParametersPreset LoadSelectedData(RequestParametersPreset preset);
}
