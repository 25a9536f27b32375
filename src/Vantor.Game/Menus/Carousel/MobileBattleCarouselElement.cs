namespace Vantor.Menus;

/// <summary>A tile with a mode and a difficulty, both drawn by chance whenever it comes in.</summary>
public sealed class MobileBattleCarouselElement : Widget
{
    [Authored] internal List<Sprite> _gameModeOptions = [];
    [Authored] internal List<Sprite> _difficultyOptions = [];
    [Authored] internal LayoutRect _content = null!;
    [Authored] internal Image _gameModeImage = null!;
    [Authored] internal Image _difficultyImage = null!;

    /// <summary>The part that is scaled.</summary>
    public LayoutRect Content => _content;

    /// <summary>From the left, in units.</summary>
    internal float Place
    {
        get => Rect.Offset.X;
        set => Rect.Offset = Rect.Offset with { X = value };
    }

    internal void Scale(float scale) => _content.Transform.LocalScale = new Vector3(scale, scale, 0);

    internal void Reconfigure()
    {
        _gameModeImage.Sprite = Draw(_gameModeOptions);
        _difficultyImage.Sprite = Draw(_difficultyOptions);
    }

    protected override void OnEnabled() => Reconfigure();

    // What is only seen must not change what is drawn for play.
    private static Sprite Draw(List<Sprite> options) => options[Run.Current.EffectsRandom.Range(0, options.Count)];
}
