/*
 * Moves a wall target by first drawing its motion values and then handing them to one long-running
 * move. In the sequence, IsSet("WallPivot") guards the rest, five Pick steps write their results
 * into the variable table, and AgentWallMove reads them from there, so the picks must stay ahead
 * of it. Speed, acceleration and deceleration reach the move only as drawn values, whereas
 * direction and reset time also bring their least and most. A restart through "ResetMove" runs the
 * whole sequence again, draws included.
 */
using Vantor.Agents;
using Vantor.Engine;
using static Vantor.Engine.Tree;

namespace Vantor.Content.Agents;

/// <summary>
/// Pick uses the drawn variable's name as its StaticKey too, so two picks of different variables
/// don't share a draw.
/// </summary>
internal static class WallGraphs
{
    /// <summary>Slides over the wall of "WallPivot", and begins anew whenever "ResetMove" is set.</summary>
    public static BehaviourGraph Move { get; } = new("Wall move", v => RestartIf(Consume(v["ResetMove"]), Sequence(
        IsSet(v["WallPivot"]),
        Pick(v, "Heading", "UseGlobalDirection", "MinDirAngle", "MaxDirAngle"),
        Pick(v, "DirResetTime", "UseGlobalDirResetTime", "MinDirResetTimer", "MaxDirResetTimer"),
        Pick(v, "DesiredMaxSpeed", "UseGlobalMaxSpeed", "MaxSpeedMin", "MaxSpeedMax"),
        Pick(v, "Acceleration", "UseGlobalAcceleration", "AccelerationMin", "AccelerationMax"),
        Pick(v, "Deceleration", "UseGlobalDeccelartion", "DeccelartionMin", "DeccelartionMax"),
        new AgentWallMove
        {
            WallPivot = v["WallPivot"], GoToCenter = v["GoToCenter"], canCollide = v["CanCollide"], ExitFrameKills = v["ExitFrameKills"],
            desiredAngle = v["Heading"], MinDirectionAngle = v["MinDirAngle"], MaxDirectionAngle = v["MaxDirAngle"],
            MinDeviationAngle = v["MinDeviationAngle"], MaxDeviationAngle = v["MaxDeviationAngle"], AllowMirrorDeviation = v["AllowMirrorDeviation"],
            DesiredDirResetTime = v["DirResetTime"], UseGlobalDirResetTime = v["UseGlobalDirResetTime"],
            MinDirResetTime = v["MinDirResetTimer"], MaxDirResetTime = v["MaxDirResetTimer"],
            SmoothTurning = v["SmoothTurning"], RotationSpeed = v["RotationSpeed"],
            minSpeedModifier = v["MinSpeedModifier"], maxSpeedModifier = v["MaxSpeedModifier"],
            DesiredMaxSpeed = v["DesiredMaxSpeed"], DesiredAcceleration = v["Acceleration"], DesiredDecceleration = v["Deceleration"],
        })));

    /// <summary>Draws a variable: each target for itself, or once for all of them.</summary>
    private static SetStaticFloatRandom Pick(VariableTable v, string name, string isGlobal, string least, string most) =>
        new() { floatVariable = v[name], StaticKey = name, IsGlobal = v[isGlobal], minValue = v[least], maxValue = v[most] };
}
