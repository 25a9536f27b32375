/*
 * Tells the player about the version, the connection and updates, and opens the store and
 * community pages. Both answers arrive through callbacks: ShowUpdate records the result of the
 * version check and may open the update panel, while RequestConnection writes the status line from
 * the record's APIstatus.
 */
using System.Globalization;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Records;

namespace Vantor.Frontend;

// Version, connection and rating.
public sealed partial class MobileMenuController
{
    private const string noInternet = "No Connection";

    /// <summary>
    /// True until the update panel has been shown, so that it does not come up again each time the
    /// menu starts.
    /// </summary>
    private static readonly PerRun<bool> _showUpdateRequest = new(() => true);

    [Authored] internal Label _statusField = null!, _versionField = null!, _updateTitle = null!, _updateText = null!;
    [Authored] internal SceneObject _ratePanel = null!, _updatePanel = null!, _updateLaterButton = null!, _updateRequiredButton = null!;

    /// <summary>For an update that is advised, and for one that is required.</summary>
    [Authored] internal (string Title, string Text)[] _updateTexts = [];

    public static void OpenStoreLink() => MobileUtils.OpenStoreLink();

    public void ButtonDiscord() => Browser.Open(Constants.CommunityInviteLink);

    public void ButtonRateUs()
    {
        // Read before ButtonRatelater hides the panel: a press counts as rated only when the panel
        // was open.
        _mobileRunTimeData.HasRated |= _ratePanel.ActiveSelf;
        ButtonRatelater();
        OpenStoreLink();
    }

    public void ButtonRatelater() => _ratePanel.SetActive(false);

    public void ButtonUpdate()
    {
        OpenStoreLink();
        ButtonUpdatelater();
    }

    public void ButtonUpdatelater() => _updatePanel.SetActive(false);

    public void ButtonUpdateDismiss()
    {
        if (_mobileRunTimeData.VersionStatus != VersionStatus.UpdateNecessary) ButtonUpdatelater();
    }

    /// <summary>
    /// A null answer means no connection. An advised or required update is passed over, status
    /// included, once the panel has been shown.
    /// </summary>
    private void ShowUpdate(MobileAPIHelper.MobileVersionControl? answer)
    {
        var record = _mobileRunTimeData;
        if (answer is null) record.APIstatus = APIStatus.NoConnection;
        else if (answer.action == "no_action_required") record.VersionStatus = VersionStatus.UpToDate;
        else if (answer.action is "update_advised" or "update_necessary" && _showUpdateRequest.Value) ShowUpdatePanel(answer.action == "update_necessary");

        var client = answer?.client_version.ToString(CultureInfo.InvariantCulture) ?? "0.0.0";
        // Compared before the next line overwrites the stored client version. The message takes
        // the second part of the program's version, such as 4 from 1.4.2.
        if (answer is not null && record.VersionControlClient != client) Log.Info("Updated! >> Thanks for Updating " + App.Version.Split('.')[1]);
        (record.VersionControl, record.VersionControlClient) = (App.Version, client);
        _versionField.Text = $"Build[{App.Version}] - {client}";
    }

    private void ShowUpdatePanel(bool isRequired)
    {
        _showUpdateRequest.Value = false;
        _mobileRunTimeData.VersionStatus = isRequired ? VersionStatus.UpdateNecessary : VersionStatus.UpdateAdvised;
        _updatePanel.SetActive(true);
        _updateLaterButton.SetActive(!isRequired);
        _updateRequiredButton.SetActive(isRequired);
        var (title, text) = _updateTexts[isRequired ? 1 : 0];
        PageTexts.Show(_updateTitle, title);
        PageTexts.Show(_updateText, text);
    }

    private void RequestConnection() => StartStep(MobileAPIHelper.RequestConnection(_ =>
    {
        // The callback's argument is ignored: the text follows APIstatus, which ShowUpdate also
        // sets.
        var connection = _mobileRunTimeData.APIstatus == APIStatus.NoConnection ? noInternet : $"Live[{App.Version}]";
        _statusField.Text = $"ID: {AuthenticationUtility.GetUserID()} - {connection}";
        _statusField.Object.SetActive(true);
    }));
}
