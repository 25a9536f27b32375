using Vantor.Engine;

namespace Vantor.Content.Views;

/// <summary>Asks for a thumbnail as soon as its page opens, so that it is there when the player comes to its tab.</summary>
internal sealed class ThumbnailPrefetch : Component
{
    [Authored] internal LevelThumbnail _thumbnail = null!;

    protected override void OnStarted() => _thumbnail.Request();
}
