using Vantor.Records;

namespace Vantor.Menus;

/// <summary>Plays a mode's clip on an image, over and over.</summary>
public sealed class PreviewClipPlayer : Component
{
    [Authored] internal Image _surface = null!;
    private PreviewClip? _clip;
    private double _began;

    /// <summary>From its beginning, unless it is playing already. Without a clip the surface is hidden.</summary>
    public void Play(PreviewClip? clip)
    {
        Object.SetActive(clip is not null);
        if (clip == _clip) return;
        (_clip, _began) = (clip, Time.UnscaledNow);
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (_clip is not null) _surface.Sprite = _clip.Stills[(int)((Time.UnscaledNow - _began) / _clip.SecondsPerStill) % _clip.Stills.Count];
    }
}
