/*
 * Copies a target's record into an agent's health, character motor and blackboard. The methods
 * don't depend on each other, so a caller can use just those that suit its agent. Most blackboard
 * values go over unchanged; the strafe side, the radius limits, the forward bias and the exit flag
 * are worked out here. Blackboard keys are plain strings, so a key has to be renamed together with
 * whatever reads it, odd spellings included.
 */
using Vantor.Damage;
using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>Hands the values of a target's record to the parts of an agent, the same for both generations.</summary>
internal static class TargetTuning
{
    public static void SetUp(this Health health, SingletonParameters.TargetInfo info)
    {
        // Infinite health of an earlier life would refuse the write.
        health.InfiniteHP = false;
        // The maximum is written before the current health, as assignments run from right to left,
        // and the life starts with both equal.
        health.CurrentHealth = health.MaxHealth = info.targetHP;
        // Comes after the health values, because infinite health refuses such writes.
        health.InfiniteHP = info.infiniteHP;
        health.Invincible = info.canBeInvincible;
    }

    /// <summary>
    /// The jump height comes from the first weapon's player settings. With no weapons the motor
    /// keeps the height it had, and jumps made in mid-air go by MultiJumpHeight, which is not set
    /// here.
    /// </summary>
    public static void SetUp(this CharacterControllerMotor motor, SingletonParameters.TargetInfo info)
    {
        motor.Speed = info.targetMoveSpeed;
        // Both accelerations matter only while the motor's UseAcceleration is on, and that switch
        // is left as it was.
        motor.Acceleration = info.targetGroundAcceleration;
        motor.AirAcceleration = info.targetAirAcceleration;
        // As high as the player can.
        if (SingletonParameters.Weapons is [var weapon, ..]) motor.JumpHeight = weapon.playerSettings.jumpHeight;
    }

    public static void SetStrafing(this Blackboard blackboard, SingletonParameters.TargetInfo info)
    {
        blackboard.Set("EnableJump", info.jumpEnabled);
        blackboard.Set("EnableCrouch", info.targetCrouchEnabled);
        blackboard.Set("RepeatMovementLimit", info.repeatMovementLimit);
        // Drawn anew at each call: a 1 gives positive X, anything else negative X.
        blackboard.Set("SharedStrafeDir", GameRandom.Range(0, 2) == 1 ? Vector3.UnitX : -Vector3.UnitX);

        // Long strafes, short strafes and AD spam share one pattern: a switch, a range of times, a
        // range of distances and a weight. The ranges are passed on as they are, so keeping each
        // minimum below its maximum is up to the record.
        blackboard.Set("UseLongStrafe", info.targetUseLongStrafe);
        blackboard.Set("MinLongStrafeTime", info.targetMinLongStrafeTime);
        blackboard.Set("MaxLongStrafeTime", info.targetMaxLongStrafeTime);
        blackboard.Set("MinLongStrafeDistance", info.targetMinLongStrafeDistance);
        blackboard.Set("MaxLongStrafeDistance", info.targetMaxLongStrafeDistance);
        blackboard.Set("LongStrafeWeight", info.targetLongStrafeWeight);

        blackboard.Set("UseShortStrafe", info.targetUseShortStrafe);
        blackboard.Set("MinShortStrafeTime", info.targetMinShortStrafeTime);
        blackboard.Set("MaxShortStrafeTime", info.targetMaxShortStrafeTime);
        blackboard.Set("MinShortStrafeDistance", info.targetMinShortStrafeDistance);
        blackboard.Set("MaxShortStrafeDistance", info.targetMaxShortStrafeDistance);
        blackboard.Set("ShortStrafeWeight", info.targetShortStrafeWeight);

        blackboard.Set("UseADSpam", info.targetUseADSpam);
        blackboard.Set("MinADSpamTime", info.targetMinADSpamTime);
        blackboard.Set("MaxADSpamTime", info.targetMaxADSpamTime);
        blackboard.Set("MinADSpamDistance", info.targetMinADSpamDistance);
        blackboard.Set("MaxADSpamDistance", info.targetMaxADSpamDistance);
        blackboard.Set("ADSpamWeight", info.targetADSpamWeight);

        // A run has a speed multiplier where the strafes have a range of distances.
        blackboard.Set("UseRun", info.targetUseRun);
        blackboard.Set("MinRunTime", info.targetMinRunTime);
        blackboard.Set("MaxRunTime", info.targetMaxRunTime);
        blackboard.Set("RunSpeedMultiplier", info.targetRunSpeed);
        blackboard.Set("RunWeight", info.targetRunWeight);
    }

