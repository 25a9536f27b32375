/*
 * Builds an on-screen canvas with two alternative arrangements of touch controls and gives both to
 * one MobileController. Each arrangement is a group that fills the area; small helpers place a
 * zone in it and pass it to Control, which adds the config and appends it to the layout's list.
 * That list is searched in order, so the calls run from small buttons to large areas. Positions
 * are in units of the full-size screen, and Stand turns them into a corner and an offset.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>The two layouts of touch controls, for a screen of 1920 by 1080. They keep clear of the HUD's plates.</summary>
internal static class TouchControls
{
    private static readonly Vector2 _screen = new(1920, 1080);

    public static void Add(SceneObject parent)
    {
        // Made first, because the controller needs the editor when it is set up.
        var editor = TouchLayoutPage.Add(parent);
        parent.Child("Touch controls", controls => Build(controls, editor));
    }

    private static void Build(SceneObject controls, MobileControllerCustomize editor)
    {
        var canvas = controls.Add<Canvas>(c => c.Order = 5);
        var area = canvas.Child("Area");
        // A unit is a pixel of the full-size screen.
        var scale = Canvas.DesignSize.X / _screen.X;
        (area.AnchorMin, area.AnchorMax) = (new(0.5f - 0.5f / scale), new(0.5f + 0.5f / scale));
        // The anchors enlarge the area by 1 / scale and this shrinks it again, so it still covers
        // the canvas. At a scale of 0.5 they run from -0.5 to 1.5, twice the canvas, then halved.
        area.Transform.LocalScale = new Vector3(scale, scale, 1);
        controls.Add<MobileController>(controller =>
        {
            controller._canvas = canvas;
            controller._editController = editor;
            controller._inputFrame = controller._inputDisabledFrame = TouchSprites.Frame;
            controller._inputButton = TouchSprites.Stick;
            controller._mobileControllerConfigs = [AddSplitScreen(area), AddTapToShoot(area)];
        });
    }

    private static MobileControllerConfig AddSplitScreen(LayoutRect area) => area.Layout<MobileSplitScreenControllerConfig>("Split screen", layout =>
    {
        layout.AddButtons();
        layout.Button(KeyAction.primaryfire, 225, new(1610, 395), TouchSprites.Fire, turnsView: true);
        layout.Button(KeyAction.primaryfire2, 150, new(170, 690), TouchSprites.Fire, turnsView: true);
        // Walking takes the half of the screen with x below 0.5 and looking the other; the buttons
        // were added earlier and so win where they overlap.
        layout.Joystick(new(300, 320)).Zone.Anchor(new(0, 0), new(0.5f, 1));
        layout.LookArea().Anchor(new(0.5f, 0), new(1, 1));
    });

    /// <summary>
    /// The large fire button spans x from 1450 to 1750, between Reload, which ends at 1440, and
    /// Jump, which begins at 1755. Enlarging it makes them overlap.
    /// </summary>
    private static MobileControllerConfig AddTapToShoot(LayoutRect area) => area.Layout<MobileTapToShootControllerConfig>("Tap to shoot", layout =>
    {
        layout.AddButtons();
        layout.Button(KeyAction.primaryfire2, 150, new(170, 690), TouchSprites.Fire, turnsView: true);
        var walk = layout.Joystick(new(300, 320));
        // Replaces the separate resting point that Joystick made: here the zone is a fixed square
        // and the stick rests in it.
        walk._initPosition = walk.Zone;
        walk.Zone.Stand(new(300, 320), 300);
        // Under the thumb: a tap shoots, a slide aims.
        layout.Button(KeyAction.primaryfire, 300, new(1600, 432), TouchSprites.Fire, turnsView: true);
        // Covers the whole screen, so it has to come last; earlier in the list it would be offered
        // touches meant for the buttons.
        layout.LookArea().Anchor(Vector2.Zero, Vector2.One);
    });

    /// <summary>What both layouts share. The first in the list is the first to be offered a touch.</summary>
    private static void AddButtons(this MobileControllerConfig layout)
    {
        // These lie over the editor's own buttons, so that no control below them is dragged along.
        layout.Button(KeyAction.debug5, 0, new(960, 60), null).Zone.ExtraSize = new(760, 120);
        // Centred at -200 with a size of 72, these three end at -164, outside the screen, where no
        // finger reaches them.
        layout.Button(KeyAction.debug6, 72, new(-200, -200), null);
        layout.Button(KeyAction.debug7, 72, new(-200, -200), null);
        layout.Button(KeyAction.debug8, 72, new(-200, -200), null);
        layout.Button(KeyAction.options, 100, new(1810, 890), TouchSprites.Pause);
        layout.Button(KeyAction.nextweapon, 100, new(1690, 890), TouchSprites.NextWeapon);
        layout.Button(KeyAction.reload, 100, new(1390, 395), TouchSprites.Reload);
        layout.Button(KeyAction.jump, 150, new(1830, 370), TouchSprites.Jump);
        layout.Button(KeyAction.crouch, 150, new(1450, 140), TouchSprites.Crouch);
        layout.Button(KeyAction.sprint, 100, new(520, 500), TouchSprites.Sprint);
        // Turns the view as well, so the thumb that holds it can go on aiming.
        layout.Button(KeyAction.aim, 150, new(1830, 560), TouchSprites.Aim, turnsView: true);
    }

    private static T Layout<T>(this LayoutRect area, string name, Action<T> build) where T : MobileControllerConfig, new()
    {
        var group = area.Child(name).Fill();
        return group.Object.Add<T>(layout =>
        {
            // Set before build runs, since the helpers hang their zones on this group.
            layout._HandednessGroup = group;
            build(layout);
        });
    }

    /// <summary>
    /// The zone doubles as the resting place, so the button stays where it is drawn. With turnsView
    /// the control reports movement instead of a plain press.
    /// </summary>
    private static MobileInputConfig Button(this MobileControllerConfig layout, KeyAction action, float size, Vector2 centre, Sprite? icon, bool turnsView = false)
    {
        var zone = layout._HandednessGroup.Child(action.ToString());
        zone.Stand(centre, size);
        return layout.Control(action, zone, zone, size, size, icon, turnsView ? MobileInput.InputType.Delta : MobileInput.InputType.Button);
    }

    /// <summary>
    /// Leaves the zone unplaced: the caller must anchor it or stand it somewhere. The resting point
    /// is separate and has no size, as only its position counts.
    /// </summary>
    private static MobileInputConfig Joystick(this MobileControllerConfig layout, Vector2 rest)
    {
        var zone = layout._HandednessGroup.Child("move");
        var place = layout._HandednessGroup.Child("Rest of the joystick");
        place.Stand(rest, 0);
        var joystick = layout.Control(KeyAction.move, zone, place, 300, 150, TouchSprites.Stick, MobileInput.InputType.Joystick);
        joystick._anchored = MobileInput.InputAnchor.Floating;
        return joystick;
    }

    /// <summary>
    /// Has no icon and is not shown. It returns the zone, which the caller still has to anchor.
    /// </summary>
    private static LayoutRect LookArea(this MobileControllerConfig layout)
    {
        var zone = layout._HandednessGroup.Child("look");
        layout.Control(KeyAction.look, zone, zone, 300, 150, null, MobileInput.InputType.Delta)._showController = false;
        return zone;
    }

    private static MobileInputConfig Control(
        this MobileControllerConfig layout, KeyAction action, LayoutRect zone, LayoutRect rest, float size, float handleSize, Sprite? icon, MobileInput.InputType type)
    {
        var control = zone.Object.Add<MobileInputConfig>(config =>
        {
            (config._name, config._action, config._type) = (NameOf(action), action, type);
            (config._zone, config._initPosition) = (zone, rest);
            (config._inputFrameSize, config._inputHandleSize) = (size, handleSize);
            (config._inputFrameSprite, config._inputHandleSprite) = (TouchSprites.Frame, icon);
        });
        // Appending keeps the order of the calls, and with it the priority of touches.
        layout._mobileInputConfigs.Add(control);
        return control;
    }

    /// <summary>By these names a stored arrangement finds its controls. Players see those of <see cref="KeyBinding"/>.</summary>
    private static string NameOf(KeyAction action) => action switch
    {
        KeyAction.primaryfire => "Fire",
        KeyAction.primaryfire2 => "Second fire",
        KeyAction.aim => "Aim",
        KeyAction.reload => "Reload",
        KeyAction.options => "Pause",
        KeyAction.move => "Walk",
        KeyAction.sprint => "Sprint",
        KeyAction.crouch => "Crouch",
        KeyAction.jump => "Jump",
        _ => action.ToString(),
    };

    /// <summary>Ties a control to the nearest corner, so that it keeps its distance in wider windows.</summary>
    private static void Stand(this LayoutRect zone, Vector2 centre, float size)
    {
        // Pause at (1810, 890) gets corner (1, 1) and offset (-110, -190); the joystick at (300,
        // 320) gets corner (0, 0) and keeps its numbers. A centre exactly on the middle counts to
        // the side of 1.
        var corner = new Vector2(centre.X < _screen.X / 2 ? 0 : 1, centre.Y < _screen.Y / 2 ? 0 : 1);
        zone.Anchor(corner, corner);
        zone.Pivot = new(0.5f);
        zone.Offset = centre - corner * _screen;
        zone.ExtraSize = new(size);
    }

    /// <summary>
    /// Sets the anchors alone; offset and extra size keep their values.
    /// </summary>
    private static void Anchor(this LayoutRect zone, Vector2 from, Vector2 to) => (zone.AnchorMin, zone.AnchorMax) = (from, to);
}
