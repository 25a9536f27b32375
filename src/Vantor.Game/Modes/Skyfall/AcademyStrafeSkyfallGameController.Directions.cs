using Vantor.Localization;
using Vantor.Session;

namespace Vantor.Modes;

// Which way the platforms go, and how the player is told.
public sealed partial class AcademyStrafeSkyfallGameController
{
    private const float WallClearance = 2, TurnBackInterval = 0.1f;

    [Authored] internal List<Transform> _walls = []; // at the sides
    [Authored] internal float _MaxPlatformDistance = 12.5f; // sideways
    [Authored] internal float _mirrorWeight = 1, _antiMirrorWeight = 1; // for a level that gives none
    [Authored] internal float _switchWeight = 1; // the chance that the mode is drawn anew when the target ends a move
    [Authored] internal UIDirectionIndicator _directionIndicator = null!;

    private readonly List<WeightedBridgeMode> _weightedBridgeMode = [];
    private readonly Timer _switchTimer = new(), _dirTimer = new();
    private bool _showDirectionIndicator = true, _allowedToSwitch = true, _allowedDirSwitch = true;

    /// <summary>From the middle of a platform.</summary>
    private float WallDistance => WallClearance + _PlatformDimension.X / 2;

    private void ListBridgeModes()
    {
        if (Level.targetFirstModeWeight > 0 || Level.targetSecondModeWeight > 0)
            (_mirrorWeight, _antiMirrorWeight) = (Level.targetFirstModeWeight, Level.targetSecondModeWeight);
        if (_mirrorWeight > 0) _weightedBridgeMode.Add(new(BridgeMode.MIRROR, _mirrorWeight));
        if (_antiMirrorWeight > 0) _weightedBridgeMode.Add(new(BridgeMode.ANTIMIRROR, _antiMirrorWeight));
    }

    private BridgeMode DrawBridgeMode() =>
        Utils.GetRandomWeightedEnumerable(_weightedBridgeMode, static mode => mode.Weight)?.Object ?? BridgeMode.MIRROR;

    private void OnTargetStateEnd()
    {
        if (_switchWeight <= 0 || _switchWeight < GameRandom.Value) return;
        if (!_allowedToSwitch || _weightedBridgeMode.Count < 2 || Bridge.BridgeMode == BridgeMode.NONE) return;
        var mode = DrawBridgeMode();
        if (mode == Bridge.BridgeMode) return;

        Bridge.SwitchMode(mode);
        _allowedToSwitch = false;
        _switchTimer.Start(reset: true);

        // A move ends in a turn, which the switch undoes for the player: they do right to keep going.
        _activeTarget!.DropCorrection();
        ShowBridgeMode();
        HudDirectionIndication();
    }

    private void DirectionIndication()
    {
        if (_activeTarget is not { } target) return;
        TurnBackAtLimits(target);
        if (!_allowedToSwitch && _switchTimer.CurrentTime >= _maxCorrectionTime)
        {
            _allowedToSwitch = true;
            _switchTimer.Pause();
        }
        if (target.MoveCorrected) CountCorrection(target);
        if (target.TargetMotionDetector.VelocityChanged) HudDirectionIndication();
    }

    /// <summary>The platforms lag, so a target may be on its way back when they cross a limit; it is not turned again.</summary>
    private void TurnBackAtLimits(BridgeAgent target)
    {
        if (!IsHeadingOut(target.Heading))
        {
            _allowedDirSwitch |= _dirTimer.CurrentTime >= TurnBackInterval;
            return;
        }
        if (!_allowedDirSwitch) return;
        target.SetBlackboardValue("PrimaryDirectionSwitch", true);
        _allowedDirSwitch = false;
        _dirTimer.Start(reset: true);
    }

    private bool IsHeadingOut(Vector3 heading)
    {
        var (place, way) = (Bridge.PlayerPlatformPosition.X, Bridge.AnswerTo(heading).X);
        foreach (var wall in _walls)
        {
            var gap = wall.Position.X - place;
            if (gap * way > 0 && MathF.Abs(gap) <= WallDistance) return true;
        }
        return Bridge.BridgeMode == BridgeMode.ANTIMIRROR && Bridge.PlatformDistanceOffset.X > _MaxPlatformDistance
            && (place - Bridge.TargetPlatformPosition.X) * way > 0;
    }

    private void HudDirectionIndication()
    {
        if (_showDirectionIndicator && _activeTarget is { Heading.X: not 0 } target)
            _directionIndicator.ToggleDirectionIndicator(Utils.Vector2Direction(Bridge.AnswerTo(target.Heading)));
    }

    private void ShowGo() => _directionIndicator.ToggleTitleDisplay(PageTexts.Translate("GO!"));

    /// <summary>In words too, for not everybody can tell the borders' colours apart.</summary>
    private void ShowBridgeMode() =>
        _directionIndicator.ToggleModeDisplay(PageTexts.Translate(Bridge.BridgeMode == BridgeMode.MIRROR ? "Move with it" : "Move against it"));

    public sealed class WeightedBridgeMode(BridgeMode mode, float weight) : WeightedObject<BridgeMode>(mode, weight);
}
