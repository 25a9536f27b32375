/*
 * Makes the template of a character whose whole figure is visible, with the camera on a shoulder
 * object that turns with the neck. The held weapon belongs to the figure rather than to the
 * camera, so ArmAiming is given the joints and the hand. Finish then joins camera, view and body.
 */
using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Session;

namespace Vantor.Content.Player;

/// <summary>The character that is seen over its right shoulder.</summary>
internal static class ThirdPerson
{
    private static readonly Asset<Material> _own = new(() => new Material(ShadingModel.Body, Color.Parse("#46538F")) { Name = "Player" });

    public static readonly Asset<SceneObject> Template = new(() => Engine.Template.Make("Third person", Build));

    private static void Build(SceneObject item)
    {
        var character = new CharacterBuilder(item);
        // Called for the feet and sounds it adds; the returned stride is not needed here.
        character.Steps();
        var eye = character.Neck.Child("Shoulder").Child("Eye");
        eye.Tag = Tags.MainCamera;

        var figure = character.Body.Child("Figure");
        var gait = figure.AddPerson(_own);
        var hand = figure.Child("Held");
        var arms = gait.Object.Add<ArmAiming>(a => (a.Joints, a.Held) = (gait.Joints, hand.Transform));
        character.Finish<ThirdPersonCameraController, ThirdPersonPlayerView>(eye.Add<Camera>(), hand,
            static camera => camera._collisionMask = GameLayers.SolidMask,
            view =>
            {
                (view._gait, view._aimIk, view._hipsScaleTransform) = (gait, arms, figure.Transform);
                // The figure's renderer must sit on the same object as its gait, or this lookup
                // comes back empty.
                view._meshRenderer = gait.Get<MeshRenderer>()!;
                // Joints are indexed by PersonPart, so the order of that enum must match the
                // array.
                figure.Add<SeeThroughCharacter>(cover => (cover._view, cover._neck) = (view, gait.Joints[(int)PersonPart.Head]));
            });
    }
}
