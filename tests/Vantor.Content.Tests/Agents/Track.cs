using System.Numerics;
using Vantor.Agents;
using Vantor.Engine;

namespace Vantor.Content.Tests;

/// <summary>Where an agent was at each look during its lives.</summary>
internal sealed record Track(string Name, Func<SceneObject?> Agent)
{
    private Vector3 _restingAt;
    private double _restingSince = Time.Now;
    private int _crouchedLooks;

    public List<Vector3> Places { get; init; } = [];

    /// <summary>The longest time, in seconds, that it spent within a hand's breadth of one spot.</summary>
    public double LongestRest { get; private set; }

    /// <summary>The share of the looks.</summary>
    public double Crouched => (double)_crouchedLooks / Places.Count;

    public void Note()
    {
        if (Agent() is not { } agent) return;
        var place = agent.Transform.Position;
        Places.Add(place);
        if (Vector3.Distance(place, _restingAt) > 0.1f) (_restingAt, _restingSince) = (place, Time.Now);
        LongestRest = Math.Max(LongestRest, Time.Now - _restingSince);
        if (agent.Get<CharacterControllerMotor>() is { IsCrouched: true }) _crouchedLooks++;
    }

    /// <summary>Asserts that a measure of its places reaches both ends of a range, and passes neither.</summary>
    public void Spans(Func<Vector3, float> measure, float least, float most, float tolerance)
    {
        var (lowest, highest) = (Places.Min(measure), Places.Max(measure));
        Assert.True(MathF.Abs(lowest - least) <= tolerance && MathF.Abs(highest - most) <= tolerance, $"{Name} spans {lowest} to {highest}, not {least} to {most}.");
    }

    public override string ToString() => Name;
}

internal static class Tracks
{
    public static Track Named(this List<Track> tracks, string name) => tracks.Single(track => track.Name == name);
}
