/*
 * Throws one ball at a time towards _goal in an endless step: it copies the ball at its own place,
 * checks every frame until that copy is gone, then waits 0.8 seconds before the next.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Targets;

namespace Vantor.Gallery;

/// <summary>Sends a ball to a point whenever the last one is gone.</summary>
internal sealed class GoalThrower : Component
{
    [Authored] internal GoalTarget _ball = null!;
    [Authored] internal Vector3 _goal;

    protected override void OnStarted() => StartStep(Throw());

    private IEnumerator<Wait> Throw()
    {
        while (true)
        {
            var ball = _ball.Copy(Transform.Position, Quaternion.Identity);
            ball.Transform.LocalScale = new(0.6f);
            ball.Init(_goal, minHeight: 0, maxHeight: 5);
            while (ball.IsAlive()) yield return Wait.Frame;
            yield return Wait.Seconds(0.8f);
        }
    }
}
