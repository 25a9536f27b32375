using Vantor.Game.Runtime;
using Vantor.Localization;
using Vantor.Records;

namespace Vantor.Online;

/// <summary>Why the player can't have the account that they know, and how they are told.</summary>
public static class AccountTrouble
{
    private const string KnownAccountsKey = "Known_Accounts";

    private static readonly PerRun<State> _state = new(() => new State());

    /// <summary>The services are silent for a reason that is no network's.</summary>
    public static bool IsKnown => Now.Reason is not null;

    private static State Now => _state.Value;

    /// <summary>Tells a player who asks for something of the account why it can't be had. False when no reason is known.</summary>
    public static bool Tell()
    {
        Now.Reason?.Invoke();
        return IsKnown;
    }

    /// <summary>Tells what the player has not heard yet. It belongs in the menu: no session is interrupted for it.</summary>
    public static bool TellNews()
    {
        // Under a fixed frame time a login may be quicker than the notice of a damaged database, which comes first.
        if (Time.Frame <= LocalServices.FrameOfOpening || !Now.News.TryDequeue(out var tell)) return false;
        tell();
        return true;
    }

    /// <summary>For a message: what the player loses with a file of the account.</summary>
    /// <param name="file">The one that would bring the account back; none for one that a server has lost.</param>
    public static IEnumerable<string> DescribeLoss(string? file)
    {
        Now.KnowsOfLoss = true;
        yield return PageTexts.Format("Gold, purchases and rating start anew.");
        if (file is not null) yield return PageTexts.Format("If you have a copy of {0}, close the game and put it back.", file);
    }

    /// <summary>A file of the account can't be read or written.</summary>
    internal static void NoteClosedFile()
    {
        if (Now.Reason is not null) return;
        Now.Reason = static () => MobileScriptableObjectHolder.Instance.OrNone()?.TellOfLoss();
        Now.News.Enqueue(static () => MobileScriptableObjectHolder.Instance.OrNone()?.WarnOfLoss());
    }

    /// <summary>A later version of the game has written the account, and this one leaves it alone.</summary>
    internal static void NoteLaterVersion()
    {
        Now.Reason = static () => Show("Update the game", "A later version has saved your account. Until you update, you play offline.");
        Now.News.Enqueue(Now.Reason);
    }

    /// <summary>Compares the account of a login with those that this device has had at the same service.</summary>
    internal static void NoteLogin(string playerId)
    {
        var known = Preferences.GetText(ServerRecords.KeyOf(KnownAccountsKey));
        if (known.Contains(playerId)) return;
        Preferences.SetText(ServerRecords.KeyOf(KnownAccountsKey), $"{known}{DeviceSecret.Mark}:{playerId} ");
        if (known.Length == 0) return;
        var file = !known.Contains(DeviceSecret.Mark) ? DeviceSecret.FileName : ServerRecords.Server is null ? LocalServices.DatabaseFile : null;
        Now.News.Enqueue(() =>
        {
            // Of a damaged file they have heard already.
            if (!Now.KnowsOfLoss) Show("This is a new account", string.Join('\n', [PageTexts.Format("The one that you played on last is gone."), .. DescribeLoss(file)]));
        });
    }

    private static void Show(string title, string message) => ErrorMessage.Show(false, title, message, null, new ButtonData("Okay", IsImportant: true));

    private sealed class State
    {
        public readonly Queue<Action> News = [];
        public Action? Reason;
        public bool KnowsOfLoss;
    }
}
