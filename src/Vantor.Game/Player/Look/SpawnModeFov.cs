using Vantor.Parameters;

namespace Vantor.Player;

/// <summary>What the effective range index needs to know of the player.</summary>
public static class SpawnModeFov
{
    extension(Utils.ERIUtility)
    {
        /// <summary>The vertical field of view that a level's spawn mode goes by: the scope's, the present one, or the game's.</summary>
        public static float GetPlayerFOVFromSpawnMode(PlayerController? player, string? spawnMode) => spawnMode switch
        {
            "Scope" when player.OrNone()?.GunSelection.ActiveWeapon.OrNone() is { Parameters.attachment.scopeFOV: > 0 and var fov } => fov,
            "Dynamic" when player.IsAlive() => player.View.CameraController.Camera.FieldOfView,
            _ => SingletonParameters.Game.fov,
        };
    }
}
