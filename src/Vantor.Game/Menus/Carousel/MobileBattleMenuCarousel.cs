namespace Vantor.Menus;

/// <summary>An endless row of tiles that drifts to the left. It only decorates.</summary>
public sealed class MobileBattleMenuCarousel : Component
{
    [Authored] internal bool _isPaused;
    [Authored] internal float _speed = 360; // units a second
    [Authored] internal float _tileSize = 487.6f;
    [Authored] internal float _canvasSize = 2438;

    /// <summary>Size of a tile's content by the tile's place, as a share of the canvas.</summary>
    [Authored] internal Curve _scaleAnimation = Curve.Constant(1);

    /// <summary>From left to right. The last one only marks where tiles come back.</summary>
    [Authored] internal List<MobileBattleCarouselElement> _carouselElements = [];

    private float _headPosition, _tailPosition;

    protected override void OnCreated()
    {
        _headPosition = _carouselElements[0].Place;
        _tailPosition = _carouselElements[^1].Place;
        _carouselElements[^1].Object.Destroy();
        _carouselElements.RemoveAt(_carouselElements.Count - 1);
    }

    protected override void OnUpdate()
    {
        if (_isPaused) return;
        var first = _carouselElements[0];
        var place = first.Place - _speed * Time.Delta;
        for (var i = 0; i < _carouselElements.Count; i++)
        {
            var element = _carouselElements[i];
            element.Place = place + i * _tileSize;
            element.Scale(_scaleAnimation.Evaluate(element.Place / _canvasSize));
        }
        if (_headPosition <= place) return;

        first.Place = _tailPosition;
        _carouselElements.RemoveAt(0);
        _carouselElements.Add(first);
        first.Transform.SiblingIndex = _carouselElements.Count - 1;
        first.Reconfigure();
    }
}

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
