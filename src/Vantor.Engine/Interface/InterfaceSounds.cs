namespace Vantor.Engine;

/// <summary>Plays the sounds of controls. They go on when a click leads into another scene.</summary>
public sealed class InterfaceSounds
{
    private AudioSource? _source;

    /// <summary>The part of the mixer that menus are heard through.</summary>
    public AudioGroup? Group { get; set; }

    /// <summary>Of controls that have no sound of their own.</summary>
    public AudioClip? Usual { get; set; }

    public void Play(AudioClip? sound)
    {
        if ((sound ?? Usual) is not { } clip) return;
        if (!_source.IsAlive())
        {
            _source = new SceneObject("Interface sounds").Add<AudioSource>();
            _source.Object.KeepAcrossLoads();
        }
        _source.Group = Group;
        _source.PlayOneShot(clip);
    }
}
