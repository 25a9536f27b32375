using Vantor.Player;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Modes;

/// <summary>The crosshair is kept on one wandering sphere; each millisecond on it is a point. Time runs from when the sphere is found.</summary>
public sealed class SphereTrackingGameController : ModeController
{
    [Authored] internal SceneObject DeadZoneHolder = null!;
    [Authored] internal SceneObject? _targetSphere; // none: the object "PF_TargetSphere"
    [Authored] internal LocalizedString? _findTheSphere;

    private TrackMouseOver _mouseTracker = null!;
    private DeadZone _deadZone = null!;
    private double _remainingSeconds;

    /// <summary>The frames that begin and end the session reach a little beyond its time; that earns nothing.</summary>
    private float SecondsTracked => MathF.Min(_mouseTracker.SecondsTracked, Level.trainingTime);

    /// <summary>The time on the sphere in percent of the whole session.</summary>
    private float Accuracy => SecondsTracked > 0 ? SecondsTracked / Level.trainingTime * 100 : 0;

    public override void EndGame(bool postScore)
    {
        Score = MathF.Round(SecondsTracked * 1000);
        base.EndGame(postScore);
    }

    protected override void OnCreated()
    {
        if (!_targetSphere.IsAlive()) _targetSphere = Scenes.FindByName("PF_TargetSphere");
        _mouseTracker = _targetSphere!.Get<TrackMouseOver>()!;
        _deadZone = DeadZoneHolder.Get<DeadZone>()!;
        StartAtFirstShot();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _remainingSeconds = Level.trainingTime;
        InitializeStats();
        // There is no countdown, and a shot does not set the sphere going.
        ShowCountdownText(_findTheSphere);
    }

    protected override void OnUpdate()
    {
        if (Status == GameStatus.ENDED) return;
        if (_remainingSeconds <= 0 || _deadZone.AliveTime <= 0)
        {
            StartStep(EndGameAfterSeconds(0));
            Enabled = _mouseTracker.Enabled = false;
            return;
        }
        if (!_mouseTracker.GetTargetMoving()) return;
        if (Status == GameStatus.NOT_STARTED) StartGame();
        HideCountdownText();

        _remainingSeconds -= Time.Delta;
        Score = SecondsTracked * 1000;
        StatsUI.Show(StatKeys.TimeRemaining, (float)Math.Max(0, _remainingSeconds));
        StatsUI.OrNone()?.UpdateStat(StatKeys.Accuracy, Accuracy, instantUpdate: true);
    }

    protected override void StartGame()
    {
        base.StartGame();
        EnableGameHUD();
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.Key(StatKeys.Accuracy).Value(Accuracy);
    }

    protected override void CompleteEndStats(MobileGameRunTimeScriptableObject.MobileUserStats stats) => stats.accuracy = Accuracy;

    private void InitializeStats()
    {
        StatsUI.AddTimeRemaining(MathF.Round(Level.trainingTime));
        StatsUI.AddScore();
        StatsUI.AddAccuracy();
    }
}
