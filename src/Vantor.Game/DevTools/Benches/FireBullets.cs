namespace Vantor.DevTools;

/// <summary>Fires every two seconds, at the speed that <see cref="ProjectileBallistics"/> reckons with.</summary>
public sealed class FireBullets : Component
{
    [Authored] public SceneObject bulletObj = null!;
    [Authored] public Transform? bulletParent;

    protected override void OnStarted() => StartStep(Fire());

    private IEnumerator<Wait> Fire()
    {
        while (true)
        {
            Trajectory.Launch(bulletObj, Transform, ProjectileBallistics.bulletSpeed, bulletParent);
            yield return Wait.Seconds(2);
        }
    }
}
