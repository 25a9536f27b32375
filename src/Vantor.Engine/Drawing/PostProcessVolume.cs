namespace Vantor.Engine;

/// <summary>
/// Bloom and ambient occlusion of a scene. Neither has a pass of its own: bloom is the <see cref="Glow"/> round bright things,
/// occlusion what is baked into the meshes of models. The volume enabled last is in force; what it leaves out stays as it is.
/// </summary>
public sealed class PostProcessVolume : Component
{
    [field: Authored] public Effect? Bloom { get; set; }
    [field: Authored] public Effect? AmbientOcclusion { get; set; }

    /// <summary>How much of each there is to draw; 1 without a volume.</summary>
    internal static (float Bloom, float Occlusion) Strengths => EnabledComponents<PostProcessVolume>.All is [.., var volume]
        ? (volume.Bloom?.Strength ?? 1, volume.AmbientOcclusion?.Strength ?? 1)
        : (1, 1);

    protected override void OnEnabled() => EnabledComponents<PostProcessVolume>.All.Add(this);

    protected override void OnDisabled() => EnabledComponents<PostProcessVolume>.All.Remove(this);

    public sealed class Effect
    {
        public bool Enabled { get; set; } = true;
        public float Intensity { get; set; } = 1;

        internal float Strength => Enabled ? MathF.Max(0, Intensity) : 0;
    }
}
