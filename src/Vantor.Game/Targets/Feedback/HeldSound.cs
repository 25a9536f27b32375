namespace Vantor.Targets;

/// <summary>A looping sound that goes on for as long as every frame asks for it, as the hits of a beam do.</summary>
internal sealed class HeldSound(AudioSource source)
{
    private bool _isHeld, _isAsked;

    /// <summary>This frame has asked for it already.</summary>
    public bool IsAsked => _isAsked;

    public void Hold(AudioClip? clip)
    {
        _isHeld = _isAsked = true;
        source.Clip = clip;
        if (!source.IsPlaying) source.Play();
    }

    /// <summary>Ends the frame and tells whether it was the first one in which nobody asked.</summary>
    public bool IsLetGo()
    {
        var isLetGo = _isHeld && !_isAsked;
        (_isHeld, _isAsked) = (_isAsked, false);
        return isLetGo;
    }

    public void Stop()
    {
        source.Stop();
        _isHeld = _isAsked = false;
    }
}
