using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Weapons;

namespace Vantor.Content.Player;

/// <summary>Puts together what characters of all points of view have: a body that walks, and beside it a camera that turns.</summary>
internal sealed class CharacterBuilder
{
    private readonly SceneObject _rig, _yaw;

    public CharacterBuilder(SceneObject character)
    {
        Body = character.Child("Player");
        (Body.Tag, Body.Layer) = (Tags.Player, GameLayers.Player);
        Movement = Body.Add<PlayerMovement>(m =>
        {
            m._controller = Body.Add<Walker>();
            m._groundMask = GameLayers.SolidMask | Layers.Mask(GameLayers.InvisibleFloor);
        });
        // Not below the body, which turns to where the camera looks.
        _rig = character.Child("Camera rig");
        _yaw = _rig.Child("Yaw");
        Neck = _yaw.Child("Pitch");
    }

    public SceneObject Body { get; }
    public PlayerMovement Movement { get; }

    /// <summary>Turns with the view.</summary>
    public SceneObject Neck { get; }

    /// <summary>Lets a weapon lag behind the view.</summary>
    public void Sways(SceneObject hand) => hand.Add<GunSpring>(s => (s._yrotator, s._xrotator) = (_yaw.Transform, Neck.Transform));

    public Stride Steps()
    {
        var feet = Body.Child("Feet");
        var sound = feet.Add<FootStepsAudio>(f =>
        {
            f._audioSource = feet.Add<AudioSource>().Through(AudioMixerType.Player);
            f._footClips = [.. Sounds.Footsteps.Select(step => step.Value)];
            (f._jumpClip, f._landClip) = (Sounds.Footsteps[0], Sounds.Footsteps[2]);
            f._volume = 1; // the clips themselves are quiet enough
        });
        Movement.OnJump.Bind(sound, static s => s.Jump());
        Movement.OnLand.Bind(sound, static s => s.Land());
        var stride = feet.Add<Stride>(s => s._movement = Movement);
        stride.OnStep.Bind(sound, static s => s.FootStep());
        return stride;
    }

    /// <param name="eye">The camera through which the player looks and along which they shoot.</param>
    /// <param name="hand">What holds the weapons.</param>
    public void Finish<TCamera, TView>(Camera eye, SceneObject hand, Action<TCamera> setUpCamera, Action<TView> setUpView)
        where TCamera : CameraController, new()
        where TView : PlayerView, new()
    {
        var inventory = Body.Add<GunSelection>(i => i._gunParent = hand.Transform);
        var owner = Body.Add<GunOwner>(o =>
        {
            o._aimOrigin = eye.Transform;
            o._hitMask = Layers.Mask(GameLayers.Target); // not the capsules in which people walk
            o._missMask = Layers.Mask(GameLayers.NearMiss);
            o._normalMask = GameLayers.SolidMask;
            o._weaponRenderLayer = GameLayers.Player;
            o._useSpatialAudio = false;
            o._ignoreFirstShot = true;
        });
        Body.Add<GunLoader>();
        Body.Add<Health>();
        Body.Add<Damageable>();
        var camera = _rig.Add<TCamera>();
        var view = Body.Add<TView>(v =>
        {
            v._cameraController = camera;
            v._raycastRect = Body.Add<RaycastRectangle>(r => (r._top, r._bottom) = (Body.Transform, Body.Transform));
            v.aimOrigin = eye.Transform;
            v._targetIndicator = eye.Object.AddTargetPointer(eye);
            v._targetBlocker = AddTargetBlocker();
            setUpView(v);
        });
        camera._player = Body.Add<PlayerController>(p => (p._movementController, p._gunSelection, p._gunOwner, p._view) = (Movement, inventory, owner, view));
        camera._camera = eye;
        camera._normalCullingMask = eye.LayerMask;
        camera._spriteADSCullingMask = eye.LayerMask & ~Layers.Mask(GameLayers.Player);
        (camera._baseAnchor, camera._baseAnchorTarget) = (_rig.Transform, Body.Transform);
        (camera._yawController, camera._pitchController) = (_yaw.Transform, Neck.Transform);
        camera._characterHeightOffset = -0.15f;
        setUpCamera(camera);
    }

    /// <summary>Keeps bouncing targets out of the player's face in modes that switch it on.</summary>
    private SphereCollider AddTargetBlocker()
    {
        var blocker = Body.Child("Target blocker");
        blocker.Layer = GameLayers.TargetBlocker;
        return blocker.Add<SphereCollider>(ball =>
        {
            (ball.Center, ball.Radius) = (new Vector3(0, 1.4f, 0), 1.5f);
            ball.Enabled = false;
        });
    }
}
