/*
 * Holds one table of the calls that a battle may use, with the view, target and argument types of
 * each. Make builds a call from the table, as the room does to end a battle whose time is up, and
 * Allows checks a received call against it before the room asks its referee. A name that isn't in
 * the table is refused by Allows but makes Make throw. A new call needs both a constant and an
 * entry.
 */
using System.Numerics;

namespace Vantor.Services;

/// <summary>The remote calls of a battle. No other passes through a room.</summary>
public static class BattleCalls
{
    public const int ManagerView = 999, LevelView = 99;

    /// <summary>
    /// Each constant's value is its own identifier, and that text is sent, so renaming one changes
    /// what goes over the wire.
    /// </summary>
    public const string OnMatchMakingFinished = nameof(OnMatchMakingFinished);
    public const string SelectMode = nameof(SelectMode);
    public const string ReadyForGameStartRPC = nameof(ReadyForGameStartRPC);
    public const string RequestRerollRPC = nameof(RequestRerollRPC);
    public const string RequestRerollResponseRPC = nameof(RequestRerollResponseRPC);
    public const string RerollStartedRPC = nameof(RerollStartedRPC);
    public const string StartSceneLoad = nameof(StartSceneLoad);
    public const string OnPlayerFinishedLoadingLevel = nameof(OnPlayerFinishedLoadingLevel);
    public const string ActivateLevelRPC = nameof(ActivateLevelRPC);
    public const string EndGameRPC = nameof(EndGameRPC);
    public const string OnPlayerGameEnded = nameof(OnPlayerGameEnded);
    public const string GoToEndScreen = nameof(GoToEndScreen);

    // Whatever is not addressed to the master may come from the master alone.
    private static readonly Dictionary<string, Rule> Rules = new()
    {
        [OnMatchMakingFinished] = new(ManagerView, CallTarget.AllViaServer),
        [SelectMode] = new(ManagerView, CallTarget.AllViaServer, typeof(Vector2), typeof(int)),
        [ReadyForGameStartRPC] = new(ManagerView, CallTarget.MasterClient),
        [RequestRerollRPC] = new(ManagerView, CallTarget.MasterClient, typeof(int)),
        [RequestRerollResponseRPC] = new(ManagerView, CallTarget.Player, typeof(bool)),
        [RerollStartedRPC] = new(ManagerView, CallTarget.AllViaServer),
        [StartSceneLoad] = new(ManagerView, CallTarget.All, typeof(string)),
        [OnPlayerFinishedLoadingLevel] = new(ManagerView, CallTarget.MasterClient),
        [ActivateLevelRPC] = new(ManagerView, CallTarget.AllViaServer),
        [EndGameRPC] = new(LevelView, CallTarget.MasterClient),
        [OnPlayerGameEnded] = new(LevelView, CallTarget.MasterClient),
        [GoToEndScreen] = new(LevelView, CallTarget.AllViaServer),
    };

    /// <summary>The message for a listed call, to its view and its target.</summary>
    public static ClientMessage.Invoke Make(string name, params object[] arguments) =>
        new(new RemoteCall(Rules[name].View, name, arguments), Rules[name].Target);

    /// <summary>Whether the call is listed, with this view and these kinds of argument, and open to its sender.</summary>
    public static bool Allows(RemoteCall call, bool isFromMaster) =>
        Rules.TryGetValue(call.Name, out var rule) && rule.View == call.View && (isFromMaster || rule.Target == CallTarget.MasterClient)
        && call.Arguments.Select(static argument => argument.GetType()).SequenceEqual(rule.Arguments);

    /// <summary>
    /// The indexer can't throw, because the first check has already found the name. The target has
    /// to match too: EndGameRPC to AllViaServer is refused even from the master, while to
    /// MasterClient either player may send it.
    /// </summary>
    internal static bool Allows(ClientMessage.Invoke message, bool isFromMaster) =>
        Allows(message.Call, isFromMaster) && Rules[message.Call.Name].Target == message.Target;

    /// <summary>
    /// Arguments are compared by exact type and in order: SelectMode takes a Vector2 and then an
    /// int, and is refused with the two swapped or one missing. An entry that names no types allows
    /// no arguments.
    /// </summary>
    private sealed record Rule(int View, CallTarget Target, params Type[] Arguments);
}
