/*
 * Runs the fixed step of the rigid bodies and holds the lists that queries, bodies and walkers
 * share. A step moves the bodies first, then gathers touching pairs, and only then reports them.
 * Around that, bodies are put back before a fixed step and blended by the clock's step fraction
 * before an update. ShowLastFrame and ShowThisFrame bracket queries that should meet the bodies
 * where they were a frame ago.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>The physics of one run: moves rigid bodies in fixed steps and reports contacts.</summary>
public sealed class PhysicsWorld : Module
{
    private readonly List<Collider> _moved = [];
    private readonly List<Body> _seenElsewhere = [];

    internal PhysicsWorld()
    {
        // Property initializers run before this body, so the collider list already exists here.
        Contacts = new ContactTracker(Colliders);
        BallFlight = new BallFlight(this);
        NearbyColliders = new NearbyColliders(Colliders);
    }

    public Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    internal ColliderList Colliders { get; } = new();
    internal List<Body> Bodies { get; } = [];
    internal List<Walker> Walkers { get; } = [];
    internal ContactTracker Contacts { get; }
    internal BallFlight BallFlight { get; }

    /// <summary>For the walker that moves at the moment.</summary>
    internal NearbyColliders NearbyColliders { get; }

    /// <summary>The box of a box query.</summary>
    internal BoxShape AskedBox { get; } = new();

    protected override void OnInstalled()
    {
        Run.World.ParentChange += FindBodies;
        Run.World.LayerChange += Colliders.HurryHitShapes;
    }

    protected override void OnBeforeFixedStep()
    {
        foreach (var body in Bodies)
            body.PutBack();
    }

    protected override void OnFixedStep()
    {
        Run.World.RunDueStarts();
        // Must come before the bodies move: it empties the current contact list, and would wipe
        // out what a flying ball notes on its way.
        Contacts.BeginStep();
        foreach (var body in Bodies)
            body.Step(Run.Clock.FixedDelta, this);
        // A second loop, so that each pair is tested after all bodies have moved.
        foreach (var body in Bodies)
            body.FindContacts(Contacts);
        // The empty way means that a walker is tested only where it stands now.
        foreach (var walker in Walkers)
            Contacts.Look(walker, default);
        Colliders.FindContactsOfMoved(Contacts);
        // Comes last, because a trigger pair not yet noted could be told as an exit.
        Contacts.ReportChanges();
    }

    protected override void OnBeforeUpdate()
    {
        foreach (var body in Bodies)
            body.Blend(Run.Clock.StepFraction);
    }

    internal void ShowLastFrame()
    {
        // Only bodies that report a rewind are remembered, and only those are returned later.
        foreach (var body in Bodies)
            if (body.RewindOneFrame())
                _seenElsewhere.Add(body);
    }

    internal void ShowThisFrame()
    {
        foreach (var body in _seenElsewhere)
            body.ReturnToThisFrame();
        _seenElsewhere.Clear();
    }

    private void FindBodies(SceneObject moved)
    {
        _moved.Clear();
        moved.GetAllInChildren(_moved);
        // Colliders outside a list are switched off and are skipped.
        foreach (var collider in _moved)
            if (collider.List is not null)
                collider.FindBody();
    }
}
