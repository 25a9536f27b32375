using Vantor.Localization;
using Vantor.Player;

namespace Vantor.Modes;

// The mark at which each round begins.
public sealed partial class AcademyFlickingGameController
{
    private const float ShortestWait = 0.2f, LongestWait = 1.2f;
    private const float ReminderDelay = 2;

    /// <summary>The mark looks as large in every view as from this distance in one of 120 degrees.</summary>
    private const float SphereReferenceDistance = 10;

    [Authored] internal CountdownUILookAtTargetLocalizedStringHolder _countdownLookAtLocalizedStrings = null!;
    [Authored] internal Transform _levelCenter = null!;
    [Authored] internal Transform _levelCorner = null!; // the mark stands in its direction
    [Authored] internal float _maxSphereDistance = float.PositiveInfinity; // short of a wall; in narrower views the mark shrinks instead
    [Authored] internal bool _lookAtSphereToStart; // else it must be shot
    [Authored] internal LookAtDetector? _lookAtDetector; // gives way to the next one at the start
    [Authored] internal LookAtDetector _lookAtDetectorAlt = null!;
    [Authored] internal UnlitTransparentColorMaterial _unlitTransparentColorMaterial = null!;
    [Authored] internal int _lookingAtSphereReminders = 1; // rounds in which a player who must shoot it is told so again
    private bool _lookingAtSphere, _shotAtSphere;
    private int _lookingAtSphereCounter;

    /// <summary>The mark is shown and has not been shot.</summary>
    public bool IsSphereWaiting => Sphere.Object.ActiveSelf && !_shotAtSphere;

    private LookAtDetector Sphere => _lookAtDetectorAlt;

    private void InitializeStartSphere()
    {
        _lookAtDetector.OrNone()?.Object.SetActive(false);
        _lookAtDetector = _lookAtDetectorAlt;
        Sphere.LookAtCamera = Eye;
        Sphere.OnLookAtEnter.Add(() => _lookingAtSphere = true);
        Sphere.OnLookAtExit.Add(() => _lookingAtSphere = false);
        ShowCountdownText(_countdownLookAtLocalizedStrings.ShootCircleToStart);
        Bus.Listen<int>(EventNames.WEAPON_TRIGGERD, this, _ => OnWeaponTriggered());
        ShowLookAtTarget();
    }

    private void UpdateLookAtTargetPosition()
    {
        var horizontalFov = 2 * MathF.Atan(MathF.Tan(Eye.FieldOfView * Maths.DegreesToRadians / 2) * Utils.GetFullScreenAspect()) * Maths.RadiansToDegrees;
        var ahead = Maths.Normalize((_levelCorner.Position - _levelCenter.Position).Flattened());
        var wanted = Utils.GetConstantSizeDistanceFromFov(horizontalFov, SphereReferenceDistance);
        var distance = MathF.Min(wanted, _maxSphereDistance);
        Sphere.Transform.Position = _levelCenter.Position + Vector3.UnitY * Player!.MovementController.StandingHeight + ahead * distance;
        Sphere.Transform.LocalScale = new Vector3(distance / wanted);
    }

    private void ShowLookAtTarget()
    {
        UpdateLookAtTargetPosition();
        Sphere.Object.SetActive(true);
        _unlitTransparentColorMaterial.SetColorFromList(false);
    }

    private void HideLookatTarget()
    {
        Sphere.Object.SetActive(false);
        _shotAtSphere = false;
        HideCountdownText();
    }

    /// <summary>A shot at the mark costs nothing.</summary>
    private void OnWeaponTriggered()
    {
        if (!_lookingAtSphere) return;
        HideCountdownText();
        _unlitTransparentColorMaterial.SetColorFromList(true);
        _shotAtSphere = true;
        ClearActiveDummy();
        if (Player!.GunSelection.ActiveWeapon.OrNone() is not { } weapon) return;
        if (Level.withAmmo) weapon.CurrentAmmo++;
        weapon.CurrentEnergy++;
    }

    /// <summary>Until the mark has been looked at without a break for so long, or was shot so long ago.</summary>
    private IEnumerator<Wait> WaitAtSphere(float seconds)
    {
        var (left, idleAway, idleOn) = (seconds, 0f, 0f);
        var hasReminded = false;
        while (left > 0)
        {
            if (_lookAtSphereToStart ? _lookingAtSphere : _shotAtSphere)
            {
                (left, idleAway) = (left - Time.Delta, 0);
                ClearActiveDummy();
                EnableGameHUD();
                HideCountdownText();
                hasReminded = false;
            }
            else
            {
                left = seconds;
                var idle = _lookingAtSphere ? idleOn += Time.Delta : idleAway += Time.Delta;
                if (idle >= ReminderDelay && !hasReminded && (_lookAtSphereToStart || _lookingAtSphereCounter < _lookingAtSphereReminders))
                {
                    hasReminded = true;
                    _lookingAtSphereCounter++;
                    ShowCountdownText(_countdownLookAtLocalizedStrings.ShootCircleToContinue);
                }
            }
            yield return Wait.Frame;
        }
    }
}
