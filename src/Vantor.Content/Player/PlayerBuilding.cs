using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Session;

namespace Vantor.Content.Player;

/// <summary>Gives a level its player.</summary>
internal static class PlayerBuilding
{
    /// <summary>
    /// Adds the player whom the request describes: they stand here and look this way when the level begins. Call it before
    /// adding whatever looks for the player.
    /// </summary>
    public static LoadCharacter AddPlayer(this SceneBuilder scene, Vector3 feet, Vector3 direction, Action<LoadCharacter>? setup = null)
    {
        scene.Add("Spawn point", point =>
        {
            point.Tag = Tags.Respawn;
            point.Transform.Position = feet;
            point.Transform.Forward = direction with { Y = 0 };
        });
        scene.Add<PointerLockUtility>("Pointer");
        return scene.Add<LoadCharacter>("Player spawner", spawner =>
        {
            spawner._controllers = [new("first", FirstPerson.Template), new("third", ThirdPerson.Template)];
            setup?.Invoke(spawner);
        });
    }
}
