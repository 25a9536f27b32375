namespace Vantor.Engine;

/// <summary>Moves all animators of a run on by the frame, and lets arms sink whose aiming was switched off.</summary>
public sealed class Animation : Module
{
    private readonly List<Animator> _animators = [];
    private readonly List<Animator> _turn = [];

    internal List<ArmAiming> SinkingArms { get; } = [];

    internal void Add(Animator animator) => _animators.Add(animator);

    internal void Remove(Animator animator) => _animators.Remove(animator);

    protected override void OnLayout() => SinkingArms.RemoveAll(static arms => !arms.Sink());

    protected override void OnAnimate()
    {
        // A clip's events may switch objects on and off, and their animators with them.
        _turn.Clear();
        _turn.AddRange(_animators);
        foreach (var animator in _turn)
        {
            if (!animator.IsActiveAndEnabled) continue;
            try
            {
                animator.Advance(Time.Delta, Time.UnscaledDelta);
            }
            catch (Exception error)
            {
                Log.Error(animator.ToString(), error);
            }
        }
    }
}
