using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>The character that is seen through its own eyes.</summary>
static class FirstPerson
{
    public static readonly Asset<SceneObject> Template = new(() => Engine.Template.Make("First person", Build));

    static void Build(SceneObject character)
    {
        var body = character.Child("Player");
        (body.Tag, body.Layer) = ("Player", Layers.Number("Player"));
        // Beside the body, which turns to where the camera looks.
        var rig = character.Child("Camera rig");
        var yaw = rig.Child("Yaw");
        var pitch = yaw.Child("Pitch");
        var eye = AddEye(pitch);
        var hands = AddHands(eye, yaw, pitch);

        var walker = body.Add<Walker>();
        var movement = body.Add<PlayerMovement>(m =>
        {
            m._controller = walker;
            m._groundMask = Layers.Mask("Default", "Scenery", "Floor", "InvisibleFloor");
        });
        var stride = AddSteps(body, movement);
        var hand = hands.Sway.Child("Hand");
        hand.Add<CarryingHand>(h => (h._movement, h._stride) = (movement, stride));
        var inventory = body.Add<GunSelection>(i => i._gunParent = hand.Transform);
        var owner = body.Add<GunOwner>(o =>
        {
            o._aimOrigin = eye.Transform;
            o._hitMask = Layers.Mask("Target", "TargetController");
            o._missMask = Layers.Mask("NearMiss");
            o._normalMask = Layers.Mask("Default", "Scenery", "Floor");
            o._weaponRenderLayer = Layers.Number("Player");
            o._useSpatialAudio = false;
            o._ignoreFirstShot = true;
        });
        body.Add<GunLoader>();
        body.Add<Health>();
        var sight = body.Add<RaycastRectangle>(r => (r._top, r._bottom) = (body.Transform, body.Transform));
        var camera = rig.Add<CameraController>();
        var view = body.Add<FirstPersonPlayerView>(v =>
        {
            v._cameraController = camera;
            v._raycastRect = sight;
            v.aimOrigin = eye.Transform;
            v._weaponCamera = hands.Camera;
            v._adsTarget = hands.Sight;
        });
        var player = body.Add<PlayerController>(p =>
        {
            p._movementController = movement;
            p._gunSelection = inventory;
            p._gunOwner = owner;
            p._view = view;
        });

        camera._camera = eye.Get<Camera>()!;
        camera._normalCullingMask = camera._spriteADSCullingMask = camera._camera.LayerMask;
        camera._player = player;
        camera._baseAnchorTarget = body.Transform;
        camera._baseAnchor = rig.Transform;
        camera._yawController = yaw.Transform;
        camera._pitchController = pitch.Transform;
        camera._defaultDistance = camera._normalAdsDistance = camera._spriteAdsDistance = 0;
        camera._enableCollision = false;
        camera._characterHeightOffset = -0.15f;
    }

    static Stride AddSteps(SceneObject body, PlayerMovement movement)
    {
        var feet = body.Child("Feet");
        var sound = feet.Add<FootStepsAudio>(f =>
        {
            f._audioSource = feet.Add<AudioSource>();
            f._footClips = [.. Sounds.Footsteps.Select(step => step.Value)];
            (f._jumpClip, f._landClip) = (Sounds.Footsteps[0], Sounds.Footsteps[2]);
        });
        feet.Add<AudioSourceMixerHelper>(m => (m._audioSources, m._overrideMixer, m._audioMixerType) = ([sound._audioSource], true, AudioMixerType.Player));
        movement.OnJump.Bind(sound, static s => s.Jump());
        movement.OnLand.Bind(sound, static s => s.Land());
        var stride = feet.Add<Stride>(s => s._movement = movement);
        stride.OnStep.Bind(sound, static s => s.FootStep());
        return stride;
    }

    static SceneObject AddEye(SceneObject pitch)
    {
        var eye = pitch.Child("Eye");
        eye.Tag = "MainCamera";
        eye.Add<Camera>(c => c.LayerMask = ~Layers.Mask("Player"));
        return eye;
    }

    /// <summary>A second camera sees only what the player holds and draws it over the world.</summary>
    static (Camera Camera, SceneObject Sway, Transform Sight) AddHands(SceneObject eye, SceneObject yaw, SceneObject pitch)
    {
        var hands = eye.Child("Hands");
        hands.Layer = Layers.Number("Player");
        var camera = hands.Add<Camera>(c =>
        {
            c.FieldOfView = 52;
            c.Near = 0.02f;
            c.Far = 4;
            c.LayerMask = Layers.Mask("Player");
            c.Order = 1;
            c.Background = CameraBackground.LowerCameras;
            c.CarriesLight = true;
        });
        var sway = hands.Child("Sway");
        sway.Add<GunSpring>(s => (s._yrotator, s._xrotator) = (yaw.Transform, pitch.Transform));
        var sight = hands.Child("Sight").Transform;
        sight.LocalPosition = new Vector3(0, 0, 0.34f);
        return (camera, sway, sight);
    }
}
