using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>Keeps one beam on while the trigger is held, from where the muzzle is seen to where the shots go.</summary>
public sealed class LaserTrailRenderer : BulletTrailRenderer
{
    [Authored] internal Line _lineRenderer = null!;
    [Authored] internal Transform? _startPivot, _endPivot;
    [Authored] internal AudioSource? _burnAudio, _triggerAudio;
    private float _distance;
    private bool _wasEnabled;
    private Camera? _hands; // the camera that draws the weapon

    protected override void OnCreated() => Show(false);

    protected override void OnStarted()
    {
        // The beam belongs to the world: what hangs on the weapon is drawn with the hands.
        _lineRenderer.Transform.SetParent((Transform?)null);
        _lineRenderer.Object.Layer = Layers.Default;
    }

    protected override void OnDisabled()
    {
        if (_wasEnabled) Switch(false);
    }

    protected override void OnDestroyed()
    {
        if (_lineRenderer.IsAlive()) _lineRenderer.Object.Destroy();
    }

    public override void SpawnTrail(AimTrailInfo? shot)
    {
        var isOn = shot is not null;
        if (isOn != _wasEnabled) Switch(isOn);
        if (shot is not null) _distance = shot.Distance;
    }

    // After the camera, which still turns when the shot has left.
    protected override void OnLateUpdate()
    {
        if (!_wasEnabled || Camera.Main is not { } eye) return;
        var start = Transform.Position;
        _lineRenderer.Enabled = !IsWeaponUnseen(_hands);
        if (_hands.IsAlive()) start = eye.FindSameSpot(start, _hands);
        var end = eye.ScreenToWorld(new Vector3(eye.PixelSize / 2, _distance));
        _lineRenderer.SetPoint(0, start);
        _lineRenderer.SetPoint(1, end);
        if (_endPivot.IsAlive()) _endPivot.Position = end;
    }

    private void Switch(bool isOn)
    {
        _wasEnabled = isOn;
        Show(isOn);
        if (isOn)
        {
            _hands = GetInParents<Camera>();
            _triggerAudio.OrNone()?.Play();
            _burnAudio.OrNone()?.Play();
        }
        else
        {
            _burnAudio.OrNone()?.Stop();
        }
    }

    private void Show(bool isOn)
    {
        if (_lineRenderer.IsAlive()) _lineRenderer.Enabled = isOn;
        if (_startPivot.IsAlive()) _startPivot.Object.SetActive(isOn);
        if (_endPivot.IsAlive()) _endPivot.Object.SetActive(isOn);
    }
}
