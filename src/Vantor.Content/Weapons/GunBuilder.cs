using System.Numerics;
using Vantor.Engine;
using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Content.Weapons;

/// <summary>Puts a weapon together. All places are those of its model, whose barrel points along z.</summary>
internal sealed class GunBuilder
{
    private readonly SceneObject _gun, _model;
    private readonly GunShape _shape;
    private readonly GunView _view;
    private ScopeInfo? _ironSight;
    private GunFiring? _firing;

    public GunBuilder(SceneObject gun, GunShape shape)
    {
        (_gun, _shape) = (gun, shape);
        _model = gun.Child("Model");
        foreach (var (name, mesh) in shape.Parts) AddMesh(_model.Child(name), mesh);
        _view = gun.Add<GunView>();
        // Its copies play the shots, so it must not have a weapon round it.
        _view._audioSource = gun.Child("Sound").AddVoice();
        // In another's hand it is heard over the player's own steps, and from its side.
        (_view._audioSource.MinDistance, _view._audioSource.MaxDistance) = (8, 16);
        _view._dryFireClip = Sounds.DryFire;
        _view._reloadClip = Sounds.Reload;
        (_view._muzzleSetting, _view._bulletTrailSetting, _view._laserTrailSetting) =
            (EffectSettings.MuzzleFlash, EffectSettings.Trails, EffectSettings.Trails);
        _view._runRotation = new Vector3(14, -26, 8);
    }

    /// <summary>Where the hand holds it, seen from the eye.</summary>
    public void InHand(Vector3 position, Vector3 angles) => _view._weaponOffsetTransform = Place(_gun, "Hold", position, angles);

    public void Moves(HandMotions motions) => _view._animator = _model.Add<Animator>(animator => animator.Graph = motions.Graph());

    /// <param name="on">The part that it moves with.</param>
    public void Hand(string name, Mesh mesh, string? on = null)
    {
        var parent = on is null ? _model : _model.Transform.Find(on)!.Object;
        AddMesh(parent.Child(name), mesh);
    }

    /// <param name="rail">Where sights are mounted.</param>
    public void Takes(Vector3 rail) => _view._scopeLocations.Add(new(ScopeView.ScopeLocation.Rail, Place(_model, "Rail", rail)));

    /// <param name="eyeline">The point that the eye looks through.</param>
    public void IronSight(Vector3 eyeline)
    {
        var mount = Place(_model, "Iron sight mount", default);
        _view._scopeLocations.Add(new(ScopeView.ScopeLocation.IronSight, mount));
        var sight = mount.Object.Child("Iron sight");
        if (_shape.IronSight is { } mesh) AddMesh(sight, mesh);
        var center = Place(sight, "Center", eyeline);
        var view = sight.Add<ScopeView>(v => (v._attachmentPoint, v._scopeCenter) = (ScopeView.ScopeLocation.IronSight, center));
        _ironSight = sight.Add<ScopeInfo>(i => (i._scopeCenter, i._view) = (center, view));
    }

    /// <param name="flash">Size of the fire, for which 1 suits a pistol.</param>
    public void Fires(Vector3 muzzle, AudioClip sound, float flash = 1)
    {
        _view._muzzlePosition = Place(_model, "Muzzle", muzzle);
        _view._muzzlePosition.LocalScale = new Vector3(flash);
        _view._muzzleFlash = ShotEffects.MuzzleFlash;
        _view._fireClip = sound;
        _view._bulletTrailRenderer = _view._muzzlePosition.Object.Add<BulletTrailRenderer>(t => t._bulletTrailPrefab = ShotEffects.Streak);
    }

    /// <summary>In place of single shots, a beam for as long as the trigger is held.</summary>
    public void Burns(Vector3 muzzle)
    {
        _view._muzzlePosition = Place(_model, "Muzzle", muzzle);
        _view._muzzleFlash = ShotEffects.BeamGlow;
        _view._fireClip = Sounds.Beam;
        _view._fireVolume = 0.8f;
        var start = _gun.Child("Start sound").AddVoice();
        start.Clip = Sounds.BeamStart;
        _view._bulletTrailRenderer = _view._muzzlePosition.Object.Add<LaserTrailRenderer>(t =>
            (t._lineRenderer, t._triggerAudio) = (ShotEffects.AddBeam(_view._muzzlePosition.Object), start));
    }

    /// <param name="port">Where empty cases fly out, to the right.</param>
    public void Ejects(Vector3 port)
    {
        _view._shellPosition = Place(_model, "Port", port, new Vector3(0, 0, -60));
        _view._shell = ShotEffects.Shell;
    }

    /// <summary>In place of a ray, a bullet that takes its time and drops.</summary>
    public void FiresBullets(ProjectileBullet bullet) => _firing = _gun.Add<ProjectileFiring>(firing => firing._bullet = bullet.Object);

    /// <param name="degrees">Half the angle in which they fly.</param>
    public void FiresPellets(ProjectileBullet bullet, SceneObject pattern, float degrees) => _firing = _gun.Add<ProjectileFiring>(firing =>
    {
        firing._bullet = bullet.Object;
        firing._spreadPattern = pattern.Get<SpreadPattern>();
        firing._spread = new SpreadInfo(degrees, 0);
    });

    public void Finish(SingletonParameters.WeaponInfo record) => _gun.Add<GunFunctionality>(weapon =>
    {
        (weapon._weaponInfo, weapon._ironSight, weapon._firingScript) = (record, _ironSight, _firing);
        weapon.FiringType = _firing.IsAlive() ? GunFiring.GunFiringType.Projectile : GunFiring.GunFiringType.Hitscan;
    });

    private static void AddMesh(SceneObject part, Mesh mesh) => part.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, GunMaterials.Metal));

    private static Transform Place(SceneObject parent, string name, Vector3 position, Vector3 angles = default)
    {
        var place = parent.Child(name).Transform;
        (place.LocalPosition, place.LocalEulerAngles) = (position, angles);
        return place;
    }
}
