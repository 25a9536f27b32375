/*
 * Looks on each update for trouble with the account or the server and tells of it in the message
 * popup. Nothing is asked until preloading is done and no error message is the menu's active
 * element. Account news goes first: when TellNews returns true, the server's trouble is left for a
 * later update. Otherwise TakeTrouble is asked, and its answer chooses the title and the advice.
 */
using Vantor.Game.Runtime;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Frontend;

/// <summary>Tells the player why their server or their account can't be used. It belongs in the menu: no session is interrupted for it.</summary>
public sealed class ServerNotice : Component
{
    private RemoteServices? _services;

    protected override void OnCreated() => _services = Run.Current.Find<RemoteServices>();

    protected override void OnUpdate()
    {
        if (!MobileStartUpLoader.IsPreLoadedDone || MenuController.Instance.OrNone()?.ActiveElement.OrNone()?.ID == UIElementID.ErrorMessage) return;
        if (AccountTrouble.TellNews() || _services is null) return;
        if (_services.TakeTrouble() is var trouble && trouble == ServerTrouble.None) return;
        // The first two cases share one trouble and differ by whether the address has a
        // fingerprint; the guarded one must come first, as the other matches both. A value not
        // named here reads as a server that does not answer.
        var (title, advice) = trouble switch
        {
            ServerTrouble.WrongCertificate when _services.Address.Fingerprint is null =>
                ("The server's certificate is not valid", "It may have run out, or the address may lack the fingerprint. Nothing was sent. Ask the server's owner."),
            ServerTrouble.WrongCertificate =>
                ("This is not your server", "Its certificate does not match the fingerprint, so nothing was sent. Ask its owner for the address again."),
            ServerTrouble.OtherVersion => ("The server runs another version", "The game and the server must be of the same version. Update the older one."),
            _ => ("The server does not answer", "Check the address and your connection."),
        };
        string[] lines = [_services.Address.Origin, PageTexts.Format(advice), PageTexts.Format("Training goes on offline.")];
        ErrorMessage.Show(false, title, string.Join('\n', lines), null, new ButtonData("Okay", IsImportant: true));
    }
}
