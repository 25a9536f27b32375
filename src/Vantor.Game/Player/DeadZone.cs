/*
 * Casts a ray straight down from the main camera every frame and shows the warning while that ray
 * misses the invisible floor. OnStarted has to find the three scene objects before OnUpdate can
 * use them. Being back on the floor hides the warning and refills the countdown.
 */
using System.Globalization;

namespace Vantor.Player;

/// <summary>Warns players who have left the floor of the training ground, and counts down until they are back.</summary>
public sealed class DeadZone : Component
{
    private const float Depth = 100;

    /// <summary>
    /// Seconds left. The 10 serves only until the first frame over the floor; later absences start
    /// from 5.
    /// </summary>
    public float AliveTime = 10;
    private SceneObject _outOfBounds = null!;
    private Label _outOfBoundsCounter = null!, _outOfBoundsInfo = null!;
    private Camera? _camera;
    private int _shownSeconds = int.MinValue;

    protected override void OnStarted()
    {
        _outOfBounds = Find("OutOfBounds");
        _outOfBoundsCounter = Find("OutOfBounds_counter").Get<Label>()!;
        _outOfBoundsInfo = Find("OutOfBounds_info").Get<Label>()!;
    }

    protected override void OnUpdate()
    {
        if (!_camera.IsAlive()) _camera = Camera.Main;
        if (!_camera.IsAlive()) return;
        var isOnFloor = Physics.Raycast(_camera.Transform.Position, -Vector3.UnitY, out _, Depth, Layers.Mask(GameLayers.InvisibleFloor));
        _outOfBounds.SetActive(!isOnFloor);
        if (isOnFloor)
        {
            AliveTime = 5;
            return;
        }
        // Shifts the sine from -1..1 to 0..1; at 8 radians a second one pulse takes about 0.79
        // seconds.
        var blink = (float)(Math.Sin(Time.Now * 8) + 1) / 2;
        _outOfBoundsInfo.Color = _outOfBoundsInfo.Color.WithAlpha(blink);
        AliveTime -= Time.Delta;
        ShowSeconds((int)MathF.Round(AliveTime));
    }

    private static SceneObject Find(string name) => Scenes.FindByName(name)
        ?? throw new InvalidOperationException($"The warning of leaving the floor needs an object \"{name}\".");

    private void ShowSeconds(int seconds)
    {
        // Rewrites the text only when the rounded number changes; int.MinValue at the start lets
        // the first count through.
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _outOfBoundsCounter.Text = seconds.ToString(CultureInfo.InvariantCulture);
    }
}
