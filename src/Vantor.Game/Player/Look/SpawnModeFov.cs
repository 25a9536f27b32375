using Vantor.Parameters;

namespace Vantor.Player;

/// <summary>What the effective range index needs to know of the player.</summary>
public static class SpawnModeFov
{
    extension(Utils.ERIUtility)
    {
        /// <summary>The vertical field of view that a level's spawn mode goes by: the scope's, the present one, or the game's.</summary>
        public static float GetPlayerFOVFromSpawnMode(PlayerController player, string? spawnMode) => spawnMode switch
        {
            "Scope" when player.GunSelection.ActiveWeapon.OrNone() is { } weapon => weapon.Parameters.attachment.scopeFOV,
            "Dynamic" => player.View.CameraController.Camera.FieldOfView,
            _ => SingletonParameters.Game.fov,
        };
    }
}
