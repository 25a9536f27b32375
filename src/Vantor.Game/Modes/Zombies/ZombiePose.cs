namespace Vantor.Modes;

/// <summary>
/// Makes a walking figure a zombie: hunched, the head askew, the arms reaching out. The legs stay the gait's, and clips move the
/// four properties for rising, striking and falling. Angles are in radians, lengths those of a person of 1.8 m.
/// </summary>
[ExecutionOrder(10)] // after the gait
public sealed class ZombiePose : Component
{
    private const int Torso = 1, Head = 2, UpperArms = 3, Forearms = 5;
    private const float Height = 1.8f, Lying = 1.5f;

    /// <summary>When it lies and has sunk so far, nothing of it shows any more, even on a slope.</summary>
    private const float Gone = 0.45f;

    /// <summary>The living stand out from the dusk; the dead fade into it, so that nobody takes them for targets.</summary>
    private const float LivingLight = 1.7f, DeadLight = 0.15f;

    [Authored] internal Gait _gait = null!;
    [Authored] internal MeshRenderer[] _renderers = [];
    [Authored] internal GroundShadow _shadow = null!;
    [Authored] internal float _hunch = 0.3f, _shoulderWidth = 0.21f;

    private float _time, _groundHeight;

    /// <summary>How much of it is still in the ground, 0 to 1.</summary>
    public float Buried { get; set; }

    /// <summary>1 with the arms above the head, below 0 when they have come down.</summary>
    public float Swing { get; set; }

    /// <summary>Metres by which it has thrown itself forward.</summary>
    public float Lunge { get; set; }

    /// <summary>1 on its face, −1 on its back.</summary>
    public float Fall { get; set; }

    /// <summary>Takes up the pose of a moment of its sway.</summary>
    public void Apply(float time)
    {
        var (joints, body) = (_gait.Joints, _gait.Transform);
        var (fallen, size) = (MathF.Abs(Fall), body.LocalScale.Y);
        var sway = MathF.Sin(time * 2.6f) * (1 - fallen);
        var hunch = (_hunch - 0.3f * Swing) * (1 - fallen);

        body.LocalPosition = new Vector3(0, (0.12f * fallen - Height * Buried) * size, Lunge);
        body.LocalRotation = Turn(Lying * Fall, 0);
        joints[Torso].LocalRotation = Turn(hunch, 0.05f * sway);
        joints[Head].LocalRotation = Turn(-hunch, 0.22f - 0.05f * sway);
        for (var right = 0; right < 2; right++)
        {
            var side = right * 2 - 1;
            var reach = Maths.Lerp(1.15f + 0.16f * side + 0.1f * side * sway + hunch + 1.6f * Swing, Fall > 0 ? 2.9f : 0.1f, fallen);
            joints[UpperArms + right].LocalPosition = new Vector3(side * _shoulderWidth, 0.385f, 0);
            joints[UpperArms + right].LocalRotation = Turn(-reach, side * (0.3f + 0.5f * fallen));
            joints[Forearms + right].LocalRotation = Turn(-0.35f * (1 - fallen), side * -0.2f);
        }

        _shadow.Enabled = fallen == 0 && Buried == 0;
        foreach (var renderer in _renderers) renderer.BakedLight = new Vector3(Maths.Lerp(LivingLight, DeadLight, fallen));
    }

    protected override void OnEnabled() => _time = GameRandom.Range(0f, 10f); // no two sway in step

    protected override void OnLateUpdate()
    {
        _gait.Enabled = Fall == 0;
        if (Fall == 0) _groundHeight = Transform.Position.Y;
        _gait.Object.SetActive(_groundHeight - Transform.Position.Y < Gone * _gait.Transform.LocalScale.Y);
        Apply(_time += Time.Delta);
    }

    private static Quaternion Turn(float pitch, float roll) => Quaternion.CreateFromYawPitchRoll(0, pitch, roll);
}
