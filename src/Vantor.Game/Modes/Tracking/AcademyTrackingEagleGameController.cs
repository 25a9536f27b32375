/*
 * Runs the rounds of its base with a target that circles an arena below a player locked in place.
 * On start it builds the arena from the bounds of the spawn helper and hides the round platform.
 * For a round the base calls PrepareGround, which draws a head position and settles whether the
 * target goes on the floor or on the platform, and then PrepareTarget, which passes that choice on
 * to the arena through _isGrounded.
 */
using Vantor.Agents;
using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Spawning;

namespace Vantor.Modes;

/// <summary>The player stands still, high up, and one person after another circles below on a ring at a distance and height of its own.</summary>
public sealed class AcademyTrackingEagleGameController : HumanoidRoundsGameController
{
    private const float NearestRadius = 2, RoomBeforeWall = 2, WallBelowFloor = 1000;

    [Authored] internal CountdownUILookDownLocalizedStringHolder _countdownlookDownLocalizedStrings = null!;
    [Authored] internal RingArena _arena = null!;
    [Authored] internal GenericCompositeSpawnPositionHelper _compositeSpawnHelper = null!;
    [Authored] internal DynamicCirclePlatform _dynamicPlatform = null!;
    private bool _isGrounded;

    protected override void OnStarted()
    {
        base.OnStarted();
        Player!.MovementController.IsLocked = true;
        SetupLevel();
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        WriteMean(json, StatKeys.AvgReactionTime);
        WriteMean(json, StatKeys.AvgCorrectingTime, StatKeys.AvgCorrectionTime);
    }

    protected override Vector3? PrepareGround()
    {
        _arena.FollowView();
        // A failed draw leaves the platform and _isGrounded as they were, and the base draws
        // again.
        if (_compositeSpawnHelper.GetSpawnPosition() is not { } head) return null;

        var (center, surface) = (_arena.Center, _arena.SurfaceBelow(head));
        _isGrounded = _arena.IsOnFloor(surface);
        _dynamicPlatform.Object.SetActive(!_isGrounded);
        if (_isGrounded) return _arena.OnFloor(head);

        // The platform reaches out as far as the head is from the centre, measured level: 3 along
        // X and 4 along Z give a radius of 5, whatever the height.
        _dynamicPlatform.Radius = (head - center).Flattened().Length();
        _dynamicPlatform.Position = center with { Y = surface };
        _arena.Conceal(_dynamicPlatform);
        return head;
    }

    protected override void RemoveGround() => _dynamicPlatform.Object.SetActive(false);

    protected override void PrepareTarget(TrackingHumanoid target, SingletonParameters.TargetInfo info) =>
        _arena.LetCircle(target, info, NearestRadius, _isGrounded);

    private void SetupLevel()
    {
        if (Level.game_mode is "mob-track-eagle-v-1" or "mob-track-eagle-v-2" or "mob-track-eagle-v-3")
            ShowCountdownText(_countdownlookDownLocalizedStrings.LookDownShootToStart);
        // The helper is set up with the player before its bounds are asked for to build the arena.
        _arena.InitializeSpawnHelpers(Player!, _compositeSpawnHelper);
        _arena.Build(_compositeSpawnHelper.GetBounds(), RoomBeforeWall, WallBelowFloor);

        // Its meshes and pillars are made now, and only reshaped in play.
        _dynamicPlatform.Radius = _arena.MaxDistance;
        RemoveGround();
    }
}
