namespace Vantor.Foundation;

public static class HelperCoroutines
{
    public enum AnimationType
    {
        Linear = 0,
        PingPong = 1,
    }

    /// <summary>
    /// Drives an animator's parameter over time: from the start of the range to its end, or there and back.
    /// Start the step on a component.
    /// </summary>
    public static IEnumerator<Wait> AnimateNormalizedAnimationParameter(Animator animator, string parameterName, float time, Action? finished,
        AnimationType animationType = AnimationType.Linear, (float Start, float End)? range = null)
    {
        if (!Enum.IsDefined(animationType))
            throw new ArgumentOutOfRangeException(nameof(animationType), animationType, null);

        var (start, end) = range ?? (0, 1);
        for (var timer = 0f; timer < time; timer += Time.Delta)
        {
            var share = timer / time;
            if (animationType == AnimationType.PingPong)
                share = share <= 0.5f ? 2 * share : 2 * (1 - share);
            animator.SetFloat(parameterName, Maths.Lerp(start, end, share));
            yield return Wait.Frame;
        }

        // Without any time nothing has moved, and the parameter rests.
        var last = animationType == AnimationType.Linear ? end : start;
        animator.SetFloat(parameterName, time > 0 ? last : 0);
        finished?.Invoke();
    }
}
