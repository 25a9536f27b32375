using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

/// <summary>
/// Shows pages and popups by priority, from two stacks that know nothing of each other. While a page is
/// visible the HUD hides; while a page or popup is, the game pauses. One controller lives through the
/// whole run; it is never made on demand, so every scene that can be opened on its own holds one.
/// </summary>
public sealed class MenuController : Component
{
    private static readonly PerRun<MenuController?> _instance = new(() => null);

    /// <summary>Whether an element goes, with its object, when its identifier is taken.</summary>
    [Authored] internal bool _destroyDuplicates;

    [Authored] internal UIElement _popupBackground = null!;

    private readonly List<UIElement> _hudElements = [];
    private readonly ElementStack _fullscreenElements = new();
    private readonly ElementStack _popupElements = new();
    private readonly ListDictionary<UIElementID, UIElement> _allElements = new();
    private IPointerLock? _pointerLockUtility;
    private Step? _pauseCR;

    [Flags]
    public enum ElementType
    {
        Fullscreen = 1,
        Popup = 2,
        Hud = 4,
    }

    /// <summary>The controller, or none when no scene brought one.</summary>
    public static MenuController? Instance
    {
        get
        {
            if (!IsExistInstance)
                Log.Once(nameof(MenuController), "MenuController >> There is none in the loaded scenes.");
            return _instance.Value;
        }
    }

    [MemberNotNullWhen(true, nameof(Instance))]
    public static bool IsExistInstance => _instance.OrFound().IsAlive();

    public UIElement? ActiveFullscreenElement => _fullscreenElements.Shown;
    public UIElement? ActivePopupElement => _popupElements.Shown;

    /// <summary>The shown popup, else the shown page.</summary>
    public UIElement? ActiveElement => ActivePopupElement.IsAlive() ? ActivePopupElement : ActiveFullscreenElement;

    public bool PopupVisible => _popupElements.ShownIsVisible;
    public bool FullscreenElementVisible => _fullscreenElements.ShownIsVisible;

    private bool IsPauseWanted => FullscreenElementVisible || PopupVisible;

    public bool RegisterElement(UIElement element) => element.Type switch
    {
        ElementType.Fullscreen => RegisterFullscreenElement(element),
        ElementType.Popup => RegisterPopupElement(element),
        ElementType.Hud => RegisterHUDElement(element),
        _ => false,
    };

    public bool RegisterFullscreenElement(UIElement element) => Register(_fullscreenElements, element);

    public bool RegisterPopupElement(UIElement element) => Register(_popupElements, element);

    /// <summary>HUD widgets may share an identifier.</summary>
    public bool RegisterHUDElement(UIElement element)
    {
        if (!element.IsAlive())
            return false;
        _hudElements.Add(element);
        _allElements.Add(element.ID, element);
        return true;
    }

    public void RemoveElement(UIElement element)
    {
        RemoveHUDElement(element);
        RemoveFullscreenElement(element);
        RemovePopupElement(element);
    }

    public void RemoveFullscreenElement(UIElement element) => Remove(_fullscreenElements, element);

    public void RemovePopupElement(UIElement element) => Remove(_popupElements, element);

    public void RemoveHUDElement(UIElement element)
    {
        if (_hudElements.Remove(element))
            _allElements.Remove(element.ID, element);
    }

    public void PushFullscreenElement(UIElementID id) => ReevaluateIf(_fullscreenElements.Push(id));

    public void PushPopupElement(UIElementID id) => ReevaluateIf(_popupElements.Push(id));

    public void PopFullscreenElement(UIElementID id) => ReevaluateIf(_fullscreenElements.Pop(id));

    public void PopPopupElement(UIElementID id) => ReevaluateIf(_popupElements.Pop(id));

    public void ToggleFullscreenElement(UIElementID id) => Toggle(_fullscreenElements, id);

    public void TogglePopupElement(UIElementID id) => Toggle(_popupElements, id);

    public void DisableActiveFullscreenElement()
    {
        if (ActiveFullscreenElement.IsAlive())
            PopFullscreenElement(ActiveFullscreenElement.ID);
    }

