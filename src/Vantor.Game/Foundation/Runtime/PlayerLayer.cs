using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

/// <summary>The player's own objects are on a layer of their own; by it a shot of the player is told from any other.</summary>
internal static class PlayerLayer
{
    public static bool IsPlayer([NotNullWhen(true)] this Transform? transform) =>
        transform.IsAlive() && transform.Object.Layer == GameLayers.Player;
}
