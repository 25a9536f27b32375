using Vantor.Localization;
using Vantor.Records;

namespace Vantor.Battle;

/// <summary>Pictures of the modes that roll through a window, slow down and come to rest on the one that was drawn.</summary>
public sealed class BattleModeReel : Component
{
    private const float TilesPerSecond = 5;

    /// <summary>From the top down. The middle one fills the window when the reel rests.</summary>
    [Authored] internal Tile[] _tiles = [];

    /// <summary>What comes next and what has gone, seen in part above and below the window.</summary>
    [Authored] internal Tile _above = null!, _below = null!;

    [Authored] internal float _pitch;
    [Authored] internal AudioClip? _tick;
    [Authored] internal TrainingModeData[] _modes = [];

    private float _place; // in tiles; 0 is the first mode, and it rises without end
    private int _shownPlace = -1, _offset;
    private (float From, int To, double Began, float Seconds)? _run;

    public void RollTo(TrainingModeData mode, float seconds)
    {
        // Slowing down evenly from about its present pace.
        var end = (int)MathF.Ceiling(_place + TilesPerSecond * seconds / 2);
        (_run, _offset) = ((_place, end, Time.Now, seconds), Array.IndexOf(_modes, mode) - end % _modes.Length + _modes.Length);
    }

    protected override void OnEnabled()
    {
        (_place, _shownPlace, _run) = (0, -1, null);
        Show();
    }

    protected override void OnUpdate()
    {
        if (_run is var (from, to, began, seconds))
        {
            var left = 1 - Maths.Clamp01((float)(Time.Now - began) / seconds);
            _place = Maths.Lerp(to, from, left * left);
        }
        else _place += TilesPerSecond * Time.Delta;
        Show();
    }

    private void Show()
    {
        var nearest = (int)MathF.Round(_place);
        for (var i = 0; i < _tiles.Length; i++) _tiles[i].Picture.Rect.Shift = new Vector2(0, (_tiles.Length / 2 - i + nearest - _place) * _pitch);
        if (nearest == _shownPlace) return;

        if (_shownPlace >= 0) Interface.Current.Sounds.Play(_tick);
        _shownPlace = nearest;
        for (var i = 0; i < _tiles.Length; i++) Fill(_tiles[i], nearest + _tiles.Length / 2 - i);
        Fill(_above, nearest + 1);
        Fill(_below, nearest - 1);
    }

    private void Fill(Tile tile, int place)
    {
        var mode = _modes[(place + _offset + _modes.Length) % _modes.Length];
        tile.Picture.Sprite = mode.Preview;
        tile.Name.OrNone()?.Show(mode.NameStringRef);
    }

    public sealed record Tile(Image Picture, LocalizeMultiLangStringEvent? Name = null);
}
