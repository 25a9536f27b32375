/*
 * Makes the template of a character with two cameras at one eye: one draws the world without the
 * player's layer, the other draws what is held. Build nests the hand under the second camera
 * through a swaying object, so weapons follow the view with a lag. CharacterBuilder supplies body
 * and neck first, and its Finish joins them to the camera and view set up here.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Session;
using Vantor.Weapons;

namespace Vantor.Content.Player;

/// <summary>The character that is seen through its own eyes.</summary>
internal static class FirstPerson
{
    public static readonly Asset<SceneObject> Template = new(() => Engine.Template.Make("First person", Build));

    private static void Build(SceneObject item)
    {
        var character = new CharacterBuilder(item);
        var eye = character.Neck.Child("Eye");
        eye.Tag = Tags.MainCamera;
        var world = eye.Add<Camera>(c => c.LayerMask = ~Layers.Mask(GameLayers.Player));
        var hands = AddHands(eye);

        var sway = hands.Object.Child("Sway");
        character.Sways(sway);
        var hand = sway.Child("Hand");
        // Steps adds the feet and their sounds on each call, so it is called once and its stride
        // handed on.
        hand.Add<CarryingHand>(h => (h._movement, h._stride) = (character.Movement, character.Steps()));

        character.Finish<CameraController, FirstPersonPlayerView>(world, hand,
            static camera =>
            {
                // At distance zero the camera stays in the eye, aiming or not, and has nothing to
                // collide with on the way.
                camera._defaultDistance = camera._normalAdsDistance = camera._spriteAdsDistance = 0;
                camera._enableCollision = false;
            },
            view =>
            {
                view._weaponCamera = hands;
                view._adsTarget = Ahead("Shoulder sight", 0.24f);
                view._pistolAdsTarget = Ahead("Pistol sight", 0.38f);
                // Finish adds the GunSelection to the body before it runs this callback, so the
                // lookup finds it.
                hands.Object.Add<SeeThroughWeapon>(cover =>
                {
                    (cover._view, cover._inventory) = (view, character.Body.Get<GunSelection>()!);
                    (cover._bare, cover._withSight) = (Sampling.BareWeapon, Sampling.Weapon);
                });
            });

        // Makes a point straight ahead of the hands' camera; being its child, the point turns with
        // the view.
        Transform Ahead(string name, float distance)
        {
            var point = hands.Object.Child(name).Transform;
            point.LocalPosition = new Vector3(0, 0, distance);
            return point;
        }
    }

    /// <summary>A second camera sees only what the player holds and draws it over the world.</summary>
    private static Camera AddHands(SceneObject eye)
    {
        var hands = eye.Child("Hands");
        hands.Layer = GameLayers.Player;
        return HeldThings.AddCamera(hands, GameLayers.Player);
    }
}
