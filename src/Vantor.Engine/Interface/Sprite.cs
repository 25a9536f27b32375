using System.Numerics;

namespace Vantor.Engine;

/// <summary>What an <see cref="Image"/> shows: a vector drawing, a bitmap or a rendered texture.</summary>
public abstract class Sprite : IAsset
{
    /// <summary>In units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Leaves nothing to be seen behind it.</summary>
    internal virtual bool IsOpaque => false;

    /// <summary>Counts the times its look changed, for those that are drawn while the game runs.</summary>
    internal virtual int Version => 0;

    /// <summary>Looks a name up in the game's catalogue.</summary>
    public static Sprite? Find(string name) => Run.Current.Game.Sprites.GetValueOrDefault(name)?.Value;

    /// <summary>Draws the sprite over an area, with its own colours laid under the given one.</summary>
    public abstract void Draw(Painter painter, Rect area, Color color);
}
