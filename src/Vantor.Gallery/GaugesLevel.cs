/*
 * Brings the parts round the crosshair onto one screen and keeps them moving without a player's
 * doing. Build sets up a playable range, then the gauges, a row of picture crosshairs and four
 * balls with score popups. The demonstration component gets the gauges and popups, drives the
 * gauges from its own clock and fires the popups once a second.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Player;
using Vantor.Content.Targets;
using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Targets;
using Vantor.Weapons;
using static Vantor.Menus.UIMenuPanelCrosshair;

namespace Vantor.Gallery;

/// <summary>What can stand round the crosshair: the gauges of a charging weapon, score popups, and the crosshairs that are pictures.</summary>
internal sealed class GaugesLevel : Level
{
    public override string Name => "Gallery gauges";

    protected override void Build(SceneBuilder scene)
    {
        scene.Add<SingletonParameters>("Request", request => request._parameters.weapons = [WeaponRecords.Rifle()]);
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Mixer");
        RangeHall.Add(scene);
        scene.AddPlayer(feet: default, direction: Vector3.UnitZ);
        scene.AddAimHud();

        var hud = scene.Canvas("Gauges");
        var gauges = hud.ChargeGauges();
        var pictures = hud.Row(gap: 4).Top(24);
        // Draws each shape in sizes 0, 1 and 2, next to each other.
        foreach (var shape in Enum.GetValues<SpriteShapeType>())
            for (var size = 0; size < 3; size++) pictures.Image(PictureCrosshairs.Draw(shape, size), PictureCrosshairs.Size);
        hud.Child("Preview").Top(88).Size(64, 64).PictureCrosshairPreview();

        // The order of the balls matters: the demonstration gives each index its own kind of
        // popup.
        scene.Add<Demonstration>("Demonstration", show => (show._gauges, show._popups) =
            (gauges, [AddBall(scene, new(-3, 1.7f, 6)), AddBall(scene, new(-4.5f, 1.7f, 16)), AddBall(scene, new(3, 1.7f, 10)), AddBall(scene, new(5, 1.7f, 11))]));
    }

    private static ScoreDisplay AddBall(SceneBuilder scene, Vector3 place)
    {
        var ball = scene.Add("Ball");
        ball.Transform.Position = place;
        ball.AddBall();
        return ball.AddScorePopup();
    }

    /// <summary>Charges, overloads and begins again, with a popup of each kind every second.</summary>
    private sealed class Demonstration : Component
    {
        /// <summary>
        /// Seconds in one charging cycle, and how far above its ball a popup appears.
        /// </summary>
        private const float Round = 4, Above = 0.5f;

        [Authored] internal ChargeIndicator _gauges = null!;
        [Authored] internal ScoreDisplay[] _popups = [];
        private float _time;

        protected override void OnUpdate()
        {
            // Charging is switched on here and again if something turns it off; the crosshair
            // manager is then initialised anew to take it up.
            if (!_gauges.CanCharge)
            {
                _gauges.CanCharge = true;
                Scenes.Find<CrosshairManager>()!.DeprecatedInitialize();
            }
            // The whole second before the clock moves on, compared below to notice when a new one
            // begins.
            var second = (int)_time;
            _time += Time.Delta;
            // Goes from 0 to 1 in four seconds. At 1 s the heat is 0.25, the overcharge -0.75 and
            // the charge 0.5; at 2 s they are 0.5, 0 and 1. The overcharge thus rises above zero
            // just as the charge is full.
            var share = _time % Round / Round;
            (_gauges.HeatProcent, _gauges.OverChargeProcent, _gauges.ChargeProcent) = (share, share * 3 - 1.5f, share * 2);
            // Lets popups through in one frame per second, the first at 1 s. A frame that skips
            // several seconds still gives one set.
            if ((int)_time == second) return;
            _popups[0].SpawnScore(940, DamageInfo.DamageHitType.NORMAL, HeightOffset: Above);
            _popups[1].SpawnScore(1880, DamageInfo.DamageHitType.HEADSHOT, HeightOffset: Above);
            _popups[2].SpawnScore(1250, DamageInfo.DamageHitType.NORMAL, bonusMultiplier: 0.25f, Above, bonusName: "Speed");
            // This one shows a bonus without a score, and its 0.7 s end before the next is due.
            _popups[3].SpawnBonus(0.8f, Above, hasParent: true, lifeTime: 0.7f);
        }
    }
}
