namespace Vantor.Engine;

/// <summary>A picture that a camera draws into, for stills of levels and mirrors of the game in its menus.</summary>
public sealed class PictureTarget(int width, int height) : IAsset
{
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Draw it in every frame; otherwise only when asked by <see cref="Refresh"/>.</summary>
    public bool IsLive { get; set; }

    internal bool IsDue { get; set; } = true;

    /// <summary>What the display keeps for this picture.</summary>
    internal object? Uploaded { get; set; }

    /// <summary>Draws it once more with the next frame.</summary>
    public void Refresh() => IsDue = true;
}
