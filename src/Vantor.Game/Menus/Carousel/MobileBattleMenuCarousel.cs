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
