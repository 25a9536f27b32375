/*
 * Shows what is known of the game's version and offers the buttons that fit. OnEnabled copies the
 * status, and UpdateView and the button handlers work from that copy, so a later change in the
 * shared data counts only at the next enabling. A status that neither requires nor advises an
 * update closes the popup at the end of the frame.
 */
using Vantor.Localization;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>Tells of a newer version. One that is required keeps the popup open, unless there is no store to get it from.</summary>
public sealed class MobileUpdateController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _gameRunTime = null!;
    [Authored] internal Label _title = null!;
    [Authored] internal Label _message = null!;
    [Authored] internal Button _backgroundButton = null!;
    [Authored] internal Button _laterButton = null!;
    [Authored] internal Button _nowButton = null!;

    /// <summary>Takes the place of the other two where there is no store.</summary>
    [Authored] internal Button _closeButton = null!;

    private VersionStatus _versionStatus;

    public void UpdateView()
    {
        // A number that no member of the enum has is thrown out here, before any button changes.
        if (!Enum.IsDefined(_versionStatus)) throw new ArgumentOutOfRangeException(nameof(_versionStatus), _versionStatus, null);
        var (isRequired, isAdvised) = (_versionStatus == VersionStatus.UpdateNecessary, _versionStatus == VersionStatus.UpdateAdvised);
        var hasStore = MobileUtils.HasStoreLink;
        // When an update is required and there is no store, the close button is the only way on:
        // this one is off and the other two are hidden.
        _backgroundButton.Interactable = !isRequired;
        _laterButton.Object.SetActive(isAdvised && hasStore);
        _nowButton.Object.SetActive((isRequired || isAdvised) && hasStore);
        _closeButton.Object.SetActive(!hasStore);
        if (!isRequired && !isAdvised)
        {
            // Not from within the stack's own showing of this popup.
            this.InvokeEndOfFrame(ButtonClosePopUp);
            return;
        }
        PageTexts.Show(_title, isRequired ? "UPDATE REQUIRED" : "UPDATE AVAILABLE");
        PageTexts.Show(_message, isAdvised ? "There is a newer version of Korvex.\nThis one goes on working."
            : hasStore ? "The service no longer takes this version.\nGet the new one to go on."
            : "The service no longer takes this version.\nUntil you have the new one, you play offline.");
    }

    public void ButtonClosePopUp()
    {
        // Closing despite a required update means playing on without the service, so the web goes
        // offline and the status says there is no connection. After an advised update both stay as
        // they were.
        if (_versionStatus == VersionStatus.UpdateNecessary)
        {
            Run.Current.Web.IsOffline = true;
            _gameRunTime.APIstatus = APIStatus.NoConnection;
        }
        MenuController.Instance.OrNone()?.PopPopupElement(UIElementID.MobileUpdatePopUp);
    }

    public void ButtonOpenStore()
    {
        MobileUtils.OpenStoreLink();
        // A required update keeps the popup open behind the store, since closing it would also
        // switch to offline play.
        if (_versionStatus == VersionStatus.UpdateAdvised) ButtonClosePopUp();
    }

    protected override void OnEnabled()
    {
        _versionStatus = _gameRunTime.VersionStatus;
        UpdateView();
    }
}
