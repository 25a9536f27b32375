namespace Vantor.Foundation;

/// <summary>Switches objects on for one whole number, or for all on one side of it.</summary>
public class IntToSetActive : Component
{
    [Authored] internal SceneObject[] _sceneObjects = [];
    [Authored] internal bool _useValueThreshold;

    /// <summary>Against its name, set means up to the activation value, unset from it on: content relies on that.</summary>
    [Authored] internal bool _activeIfLargerOrEqualThenThreshold = true;

    [Authored] internal int _activationValue;

    public void OnValueUpdate(int value)
    {
        var active = Object.ActiveInHierarchy && IsActivatedBy(value);
        foreach (var item in _sceneObjects)
            item.SetActive(active);
    }

    private bool IsActivatedBy(int value)
    {
        if (!_useValueThreshold)
            return value == _activationValue;
        return _activeIfLargerOrEqualThenThreshold ? value <= _activationValue : value >= _activationValue;
    }
}