    /// <summary>For strafing round a centre, at about the distance at which the agent appeared.</summary>
    public static void SetRadius(
        this Blackboard blackboard, SingletonParameters.TargetInfo info, Vector3 spawnPosition, Transform center, float nearest, float farthest)
    {
        // Height is left out: an agent that appears 3 along X, 5 up and 4 along Z from the centre
        // gets a radius of 5.
        var radius = (spawnPosition - center.Position).Flattened().Length();
        // Stores the transform, not its position, so a reader can follow a moving centre, while
        // the limits below stay as measured now.
        blackboard.Set("Player", center);
        blackboard.Set("UseAltRadiusStrafe", info.targetLimitDistanceStrafeRadius);
        // With a radius of 5, a deviance of 2, nearest 4 and farthest 6, the raw limits 3 and 7
        // become 4 and 6.
        blackboard.Set("MinRadius", Limit(radius - info.targetMaxTotalRadiusDeviance));
        blackboard.Set("MaxRadius", Limit(radius + info.targetMaxTotalRadiusDeviance));
        blackboard.Set("MinRadiusHoldTime", info.targetMinRadiusHoldTime);
        blackboard.Set("MaxRadiusHoldTime", info.targetMaxRadiusHoldTime);
        blackboard.Set("MaxRunRadiusDeviance", info.targetRunRadiusDeviance);
        blackboard.Set("MaxLongStrafeRadiusDeviance", info.targetLongStrafeRadiusDeviance);
        blackboard.Set("MaxShortStrafeRadiusDeviance", info.targetShortStrafeRadiusDeviance);
        blackboard.Set("MaxADSpamRadiusDeviance", info.targetADSpamRadiusDeviance);
        // Maps a bias from −1 to 1 onto 0 to 1, so that 0 becomes 0.5 and 0.5 becomes 0.75;
        // nothing is clamped.
        blackboard.Set("ForwardBias", (info.targetForwardBias + 1) * 0.5f);

        // The nearest wins where the two cross.
        float Limit(float distance) => MathF.Max(MathF.Min(distance, farthest), nearest);
    }

    public static void SetWallMove(this Blackboard blackboard, SingletonParameters.TargetInfo info, Transform wallPivot)
    {
        blackboard.Set("SmoothTurning", info.smoothTurning);
        blackboard.Set("GoToCenter", info.goToCenter);
        // The pivot is the caller's; the other values of this method come from the record or are
        // fixed.
        blackboard.Set("WallPivot", wallPivot);
        blackboard.Set("UseGlobalDirResetTime", info.useGlobalResetTimer);
        blackboard.Set("MinDirResetTimer", info.minDirectionResetTimer);
        blackboard.Set("MaxDirResetTimer", info.maxDirectionResetTimer);
        blackboard.Set("UseGlobalDirection", info.useGlobalDirection);
        blackboard.Set("MinDirAngle", info.minDirectionAngle);
        blackboard.Set("MaxDirAngle", info.maxDirectionAngle);
        blackboard.Set("AllowMirrorDeviation", info.allowMirrorDeviation);
        blackboard.Set("MinDeviationAngle", info.minDeviationAngle);
        blackboard.Set("MaxDeviationAngle", info.maxDeviationAngle);
        blackboard.Set("RotationSpeed", info.rotationSpeed);
        blackboard.Set("MinSpeedModifier", info.minSpeedModifier);
        blackboard.Set("MaxSpeedModifier", info.maxSpeedModifier);

        // Each minimum equals its maximum from here on, which leaves a single possible value. Air
        // acceleration serves for speeding up and slowing down alike, and the move speed is the
        // top speed.
        blackboard.Set("UseGlobalAcceleration", false);
        blackboard.Set("AccelerationMin", info.targetAirAcceleration);
        blackboard.Set("AccelerationMax", info.targetAirAcceleration);
        blackboard.Set("UseGlobalDeccelartion", false);
        blackboard.Set("DeccelartionMin", info.targetAirAcceleration);
        blackboard.Set("DeccelartionMax", info.targetAirAcceleration);
        blackboard.Set("UseGlobalMaxSpeed", false);
        blackboard.Set("MaxSpeedMin", info.targetMoveSpeed);
        blackboard.Set("MaxSpeedMax", info.targetMoveSpeed);
        blackboard.Set("DesiredMaxSpeed", info.targetMoveSpeed);

        blackboard.Set("CanCollide", info.canCollideWithTargets);
        // Turned round on purpose of meaning: an exit the target can collide with is one whose
        // frame does not kill.
        blackboard.Set("ExitFrameKills", !info.canCollideWithExit);
    }
}
