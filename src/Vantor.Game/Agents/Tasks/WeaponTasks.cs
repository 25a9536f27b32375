using Vantor.Weapons;

namespace Vantor.Agents;

/// <summary>Pulls the trigger of the weapon in hand, if there is one.</summary>
public sealed class FireWeapon : ActionTask<GunOwner>
{
    protected override void OnExecute()
    {
        Agent.FireGun();
        End();
    }
}

public sealed class ToggleGunVisibility : ActionTask<GunOwner>
{
    public Parameter<bool> visible = false;

    public override string Caption => $"{(visible.Value ? "Show" : "Hide")} current weapon";

    protected override void OnExecute()
    {
        if (visible.Value) Agent.Inventory.ShowWeapon();
        else Agent.Inventory.HideWeapon();
        End();
    }
}

/// <summary>Finds both ends of a shooter's line of fire: where its shots start, and the player's outline. Fails while there is no player.</summary>
public sealed class FindLineOfFire : ActionTask<GunOwner>
{
    public Parameter<Transform> Origin = new();
    public Parameter<RaycastRectangle> Target = new();

    protected override void OnExecute()
    {
        Origin.Value = Agent.AimOrigin;
        if (Target.IsNull && Scenes.FindByTag(Tags.Player)?.Get<RaycastRectangle>() is { } outline) Target.Value = outline;
        End(!Target.IsNull);
    }
}
