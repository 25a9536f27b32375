using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>Finds what a player would shoot at next.</summary>
public static class LiveTargets
{
    /// <summary>The middle of the live target that needs the shortest turn of the view, or none.</summary>
    public static Vector3? NearestToView()
    {
        var eye = Camera.Main;
        if (!eye.IsAlive()) return null;
        Vector3? nearest = null;
        var least = float.MaxValue;
        foreach (var target in Scenes.FindAll<IDamageable>())
        {
            if (target is not Component { Object: var item } || item.Layer != GameLayers.Target || target.IsInvincible) continue;
            if (item.Get<Collider>() is { Enabled: false }) continue; // hidden, or a part that doesn't count
            var middle = item.Get<Collider>() is { } solid ? solid.Bounds.Center : item.Transform.Position;
            var turn = Maths.Angle(eye.Transform.Forward, middle - eye.Transform.Position);
            if (turn >= least) continue;
            (nearest, least) = (middle, turn);
        }
        return nearest;
    }
}
