using Vantor.Game.Runtime;
using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Frontend;

/// <summary>Tells the player of files that were set aside, whoever did it and when: it waits until the message popup is free.</summary>
public sealed class SetAsideNotice : Component
{
    /// <summary>The message popup.</summary>
    [Authored] internal UIElement _popup = null!;

    protected override void OnUpdate()
    {
        if (_popup.IsVisible || DataFolder.TakeFilesSetAside() is not { Length: > 0 } names) return;
        string[] lines =
        [
            PageTexts.Format("The game goes on without it."),
            PageTexts.Format("It is kept in the data folder as:"),
            .. names,
            .. FindAccountFile(names) is { } lost ? AccountTrouble.DescribeLoss(lost) : [],
        ];
        ErrorMessage.Show(false, "Saved data is damaged", string.Join('\n', lines), null, new ButtonData("Okay", IsImportant: true));
    }

    private static string? FindAccountFile(string[] names) => Array.Find([LocalServices.DatabaseFile, DeviceSecret.FileName],
        file => Array.Exists(names, name => name.StartsWith(file, StringComparison.Ordinal)));
}
