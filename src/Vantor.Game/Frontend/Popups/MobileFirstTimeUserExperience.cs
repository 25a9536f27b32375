using Vantor.Online;

namespace Vantor.Frontend;

/// <summary>Shows a new player where to begin, and keeps some of the menu back until that has been read.</summary>
public sealed class MobileFirstTimeUserExperience : Component
{
    [Authored] internal MobileUserRecordScriptableObject _userRecordData = null!;
    [Authored] internal SceneObject _content = null!;
    [Authored] internal SceneObject[] _disabledUntilFinishedObjects = [];

    public void UpdateState()
    {
        var isNew = _userRecordData.IsFirstTimeUser;
        _content.SetActive(isNew);
        foreach (var item in _disabledUntilFinishedObjects) item.SetActive(!isNew);
    }

    public void FinishFirstTimeUserExperience()
    {
        _userRecordData.IsFirstTimeUser = false;
        UpdateState();
    }

    protected override void OnEnabled() => UpdateState();
}
