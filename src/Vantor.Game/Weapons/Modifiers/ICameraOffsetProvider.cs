namespace Vantor.Weapons;

/// <summary>Something that kicks the view after every frame.</summary>
public interface ICameraOffsetProvider
{
    /// <summary>Degrees to the left and up, or none.</summary>
    Vector2? Offset { get; }
}
