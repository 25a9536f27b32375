namespace Vantor.Agents;

/// <summary>
/// Moves a point about an origin by drawn amounts: round, up or down, in or out. Ranges are the least and the most; a bias of 1
/// always turns right, rises and comes nearer, one of −1 never.
/// </summary>
public sealed class TranslateOrbitPosition : ActionTask
{
    /// <summary>Degrees that a point on a sphere keeps from its poles.</summary>
    private const float PoleMargin = 10;

    public Parameter<Transform> origin = new();
    public Parameter<bool> useWorldSpace = false;
    public Orbit OrbitType;
    public Parameter<Vector2> horizontalRotationRange = new(), verticalRotationRange = new(), verticalMovementRange = new();
    public Parameter<Vector2> radiusRange = new(), radiusLimits = new();
    public Parameter<float> horizontalBias = 0, verticalBias = 0, radiusBias = 0;
    public Parameter<Vector3> input = new(), output = new();

    public enum Orbit { Spherical, Cylindrical }

    public override string Caption => $"Translate {input} on {(OrbitType == Orbit.Cylindrical ? "cylinder" : "sphere")}";

    protected override void OnExecute()
    {
        var (center, up) = (origin.Value.Position, useWorldSpace.Value ? Vector3.UnitY : origin.Value.Up);
        var offset = Vector3.Transform(input.Value - center, Rotation.AngleAxis(Draw(horizontalRotationRange, horizontalBias), up));
        output.Value = center + (OrbitType == Orbit.Cylindrical
            ? Maths.Project(offset, up) + up * Draw(verticalMovementRange, verticalBias) + ChangeRadius(Maths.ProjectOnPlane(offset, up))
            : ChangeRadius(Raise(offset, up)));
        End();
    }

    private static float Draw(Parameter<Vector2> range, Parameter<float> bias) =>
        GameRandom.Range(range.Value.X, range.Value.Y) * RandomUtility.Invert(1 - Maths.Clamp01((bias.Value + 1) / 2));

    private Vector3 Raise(Vector3 offset, Vector3 up)
    {
        var wanted = Math.Clamp(Maths.Angle(-up, offset) + Draw(verticalRotationRange, verticalBias), PoleMargin, 180 - PoleMargin);
        var outward = Maths.Normalize(Maths.ProjectOnPlane(offset, up));
        if (outward == Vector3.Zero) outward = Vector3.Transform(Vector3.UnitZ, Rotation.FromTo(Vector3.UnitY, up));
        var (sine, cosine) = MathF.SinCos(wanted * Maths.DegreesToRadians);
        return (outward * sine - up * cosine) * offset.Length();
    }

    private Vector3 ChangeRadius(Vector3 offset) =>
        Utils.ClampMagnitude(offset - Maths.Normalize(offset) * Draw(radiusRange, radiusBias), radiusLimits.Value.X, radiusLimits.Value.Y);
}
