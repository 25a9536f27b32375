/*
 * Shows the player's nickname and follows its changes from the start of the component until it is
 * destroyed, even while disabled.
 */
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The player's name.</summary>
public sealed class MobileUserNameView : Component
{
    [Authored] internal MobileUserRecordScriptableObject? UserRecordData;
    [Authored] internal Label? _name;

    public void SetTextNickName(string name) => _name.OrNone()?.Text = name;

    protected override void OnEnabled()
    {
        if (UserRecordData is not null) SetTextNickName(UserRecordData.NickName);
    }

    protected override void OnStarted()
    {
        UserRecordData?.OnUserIDChange += SetTextNickName;
        // Reads the name after subscribing, so a change made earlier is not missed.
        OnEnabled();
    }

    protected override void OnDestroyed() => UserRecordData?.OnUserIDChange -= SetTextNickName;
}
