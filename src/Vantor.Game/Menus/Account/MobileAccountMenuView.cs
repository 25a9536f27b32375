/*
 * Lets the player edit and submit a display name. Typed text goes through CheckForValidCharacters,
 * which decides whether it can be submitted; SaveIfValid passes it on only then, and SaveUuid
 * sends it and shows one of two outcomes. Showing an outcome also blocks submitting until the text
 * is checked again.
 */
using Vantor.Localization;
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Menus;

/// <summary>Where the player changes their name.</summary>
public sealed class MobileAccountMenuView : Component
{
    public const int MIN_NAME_CHARACTERS = 3;

    [Authored] internal MobileUserRecordScriptableObject _userRecordData = null!;
    [Authored] internal TextField _inputField = null!;
    [Authored] internal Button _submit = null!;
    [Authored] internal Label _successMessage = null!, _errorMessage = null!, _playfabID = null!;
    private bool _isSubmitAble;

    public void InitializeView()
    {
        _inputField.SetSilently(_userRecordData.NickName);
        _playfabID.Text = PlayFabAuthService.PlayFabId.IsNullOrEmpty() ? "–" : PlayFabAuthService.PlayFabId;
        ShowOutcome(null);
    }

    public void UpdateView() => _submit.Interactable = _isSubmitAble;

    public void CheckForValidCharacters(string text)
    {
        // Drops all but ASCII letters and digits before measuring: "J. Döe 7" becomes "JDe7",
        // whose 4 characters pass the minimum of 3.
        var name = string.Concat(text.Where(char.IsAsciiLetterOrDigit));
        _inputField.SetSilently(name);
        _isSubmitAble = name.Length >= MIN_NAME_CHARACTERS && name != _userRecordData.NickName;
        UpdateView();
    }

    public void SaveIfValid()
    {
        if (_isSubmitAble) SaveUuid();
    }

    public void SaveUuid() => PlayFabGameManager.Instance.RequestUpdateDisplayName(_inputField.Text, _ =>
    {
        // The answer can come after the page is destroyed, when its labels must not be touched.
        if (this.IsAlive()) ShowOutcome(_successMessage);
    }, error =>
    {
        if (!this.IsAlive()) return;
        // These sentences are also keys of the page table; reworded without a matching entry, they
        // show untranslated.
        PageTexts.Show(_errorMessage, error.Code switch
        {
            BackendErrorCode.Taken => "That name is taken.",
            BackendErrorCode.InvalidName => "That name is not allowed.",
            _ => "This needs a connection.",
        });
        _inputField.SetSilently(_userRecordData.NickName);
        ShowOutcome(_errorMessage);
    });

    protected override void OnEnabled() => InitializeView();

    /// <summary>
    /// With null both messages are hidden.
    /// </summary>
    private void ShowOutcome(Label? message)
    {
        _successMessage.Object.SetActive(message == _successMessage);
        _errorMessage.Object.SetActive(message == _errorMessage);
        _isSubmitAble = false;
        UpdateView();
    }
}
