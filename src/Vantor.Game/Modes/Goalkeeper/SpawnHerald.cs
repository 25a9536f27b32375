namespace Vantor.Modes;

/// <summary>Shows where a target is about to appear.</summary>
public sealed class SpawnHerald : Component
{
    [Authored] internal ParticleEffect _effect = null!; // a template that plays and goes by itself

    public void Announce(TransformStruct place) => _effect.Copy(place.Position, Quaternion.Identity).Transform.LocalScale = place.Scale;
}
