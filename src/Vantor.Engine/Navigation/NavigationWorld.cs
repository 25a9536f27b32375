using System.Numerics;

namespace Vantor.Engine;

/// <summary>Walks the navigation agents, once the frame hooks have told them where to go.</summary>
public sealed class NavigationWorld : Module
{
    /// <summary>How fast overlapping agents part: this share of the overlap in a second.</summary>
    private const float Parting = 6;

    internal NavigationWorld()
    {
    }

    public NavigationSurface? Surface { get; internal set; }

    internal List<NavigationAgent> Agents { get; } = [];

    protected override void OnAnimate()
    {
        var delta = Time.Delta;
        if (delta <= 0) return;
        for (var i = 0; i < Agents.Count; i++)
            for (var j = 0; j < i; j++)
                Part(Agents[i], Agents[j]);
        foreach (var agent in Agents) agent.Advance(delta);
    }

    private static void Part(NavigationAgent first, NavigationAgent second)
    {
        var apart = (first.Transform.Position - second.Transform.Position) with { Y = 0 };
        var room = first.Radius + second.Radius;
        if (apart.LengthSquared() >= room * room) return;
        var distance = apart.Length();
        var push = (distance > Maths.ShortestLength ? apart / distance : Vector3.UnitX) * ((room - distance) * Parting);
        // One that stands gives no way to one that walks, or a crowd would shove its front row into what they are all after.
        if (first.IsStopped == second.IsStopped) (first.Push, second.Push) = (first.Push + push, second.Push - push);
        else if (second.IsStopped) first.Push += Sidestep(first, push);
        else second.Push += Sidestep(second, -push);
    }

    /// <summary>Round one that stands, on the side of the walker's destination.</summary>
    private static Vector3 Sidestep(NavigationAgent walker, Vector3 push)
    {
        var aside = Vector3.Cross(Vector3.UnitY, push);
        return push * 2 + aside * Maths.Sign(Vector3.Dot(aside, walker.Destination - walker.Transform.Position));
    }
}
