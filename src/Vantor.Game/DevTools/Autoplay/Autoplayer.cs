using Vantor.Player;
using Vantor.Session;

namespace Vantor.DevTools;

/// <summary>
/// The scripted player: waits for a level and plays it to its end, an assessment through all its levels. The level's
/// <see cref="Guide"/> says what there is to do; the game hears of it through mouse and keys alone.
/// </summary>
public sealed class Autoplayer(Hand hand) : IAutoplayer
{
    /// <summary>Metres from a place at which the feet stop.</summary>
    private const float Arrived = 0.3f;

    /// <summary>A key is held for a direction up to 67.5° from its own, which gives eight equal sectors.</summary>
    private const float Sector = 0.383f;

    private readonly RandomGenerator _random = new(Run.Current.Random.Seed ^ 0x5EED_4A2D);
    private readonly Cues _cues = new();
    private readonly Keys _keys = new();
    private readonly History<BodyCue> _body = new(hand.Reaction + 0.1f);
    private Guide? _guide;
    private Eyes _eyes = null!;
    private Wrist _wrist = null!;
    private bool _isAssessment;

    public bool HasBegun { get; private set; }

    /// <summary>The session that is played, or was played last.</summary>
    public GameController? Session { get; private set; }

    public bool Play()
    {
        if (!(Session.IsAlive() && _guide.IsAlive() && !_guide.IsOver) && !FindSession())
        {
            Release();
            if (_isAssessment) return Scenes.Find<IAssessmentRun>() is null;
            // A battle whose time runs out leaves its level with the session unfinished.
            return Session.IsAlive() || Session is { Status: GameController.GameStatus.ENDED } || HasBegun && Scenes.Find<GameController>() is null;
        }
        if (Time.Delta == 0 || !Pointer.IsCaptured || Camera.Main is not { } camera)
        {
            Release();
            return false;
        }

        var (now, frame, player) = (Time.Now, Time.Delta, Session!.Player!);
        _cues.Clear();
        _guide!.Advise(_cues); // nothing has moved in this frame yet: all stands where the screen shows it
        _eyes.See(_cues, camera.Transform, now - frame);
        _body.Add(now - frame, _cues.Body);

        var (turn, fires) = _wrist.Move(_eyes, camera.Transform, now, frame, player.GunSelection.ActiveWeapon is { IsReady: true });
        if (turn != Vector2.Zero) Run.Current.Input.MoveMouse(turn / player.View.CameraController.DegreesPerCount);
        var body = _body.Around(now + frame / 2 - hand.Reaction).Before;
        _keys.Hold(body.Keys | WalkingKeys(body, player.Transform) | (fires ? Keys.Bit(KeyAction.primaryfire) : 0));
        return false;
    }

    public void Release() => _keys.Hold(0);

    /// <summary>Takes up a session that is ready and not over, if there is one.</summary>
    private bool FindSession()
    {
        if (Scenes.Find<GameController>() is not { Player: not null } session || session == Session) return false;
        var guide = Scenes.Find<Guide>() ?? session.Object.Add<Guide>();
        if (guide.IsOver) return false;
        (Session, _guide, HasBegun) = (session, guide, true);
        (_eyes, _wrist) = (new Eyes(hand.Reaction), new Wrist(hand, _random));
        _isAssessment = Scenes.Find<IAssessmentRun>() is not null;
        _body.Clear();
        _body.Add(Time.Now - Time.Delta - hand.Reaction, default);
        return true;
    }

    private static uint WalkingKeys(BodyCue body, Transform player)
    {
        var way = (body.Place is { } place ? place - player.Position : body.Direction).Flattened();
        if (body.Place is not null && way.Length() < Arrived) return 0;
        way = Maths.Normalize(way);
        return Along(player.Right, KeyAction.right, KeyAction.left) | Along(player.Forward, KeyAction.forward, KeyAction.backward);

        uint Along(Vector3 axis, KeyAction with, KeyAction against) => Vector3.Dot(way, axis) switch
        {
            > Sector => Keys.Bit(with),
            < -Sector => Keys.Bit(against),
            _ => 0,
        };
    }
}
