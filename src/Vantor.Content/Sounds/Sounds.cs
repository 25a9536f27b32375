using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// Every sound of the game: dry, short and soft, for most are heard thousands of times. Sounds of one kind are equally
/// loud; those of the menus stay 12 dB below hits.
/// </summary>
public static class Sounds
{
    private const float Shot = -20, Hit = -21, Kill = -19, Menu = -33;

    // Menus. Moving over a control is silent.

    /// <summary>A wooden tick.</summary>
    public static readonly Asset<AudioClip> Click = new(() => new SoundSketch(0.04f)
        .Wood(1320, 0.007f).Noise(1500, 6000, 0.0015f, 0.25f)
        .Clip("Click", Menu));

    /// <summary>The same tick, a third lower.</summary>
    public static readonly Asset<AudioClip> Back = new(() => new SoundSketch(0.045f)
        .Wood(1048, 0.008f).Noise(1200, 5000, 0.0015f, 0.25f)
        .Clip("Back", Menu));

    /// <summary>Two rising notes.</summary>
    public static readonly Asset<AudioClip> Play = new(() => new SoundSketch(0.16f)
        .Wood(523, 0.03f).Wood(784, 0.035f, at: 0.055f)
        .Clip("Play", Menu + 2));

    /// <summary>Two low knocks.</summary>
    public static readonly Asset<AudioClip> Error = new(() => new SoundSketch(0.22f)
        .Wood(196, 0.022f).Wood(185, 0.026f, at: 0.095f).Noise(200, 900, 0.006f, 0.2f).Noise(200, 900, 0.006f, 0.2f, at: 0.095f)
        .Clip("Error", Menu + 2));

    /// <summary>Three glassy notes.</summary>
    public static readonly Asset<AudioClip> Gold = new(() => new SoundSketch(0.5f)
        .Glass(1047, 0.09f, 0.8f).Glass(1319, 0.09f, 0.8f, at: 0.07f).Glass(1568, 0.12f, at: 0.14f)
        .Clip("Gold", Menu + 2));

    // The countdown and the last seconds of a session.

    public static readonly Asset<AudioClip> Tick = new(() => new SoundSketch(0.09f)
        .Wood(660, 0.018f)
        .Clip("Tick", Menu + 5));

    /// <summary>An octave up: go.</summary>
    public static readonly Asset<AudioClip> LastTick = new(() => new SoundSketch(0.2f)
        .Wood(1320, 0.04f)
        .Clip("Last tick", Menu + 6));

    // On the pitch.

    /// <summary>A drum on every second for eight seconds, with lighter beats between the last three.</summary>
    public static readonly Asset<AudioClip> Drums = new(() => Enumerable.Range(0, 8)
        .Aggregate(new SoundSketch(8.2f), static (drums, second) => drums.Tone(130, 0.06f, at: second, to: 78, attack: 0.002f))
        .Tone(170, 0.03f, 0.4f, at: 5.75f, to: 110).Tone(170, 0.03f, 0.5f, at: 6.75f, to: 110)
        .Tone(170, 0.03f, 0.5f, at: 7.5f, to: 110).Tone(170, 0.03f, 0.6f, at: 7.75f, to: 110)
        .Clip("Drums", Menu + 2));

    /// <summary>Two tones so close that they trill.</summary>
    public static readonly Asset<AudioClip> Whistle = new(() => new SoundSketch(0.45f)
        .Tone(2090, 0.08f, attack: 0.015f).Tone(2128, 0.08f, 0.8f, attack: 0.015f).Noise(1800, 2600, 0.06f, 0.2f, attack: 0.01f)
        .Clip("Whistle", Menu + 5));

    /// <summary>A kick, far off.</summary>
    public static readonly Asset<AudioClip> BallComes = new(() => new SoundSketch(0.12f)
        .Tone(310, 0.02f, to: 170, attack: 0.002f).Noise(700, 2200, 0.008f, 0.3f)
        .Clip("Ball comes", Hit - 9));

