/*
 * Turns a bool signal into the enabled or active state of its targets. OnToggle combines the
 * signal with the subclass's ShouldBeToggled, then picks the target from the toggle action and
 * from whether the lists are in use.
 */
namespace Vantor.Foundation;

/// <summary>Switches itself, its object or listed things with a true or false signal.</summary>
public abstract class ConditionToggleObject : Component
{
    [Authored] internal bool _useDisableList;
    [Authored] internal Component[] _disableComponentsList = [];
    [Authored] internal SceneObject[] _disableSceneObjectsList = [];
    [Authored] internal ToggleAction _toggleAction;

    public enum ToggleAction
    {
        ToggleComponent = 0,
        ToggleSceneObject = 1,
    }

    /// <summary>Made for binding to an event, such as a setting's.</summary>
    public virtual void OnToggle(bool value)
    {
        // Both must be true to switch on. A black-listed BoolEventObjectToggle therefore gives
        // false for either signal, rather than the signal reversed. ShouldBeToggled is not asked
        // when the signal is false.
        var isOn = value && ShouldBeToggled();
        switch (_toggleAction)
        {
            case ToggleAction.ToggleComponent when !_useDisableList:
                Enabled = isOn;
                break;
            case ToggleAction.ToggleComponent:
                foreach (var component in _disableComponentsList)
                {
                    // The toggle may stand in its own list; it is skipped there and keeps its
                    // enabled state.
                    if (component != this)
                        component.Enabled = isOn;
                }

                break;
            case ToggleAction.ToggleSceneObject when !_useDisableList:
                Object.SetActive(isOn);
                break;
            case ToggleAction.ToggleSceneObject:
                foreach (var item in _disableSceneObjectsList)
                    item.SetActive(isOn);
                break;
            default:
                throw new NotImplementedException($"{_toggleAction}");
        }
    }

    protected abstract bool ShouldBeToggled();
}

/// <summary>Follows the signal; black-listed it stays off.</summary>
public sealed class BoolEventObjectToggle : ConditionToggleObject
{
    [Authored] internal bool _isBlackList;

    protected override bool ShouldBeToggled() => !_isBlackList;
}
