/*
 * While the toggle is on, answers a miss event with damage to a chosen object and a hit event.
 * Draw flips the state and adds or removes OnMiss on the bus to match; Dispose removes it if still
 * added, so the bus does not go on calling a discarded window.
 */
using Vantor.Damage;
using Vantor.Session;
using Vantor.Weapons;

namespace Vantor.Tools.Runtime.Debug;

/// <summary>Lets every miss hit the target nearest to the view as well. A session that had its help counts as played with a code.</summary>
public sealed class CheatsDebugGUIWindow : DebugGUIWindow
{
    public bool AimbotEnabled { get; private set; }

    public override string Title => "Cheats";

    public override void Draw(int id)
    {
        // Toggle gives back the state after this draw; an equal one means no click, so OnMiss is
        // added once for each switching on.
        if (Gui.Toggle(AimbotEnabled, "Aimbot") == AimbotEnabled) return;
        AimbotEnabled = !AimbotEnabled;
        if (AimbotEnabled)
        {
            Bus.Listen<MissInfo>(EventNames.ON_MISS, OnMiss);
            MarkSession();
        }
        else
        {
            Bus.Unlisten<MissInfo>(EventNames.ON_MISS, OnMiss);
        }
    }

    public override void Dispose()
    {
        if (AimbotEnabled) Bus.Unlisten<MissInfo>(EventNames.ON_MISS, OnMiss);
    }

    private static void MarkSession()
    {
        foreach (var session in Scenes.FindAll<GameController>()) session.HasUsedCheatCode = true;
    }

    private void OnMiss(MissInfo miss)
    {
        var candidates = SceneObjectExtensions.FindSceneObjectsWithInterface<IDamageable>();
        // Without this the shooter could be picked as the nearest target.
        candidates.RemoveAll(static candidate => candidate.SceneObject.Layer == GameLayers.Player);
        // With nobody to hit or no weapon the miss stands, and the session is not marked here.
        if (candidates.Count == 0 || Scenes.Find<GunFunctionality>() is not { } weapon) return;
        var view = DebugGUIManager.GetMainCamera().Transform;
        var target = Utils.GetClosestTargetToViewDirection(candidates, view, static candidate => candidate.SceneObject.Transform.Position).SceneObject;

        // The session may have come after the switch was set.
        MarkSession();
        // No ray is cast: the hit lies at the target's own position with an upward normal, and
        // takes its damage from the weapon found in the scene.
        var hit = new DamageInfo(
            weapon.Damage, target.Transform, weapon.Transform, target.Transform.Position, Vector3.UnitY, miss.ShotInfo, DamageInfo.DamageEffectType.PIERCING)
        {
            TargetCollider = target.Get<Collider>(),
        };
        target.GetInChildren<IDamageable>()!.Damage(hit);
        Bus.Send(EventNames.ON_HIT, hit);
    }
}
