/*
 * Puts eight chimes in a circle round the eye, with a line of text in English and one in Arabic
 * above. Build makes the chimes as children of one ChimeRound and collects their audio sources in
 * its list; from then on ChimeRound.OnUpdate alone plays and scales them, going by the list's
 * order.
 */
using System.Numerics;
using Vantor.Content;
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Localization;

namespace Vantor.Gallery;

/// <summary>A ring of chimes round the listener, struck one after the other, and what they say in two scripts.</summary>
internal sealed class SoundsLevel : Level
{
    private const int Chimes = 8;
    private const float Radius = 7;

    private static readonly Asset<Material> _material = new(() => new Material(ShadingModel.Target, Palette.Go) { Name = "Chime" });

    public override string Name => "Gallery sounds";

    protected override void Build(SceneBuilder scene)
    {
        EveningField.Add(scene);
        scene.Add<ChimeRound>("Chimes", round =>
        {
            for (var i = 0; i < Chimes; i++) round._chimes.Add(AddChime(round.Object, i));
        });
        GalleryEye.Add(scene, EveningField.OnGround(0, 0) + new Vector3(0, 1.65f, 0), Vector3.UnitZ);

        var words = scene.Canvas("Words");
        words.Label("Close your eyes and turn to where it sounds", Styles.Large).Top(48);
        words.Label(ArabicShaping.Shape("أغمض عينيك واستدر نحو الصوت"), Styles.Large).Top(80).IsRightToLeft = true;
    }

    private static AudioSource AddChime(SceneObject round, int number)
    {
        // Sine goes to X and cosine to Z, so chime 0 is straight ahead of the eye at (0, 7) and
        // chime 2, a quarter turn on, is at (7, 0).
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / Chimes);
        var chime = round.Child($"Chime {number + 1}");
        chime.Transform.Position = EveningField.OnGround(sin * Radius, cos * Radius) + new Vector3(0, 1.65f, 0);
        chime.Add<BallRenderer>(ball => ball.Material = _material);
        chime.Add<Glow>(glow => glow.Material = _material);
        return chime.Add<AudioSource>(source =>
        {
            source.Clip = Sounds.Gold;
            source.SpatialBlend = 1;
            source.MinDistance = Radius;
            // Up one whole tone at a time.
            source.Pitch = MathF.Pow(2, number / 6f);
        });
    }
}

/// <summary>Strikes its chimes in turn; the one that sounds swells.</summary>
internal sealed class ChimeRound : Component
{
    private const float Seconds = 0.6f, Rest = 0.35f, Swollen = 0.6f;

    [Authored] internal List<AudioSource> _chimes = [];

    private int _struck = -1;
    /// <summary>
    /// Starting at a full turn, with -1 as the last struck, makes the very first update strike
    /// chime 0.
    /// </summary>
    private float _age = Seconds;

    protected override void OnUpdate()
    {
        _age += Time.Delta;
        if (_age >= Seconds)
        {
            // Subtracting keeps the overshoot, so the beat doesn't drift: 0.61 becomes 0.01, not
            // 0. A frame longer than 0.6 still strikes one chime, and the rest are caught up on in
            // later frames.
            _age -= Seconds;
            // The list must not be empty here, or the remainder divides by zero.
            _struck = (_struck + 1) % _chimes.Count;
            _chimes[_struck].Play();
        }
        // The struck chime shrinks from 0.6 back to 0.35 over its turn, so halfway through it is
        // 0.475; the others are held at 0.35.
        for (var i = 0; i < _chimes.Count; i++)
            _chimes[i].Transform.LocalScale = new(i == _struck ? Maths.Lerp(Swollen, Rest, _age / Seconds) : Rest);
    }
}
