/*
 * Keeps every place filled in an endless round: Place copies the template and listens for its
 * death, which starts Return, which waits and calls Place again.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Targets;

namespace Vantor.Gallery;

/// <summary>Puts a new target in the place of each that was shot, a moment later.</summary>
sealed class TargetReturn : Component
{
    const float Pause = 0.6f;

    [Authored] internal SceneObject _target = null!;
    [Authored] internal Vector3[] _places = [];
    [Authored] internal float _size = 0.8f;

    protected override void OnStarted()
    {
        foreach (var place in _places) Place(place);
    }

    void Place(Vector3 place)
    {
        var target = _target.Copy(place, Quaternion.Identity).Get<Target>()!;
        target.Init(_size);
        // The wait runs on this component, not on the dying target, and so does not end with it.
        target.OnDeath.Add(() => StartStep(Return(place)));
    }

    IEnumerator<Wait> Return(Vector3 place)
    {
        yield return Wait.Seconds(Pause);
        Place(place);
    }
}
