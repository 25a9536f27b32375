/*
 * Gives feedback for hits whose source is on the player's layer. OnHit lets one normal hit and one
 * headshot through per frame, picks a one-shot or the held laser sound, and then triggers the
 * marker. The laser sound lasts only while hits renew it, and the late update stops it after a
 * frame without one.
 */
using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>Answers the player's own hits at once: the hit marker, and a sound at the ear.</summary>
public sealed class HitFeedbackUI : Component
{
    [Authored] internal AudioSource _source = null!;
    [Authored] internal int _playerLayer = GameLayers.Player;
    [Authored] internal float _normalHitVolume = 1, _headshotVolume = 1;
    [Authored] internal AudioClip? _normalHitSound, _headshotSound;
    [Authored] internal float _normalLaserVolume = 1, _headLaserVolume = 0.75f;
    [Authored] internal AudioClip? _normalLaserSound, _headLaserSound;
    [Authored] internal bool _displayHits = true;
    [Authored] internal float _opacity = 1, _scale = 1;
    [Authored] internal bool _ignoreAudioOnDeath;
    private HitMarkerUI? _hitMarker;
    /// <summary>
    /// Starts at -1, which no frame number matches, so the very first hit gets through.
    /// </summary>
    private long _lastFrameHitPlayed = -1, _lastFrameCritPlayed = -1;
    private HeldSound _laserSound = null!;

    public bool DisplayHits { get => _displayHits; set => _displayHits = value; }
    public HitMarkerUI? HitMarker => _hitMarker;

    public float Opacity
    {
        get => _opacity;
        set
        {
            // Stored even without a marker, since UseMarker hands it to one found later.
            _opacity = value;
            if (_hitMarker.IsAlive()) _hitMarker.Opacity = value;
        }
    }

    public float Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            if (_hitMarker.IsAlive()) _hitMarker.Scale = value;
        }
    }

    protected override void OnStarted()
    {
        _laserSound = new HeldSound(_source);
        _source.Group = AudioMixerManager.Instance.OrNone()?.HitsAudioMixer;
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, OnHit);
        UseMarker(Hud.Find<HitMarkerUI>(UIElementID.HitMarker));
    }

    protected override void OnLateUpdate()
    {
        if (_laserSound.IsLetGo()) _laserSound.Stop();
    }

    private void OnHit(DamageInfo damage)
    {
        if (!damage.Source.IsAlive() || damage.Source.Object.Layer != _playerLayer) return;
        var isHeadshot = damage.HitType == DamageInfo.DamageHitType.HEADSHOT;
        // One of each kind a frame, however many pellets landed.
        ref var lastFrame = ref isHeadshot ? ref _lastFrameCritPlayed : ref _lastFrameHitPlayed;
        // Five body pellets and two headshots in one frame make two sounds, one of each kind. The
        // ref local makes the next line write to the field of the kind at hand.
        if (lastFrame == Time.Frame) return;
        lastFrame = Time.Frame;

        var isLaser = damage.EffectType == DamageInfo.DamageEffectType.LASER;
        // This silences lethal hits only if so set; the marker below appears either way.
        if (!damage.IsLethal || !_ignoreAudioOnDeath)
        {
            if (isLaser) KeepLaserSound(isHeadshot);
            else if ((isHeadshot ? _headshotSound : _normalHitSound) is { } clip)
                _source.PlayOneShot(clip, isHeadshot ? _headshotVolume : _normalHitVolume);
        }
        // Looks again at a hit if the marker was missing at the start or has since been destroyed.
        if (!_hitMarker.IsAlive()) UseMarker(Scenes.Find<HitMarkerUI>());
        if (_displayHits && _hitMarker.IsAlive()) _hitMarker.DisplayHit(isHeadshot);
    }

    private void KeepLaserSound(bool isHeadshot)
    {
        _source.Volume = isHeadshot ? _headLaserVolume : _normalLaserVolume;
        // Hold has to be repeated in every frame of the beam, or the late update ends the sound.
        _laserSound.Hold(isHeadshot ? _headLaserSound : _normalLaserSound);
    }

    private void UseMarker(HitMarkerUI? marker)
    {
        _hitMarker = marker;
        if (!marker.IsAlive()) return;
        marker.Opacity = _opacity;
        marker.Scale = _scale;
    }
}