    /// <summary>A rustle of the net over two low notes down.</summary>
    public static readonly Asset<AudioClip> GoalConceded = new(() => new SoundSketch(0.5f)
        .Noise(900, 4200, 0.05f, 0.35f, attack: 0.006f).Tone(196, 0.06f, attack: 0.004f).Tone(139, 0.07f, at: 0.11f, attack: 0.004f)
        .Clip("Goal conceded", Hit - 1));

    // Weapons.

    public static readonly Asset<AudioClip> Rifle = new(() => new SoundSketch(0.24f)
        .Tone(230, 0.024f, 0.75f, to: 70, slide: 0.016f)
        .Noise(350, 2400, 0.02f, 1.3f).Noise(1800, 7000, 0.007f, 1.2f).Noise(200, 1100, 0.05f, 0.3f, at: 0.004f, attack: 0.006f)
        .Press(1.4f).Soften(7500)
        .Clip("Rifle", Shot));

    public static readonly Asset<AudioClip> Pistol = new(() => new SoundSketch(0.18f)
        .Tone(340, 0.016f, 0.7f, to: 125, slide: 0.011f)
        .Noise(600, 3400, 0.013f, 1.2f).Noise(2200, 8000, 0.005f, 1.1f).Noise(300, 1500, 0.035f, 0.22f, at: 0.003f, attack: 0.005f)
        .Press(1.4f).Soften(8500)
        .Clip("Pistol", Shot));

    public static readonly Asset<AudioClip> Shotgun = new(() => new SoundSketch(0.42f)
        .Tone(160, 0.045f, 0.9f, to: 48, slide: 0.028f)
        .Noise(220, 1700, 0.038f, 1.5f).Noise(1500, 6000, 0.013f, 1.1f).Noise(120, 800, 0.1f, 0.4f, at: 0.008f, attack: 0.01f)
        .Press(1.7f).Soften(6000)
        .Clip("Shotgun", Shot + 1));

    /// <summary>The beam comes on.</summary>
    public static readonly Asset<AudioClip> BeamStart = new(() => new SoundSketch(0.14f)
        .Tone(1400, 0.03f, 0.5f, to: 330, slide: 0.02f).Tone(110, 0.05f, 0.6f).Noise(2000, 6000, 0.01f, 0.15f)
        .Clip("Beam start", Shot - 4));

    /// <summary>The beam burns; made to be looped.</summary>
    public static readonly Asset<AudioClip> Beam = new(() => new SoundSketch(1)
        .Hum(110, 0.5f).Hum(221, 0.4f, 7, 0.4f).Hum(330, 0.25f, 11, 0.6f).Hum(662, 0.12f, 13, 0.8f).Hum(1323, 0.05f, 17, 0.9f)
        .Loop("Beam", Shot - 6));

    /// <summary>What the beam burns crackles; made to be looped.</summary>
    public static readonly Asset<AudioClip> Burn = new(() =>
    {
        var burn = new SoundSketch(0.8f);
        for (var crack = 0; crack < 23; crack++)
            burn.Noise(900 + crack * 371 % 1400, 5200, 0.004f + crack % 3 * 0.003f, 0.4f + crack * 7 % 5 * 0.15f, at: 0.032f * crack);
        return burn.Soften(6000).Loop("Burn", Shot - 10);
    });

    /// <summary>The magazine goes out, comes in, and the slide closes.</summary>
    public static readonly Asset<AudioClip> Reload = new(() => new SoundSketch(0.62f)
        .Metal(620, 0.012f, 0.6f).Noise(900, 4000, 0.01f, 0.5f)
        .Metal(480, 0.016f, 0.9f, at: 0.3f).Noise(500, 3000, 0.012f, 0.7f, at: 0.3f).Tone(150, 0.02f, 0.7f, at: 0.3f)
        .Noise(1500, 5000, 0.02f, 0.25f, at: 0.46f, attack: 0.02f).Metal(900, 0.01f, 0.8f, at: 0.52f).Noise(1200, 5000, 0.008f, 0.6f, at: 0.52f)
        .Soften(7000)
        .Clip("Reload", Shot - 8));