    public void DisableActivePopupElement()
    {
        if (ActivePopupElement.IsAlive())
            PopPopupElement(ActivePopupElement.ID);
    }

    public void DisableAllFullscreenElements()
    {
        _fullscreenElements.DisableAll();
        Reevaluate();
    }

    public void DisableAllPopupElements()
    {
        _popupElements.DisableAll();
        Reevaluate();
    }

    /// <summary>The first element registered under the identifier, of any kind.</summary>
    public UIElement? GetElement(UIElementID id) =>
        _allElements.TryGetValue(id, out var elements) && elements.Count > 0 ? elements[0] : null;

    public bool CheckUIElementID(UIElementID id) => GetElement(id).IsAlive();

    internal void ToggleElementTypes(ElementType types, bool hidden)
    {
        if (types.HasFlag(ElementType.Fullscreen))
            _fullscreenElements.SetHidden(hidden);
        if (types.HasFlag(ElementType.Popup))
        {
            _popupElements.SetHidden(hidden);
            _popupBackground.Hidden = hidden;
        }

        if (types.HasFlag(ElementType.Hud))
        {
            // An element that shows for the first time may wake others, which then join the list.
            for (var i = 0; i < _hudElements.Count; i++)
                _hudElements[i].Hidden = hidden;
        }
    }

    protected override void OnCreated()
    {
        if (IsExistInstance && _instance.Value != this)
        {
            Log.Info($"MenuController>>  Destroy({this}) || {GetType()};");
            Object.Name = "PF_MenuElementHolder";
            Log.Info($"MenuController>>  Renamed {Object.Name};");
            Object.Destroy();
            return;
        }

        _instance.Value = this;
        Object.KeepAcrossLoads();
        _popupBackground.Active = false;
        Scenes.LoadCompleted.Add(_ => UpdatePointerLock());
    }

    private bool Register(ElementStack stack, UIElement element)
    {
        if (!element.IsAlive())
            return false;

        if (!stack.Register(element))
        {
            if (_destroyDuplicates)
                element.Object.Destroy();
            return false;
        }

        _allElements.Add(element.ID, element);
        return true;
    }

    private void Remove(ElementStack stack, UIElement element)
    {
        if (!stack.IsRegistered(element))
            return;
        _allElements.Remove(element.ID, element);
        ReevaluateIf(stack.Remove(element));
    }

    private void Toggle(ElementStack stack, UIElementID id)
    {
        var element = GetElement(id);
        if (element.IsAlive() && stack.Contains(element))
            ReevaluateIf(stack.Pop(id));
        else
            ReevaluateIf(stack.Push(id));
    }

    private void ReevaluateIf(bool hasChanged)
    {
        if (hasChanged)
            Reevaluate();
    }

    private void Reevaluate()
    {
        _fullscreenElements.Update();
        _popupElements.Update();
        ToggleElementTypes(ElementType.Hud, FullscreenElementVisible);

        UpdatePointerLock();
        SetGamePause(IsPauseWanted);
    }

    // Each scene that is played brings its own; the menu's scene has none.
    private void UpdatePointerLock()
    {
        if (!_pointerLockUtility.IsAlive())
            _pointerLockUtility = Scenes.Find<IPointerLock>();
        if (_pointerLockUtility.IsAlive())
            _pointerLockUtility.RequestPointerLock(!IsPauseWanted);
    }

    // However often the stacks change within a frame, the game hears of it once, at the frame's end.
    private void SetGamePause(bool pause)
    {
        _pauseCR?.Stop();
        if (Object.ActiveInHierarchy)
            _pauseCR = StartStep(PauseAtEndOfFrame(pause));
    }

    private IEnumerator<Wait> PauseAtEndOfFrame(bool pause)
    {
        yield return Wait.EndOfFrame;
        if (pause)
            Time.Scale = ActiveElement.IsAlive() ? ActiveElement.TimeScale : 0;
        else
            Time.Scale = App.TimeScale;
        Bus.Send(EventNames.TOGGLE_PAUSE, pause);
    }
}
