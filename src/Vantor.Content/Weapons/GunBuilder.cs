using System.Numerics;
using Vantor.Content;
using Vantor.Engine;

namespace Vantor.Weapons;

/// <summary>Puts a weapon together. All places are those of its model, whose barrel points along z.</summary>
sealed class GunBuilder
{
    readonly SceneObject _gun, _model;
    readonly Material _metal;
    readonly GunView _view;
    ScopeInfo? _sight;

    public GunBuilder(SceneObject gun, Material metal)
    {
        (_gun, _metal) = (gun, metal);
        _model = gun.Child("Model");
        _view = gun.Add<GunView>();
        // Its copies play the shots, so it must not have a weapon round it.
        _view._audioSource = gun.Child("Sound").Add<AudioSource>();
        _view._dryFireClip = Sounds.DryFire;
        _view._reloadClip = Sounds.Reload;
        _view._runRotation = new Vector3(14, -26, 8);
    }

    /// <summary>Where the hand holds it, seen from the eye.</summary>
    public void InHand(Vector3 position, Vector3 angles) => _view._weaponOffsetTransform = Place(_gun, "Hold", position, angles);

    public void Moves(AnimationGraph motions) => _view._animator = _model.Add<Animator>(animator => animator.Graph = motions);

    public void Part(string name, Mesh mesh, Material? material = null) =>
        _model.Child(name).Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, material ?? _metal));

    /// <param name="eyeline">The point that the eye looks through.</param>
    public void IronSight(Vector3 eyeline)
    {
        var mount = Place(_model, "Iron sight mount", default);
        _view._scopeLocations.Add(new(ScopeView.ScopeLocation.IronSight, mount));
        var sight = mount.Object.Child("Iron sight");
        var center = Place(sight, "Center", eyeline);
        var view = sight.Add<ScopeView>(v => (v._attachmentPoint, v._scopeCenter) = (ScopeView.ScopeLocation.IronSight, center));
        _sight = sight.Add<ScopeInfo>(i => (i._scopeCenter, i._view) = (center, view));
    }

    public void Fires(Vector3 muzzle, AudioClip sound)
    {
        _view._muzzlePosition = Place(_model, "Muzzle", muzzle);
        _view._muzzleFlash = ShotEffects.MuzzleFlash;
        _view._fireClip = sound;
        _view._bulletTrailRenderer = _view._muzzlePosition.Object.Add<BulletTrailRenderer>(t => t._bulletTrailPrefab = ShotEffects.Streak);
    }

    /// <param name="port">Where empty cases fly out, to the right.</param>
    public void Ejects(Vector3 port)
    {
        _view._shellPosition = Place(_model, "Port", port, new Vector3(0, 0, -60));
        _view._shell = ShotEffects.Shell;
    }

    public void Finish(Parameters.SingletonParameters.WeaponInfo record) => _gun.Add<GunFunctionality>(weapon =>
    {
        weapon._weaponInfo = record;
        weapon._ironSight = _sight;
    });

    static Transform Place(SceneObject parent, string name, Vector3 position, Vector3 angles = default)
    {
        var place = parent.Child(name).Transform;
        (place.LocalPosition, place.LocalEulerAngles) = (position, angles);
        return place;
    }
}