    public static readonly Asset<AudioClip> DryFire = new(() => new SoundSketch(0.05f)
        .Metal(1500, 0.005f).Noise(1500, 6000, 0.003f, 0.5f)
        .Clip("Dry fire", Shot - 8));

    /// <summary>An empty shell hits the floor twice.</summary>
    public static readonly Asset<AudioClip> Shell = new(() => new SoundSketch(0.26f)
        .Metal(3100, 0.02f).Metal(3350, 0.016f, 0.5f, at: 0.085f).Metal(3240, 0.012f, 0.25f, at: 0.135f)
        .Soften(9000)
        .Clip("Shell", Shot - 16));

    // What the player hits, misses and brings down.

    public static readonly Asset<AudioClip> HitTarget = new(() => new SoundSketch(0.08f)
        .Wood(988, 0.014f).Tone(494, 0.012f, 0.5f).Noise(1500, 6000, 0.002f, 0.4f)
        .Clip("Hit", Hit));

    public static readonly Asset<AudioClip> CriticalHit = new(() => new SoundSketch(0.14f)
        .Wood(1480, 0.018f).Glass(2217, 0.025f, 0.45f, at: 0.004f).Tone(740, 0.012f, 0.4f).Noise(2500, 8000, 0.002f, 0.4f)
        .Clip("Critical hit", Hit + 1));

    /// <summary>A soft thud with a fifth that rises out of it.</summary>
    public static readonly Asset<AudioClip> KillTarget = new(() => new SoundSketch(0.26f)
        .Tone(180, 0.03f, 0.9f, to: 80, slide: 0.02f).Noise(400, 2500, 0.008f, 0.35f)
        .Wood(784, 0.03f, 0.8f).Wood(1175, 0.045f, 0.9f, at: 0.045f)
        .Clip("Kill", Kill));

    /// <summary>A shot that a shield swallows.</summary>
    public static readonly Asset<AudioClip> Shield = new(() => new SoundSketch(0.2f)
        .Metal(392, 0.05f).Tone(196, 0.03f, 0.4f).Noise(800, 3000, 0.004f, 0.3f)
        .Soften(3500)
        .Clip("Shield", Hit - 3));

    /// <summary>A shot that ends in a wall.</summary>
    public static readonly Asset<AudioClip> Miss = new(() => new SoundSketch(0.1f)
        .Noise(180, 1100, 0.014f).Tone(140, 0.015f, 0.5f, to: 90)
        .Clip("Miss", Hit - 9));

    /// <summary>A soft pop that rises, far below a hit.</summary>
    public static readonly Asset<AudioClip> TargetAppears = new(() => new SoundSketch(0.08f)
        .Tone(330, 0.016f, to: 520, slide: 0.025f, attack: 0.004f)
        .Clip("Target appears", Hit - 9));

    /// <summary>A target's time is up: two notes down.</summary>
    public static readonly Asset<AudioClip> TargetTimesOut = new(() => new SoundSketch(0.22f)
        .Tone(392, 0.035f, attack: 0.003f).Tone(294, 0.045f, at: 0.07f, attack: 0.003f)
        .Clip("Target times out", Hit - 7));

    /// <summary>The crosshair has come onto what it follows. Heard many times a minute, so barely there.</summary>
    public static readonly Asset<AudioClip> CrosshairArrives = new(() => new SoundSketch(0.1f)
        .Tone(784, 0.022f, attack: 0.003f)
        .Clip("Crosshair arrives", Hit - 7));

