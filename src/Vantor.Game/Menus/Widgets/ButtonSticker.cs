namespace Vantor.Menus;

/// <summary>Shows or hides the stickers of a button together.</summary>
public sealed class ButtonSticker : Component
{
    [Authored] internal Transform[] _Stickers = [];
    [Authored] internal bool _show;

    public bool Show
    {
        get => _show;
        set
        {
            _show = value;
            foreach (var sticker in _Stickers) sticker.Object.SetActive(value);
        }
    }

    protected override void OnStarted() => Show = _show;
}