    /// <summary>A fifth lower: it has slipped off.</summary>
    public static readonly Asset<AudioClip> CrosshairLeaves = new(() => new SoundSketch(0.1f)
        .Tone(523, 0.018f, attack: 0.003f)
        .Clip("Crosshair leaves", Hit - 10));

    /// <summary>A breath of air over a low note that rises. It is heard from where the person stands.</summary>
    public static readonly Asset<AudioClip> PersonAppears = new(() => new SoundSketch(0.24f)
        .Tone(196, 0.04f, to: 294, slide: 0.08f, attack: 0.012f).Noise(700, 2400, 0.03f, 0.3f, attack: 0.02f)
        .Clip("Person appears", Hit));

    // Zombies.

    /// <summary>A long, hoarse moan and a pause; made to be looped.</summary>
    public static readonly Asset<AudioClip> ZombieGroan = new(() => Throat(new SoundSketch(2.8f), from: 128, to: 92, decay: 0.3f, attack: 0.35f)
        .Clip("Zombie's groan", Hit - 9));

    /// <summary>A last grunt, and the body on the ground.</summary>
    public static readonly Asset<AudioClip> ZombieDies = new(() => Throat(new SoundSketch(0.7f), from: 190, to: 70, decay: 0.09f, attack: 0.008f)
        .Wood(784, 0.03f, 0.7f).Tone(110, 0.04f, 0.6f, at: 0.45f, to: 55).Noise(120, 700, 0.03f, 0.3f, at: 0.45f)
        .Clip("Zombie dies", Kill));

    /// <summary>The overtones of a voice that sinks, each beating against a neighbour, and its breath.</summary>
    private static SoundSketch Throat(SoundSketch sound, float from, float to, float decay, float attack)
    {
        for (var overtone = 1; overtone <= 6; overtone++)
            foreach (var rasp in (ReadOnlySpan<float>)[0, 19])
                sound.Tone(from * overtone + rasp, decay, (overtone == 4 ? 0.5f : 0.7f / overtone) * (rasp > 0 ? 0.5f : 1),
                    to: to * overtone + rasp, slide: decay * 2, attack: attack);
        return sound.Noise(400, 1400, decay, 0.25f, attack: attack).Press(1.5f).Soften(2200);
    }

    // The player.

    /// <summary>A dull blow: the player is hit.</summary>
    public static readonly Asset<AudioClip> Hurt = new(() => new SoundSketch(0.22f)
        .Tone(150, 0.05f, to: 60, slide: 0.03f).Noise(150, 900, 0.025f, 0.7f)
        .Press(1.6f)
        .Clip("Hurt", Hit));

    /// <summary>A round is under way: a fourth upwards.</summary>
    public static readonly Asset<AudioClip> Go = new(() => new SoundSketch(0.26f)
        .Glass(659, 0.03f).Glass(880, 0.045f, at: 0.06f)
        .Clip("Go", Hit - 2));

    /// <summary>The ground is gone: wind, and a note that sinks.</summary>
    public static readonly Asset<AudioClip> Fall = new(() => new SoundSketch(0.8f)
        .Noise(200, 1600, 0.13f, attack: 0.08f).Tone(330, 0.13f, 0.6f, to: 80, slide: 0.25f, attack: 0.02f)
        .Clip("Fall", Hit - 3));

    /// <summary>Left, right, and two more, so that a walk does not sound like a machine.</summary>
    public static readonly IReadOnlyList<Asset<AudioClip>> Footsteps = [Footstep(1, 96), Footstep(2, 90), Footstep(3, 101), Footstep(4, 93)];

    private static Asset<AudioClip> Footstep(int number, float height) => new(() => new SoundSketch(0.13f)
        .Tone(height, 0.018f, 0.8f, to: height * 0.6f).Noise(height * 3, height * 12, 0.014f, 1, attack: 0.002f)
        .Noise(1200, 3200, 0.012f, 0.12f, at: 0.018f + number * 0.003f, attack: 0.004f)
        .Clip($"Footstep {number}", Hit - 12));
}
