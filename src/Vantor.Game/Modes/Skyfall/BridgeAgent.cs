using Vantor.Agents;
using Vantor.Damage;
using Vantor.Player;

namespace Vantor.Modes;

/// <summary>
/// The target on a <see cref="BridgeManager"/>. It times how long the player takes to answer each of its turns with a fresh press
/// of the right key, and is worth the more the sooner they do. These times add up over all its lives.
/// </summary>
public sealed class BridgeAgent : TrackingHumanoid
{
    private const float ReleasedBelow = 0.1f, BestMovementScore = 10_000;

    /// <summary>Seconds after a turn in which its wish may still waver, as it brakes.</summary>
    private const float BrakingTime = 0.4f;

    [Authored] internal float _maxModifier = 1, _minModifier;

    private BridgeManager _bridgeManager = null!;
    private PlayerController _player = null!;
    private int _horizontalDirection, _correctionModifierCount;
    private double _turnTime;

    /// <summary>It has set off after a pause.</summary>
    [field: Authored] public Signal OnInitMove { get; } = new();

    /// <summary>It takes no damage, and only the player's answers score.</summary>
    [field: Authored] public bool MovementOnlyScore { get; set; }

    /// <summary>An answer within so many seconds earns the whole bonus.</summary>
    [field: Authored] public float MinCorrectionTime { get; set; } = 0.25f;

    /// <summary>One that takes so many earns none.</summary>
    [field: Authored] public float MaxCorrectionTime { get; set; } = 1.5f;

    /// <summary>Since the sideways key that is held went down.</summary>
    public Timer KeyDownTimer { get; } = new();

    /// <summary>Since the last turn that has no answer yet.</summary>
    public Timer MoveCorrectionTimer { get; } = new();

    public bool KeyDown => _horizontalDirection != 0;
    public Key KeyCode { get; private set; }
    public bool MoveNeedCorrecting { get; private set; }

    /// <summary>An answer, or the lack of one, was counted in this frame.</summary>
    public bool MoveCorrected { get; private set; }

    public bool InitalSpawn { get; private set; } = true;
    public float LastCorrectionTime { get; private set; }

    /// <summary>From the last turn until the key went down. The correction ends when the feet follow, and never before the least time.</summary>
    public float LastAnswerTime { get; private set; }

    public float TotalCorrectionTime { get; private set; }

    /// <summary>The world axis along which it runs, or to which it has begun to turn; zero until it sets off.</summary>
    public Vector3 Heading { get; private set; }

    public float CurrentCorrectionTime => MathF.Round(LastCorrectionTime, 2);
    public float CurrentCorrectionBonus => CalculateBonus(CurrentCorrectionTime);
    public float GetCurrentBonus => 1 - CurrentCorrectionBonus;
    public float AvgCorrectionTime => _correctionModifierCount == 0 ? MaxCorrectionTime : MathF.Round(TotalCorrectionTime / _correctionModifierCount, 2);
    public float AvgCorrectionBonus => CalculateBonus(AvgCorrectionTime);

    public override bool Paused
    {
        set
        {
            base.Paused = value;
            MoveCorrectionTimer.Active = !value && MoveNeedCorrecting;
            Heading = Vector3.Zero;
            if (value) return;
            InitalSpawn = true;
            TargetMotionDetector.InitalDirection = Vector3.Zero;
        }
    }

    /// <summary>The share of the bonus that an answer after so many seconds forfeits.</summary>
    public float CalculateBonus(float seconds) => Utils.ScaleValueToRange(seconds, MinCorrectionTime, MaxCorrectionTime, _minModifier, _maxModifier);

    /// <summary>The last turn needs no answer after all.</summary>
    public void DropCorrection()
    {
        MoveNeedCorrecting = false;
        MoveCorrectionTimer.Pause();
        MoveCorrectionTimer.Reset();
    }

    public override void Reset()
    {
        base.Reset();
        DropCorrection();
    }

    public override void Damage(DamageInfo damage)
    {
        if (MovementOnlyScore) return;
        ScoreMultiplier = 2 - AvgCorrectionBonus;
        TakeDamage(damage);
    }

    /// <summary>Ends it without a hit.</summary>
    public void KillTarget()
    {
        KillTimer.Pause();
        (Health.CurrentHealth, Score) = (0, 0);
        OnHumanoidDeath.Raise();
        ScoreMultiplier = MovementOnlyScore ? 2 - AvgCorrectionBonus : 1;
        if (MovementOnlyScore) Score = (int)MathF.Round((1 - AvgCorrectionBonus - _minModifier) * BestMovementScore / (_maxModifier - _minModifier));
        OnDeath(DamageInfo.DamageHitType.NORMAL);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _player = Scenes.FindByTag(Tags.Player)!.Get<PlayerController>()!;
        _bridgeManager = Scenes.FindByTag(Tags.LevelActor)!.Get<BridgeManager>()!;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        MoveCorrected = false;
        KeyDownTimer.Tick(Time.Delta);
        MoveCorrectionTimer.Tick(Time.Delta);
        if (KillTimer.CurrentTime >= _gameController?.ScoreBaseTime)
        {
            KillTarget();
            return;
        }

        InputDirectionCheck();
        if (Paused) return;
        if (MoveNeedCorrecting) JudgeAnswer();
        if (TargetMotionDetector.VelocityChanged) Turn();
        else FollowWish();
    }

    private void InputDirectionCheck()
    {
        var input = InputMaster.Instance;
        var sideways = input.GetInput(KeyAction.move) ? input.GetInputDirection(KeyAction.move).X : 0;
        if (sideways * _horizontalDirection >= ReleasedBelow) return;

        _horizontalDirection = Math.Sign(sideways);
        KeyCode = KeyDown ? KeyBindingManager.GetKeyCode(sideways < 0 ? KeyAction.left : KeyAction.right) : Key.None;
        KeyDownTimer.Reset();
        KeyDownTimer.Active = KeyDown;
    }

    private void JudgeAnswer()
    {
        var movement = _player.MovementController;
        var own = Utils.ClosestDirection(Maths.Normalize(movement.MoveVelocity.Flattened()));
        var matches = _bridgeManager.BridgeMode switch
        {
            BridgeMode.MIRROR => own == Heading && own == TargetMotionDetector.CurrentWorldlAxisDirection,
            BridgeMode.ANTIMIRROR => own == -Heading,
            _ => false,
        };

        var (waited, held) = (MoveCorrectionTimer.CurrentTime, KeyDownTimer.CurrentTime);
        if (matches && movement.GroundSpeed > 0 && waited >= MinCorrectionTime && held < MinCorrectionTime)
            Count(MathF.Min(waited, MaxCorrectionTime), answer: MathF.Min(waited - held, MaxCorrectionTime));
        else if (waited > MaxCorrectionTime && held > MinCorrectionTime) CorrectionFailed();
    }

    private void Turn()
    {
        (Heading, _turnTime) = (TargetMotionDetector.DesiredWorldlAxisDirection, Time.Now);
        if (_player.MovementController.IsLocked) return;
        if (!MoveCorrectionTimer.Active)
        {
            MoveNeedCorrecting = true;
            MoveCorrectionTimer.Start(reset: true);
        }
        else if (MoveCorrectionTimer.CurrentTime > MinCorrectionTime) CorrectionFailed();
    }

    // The motor is asked, for the detector rests while a lesson brings the agent up to speed.
    private void FollowWish()
    {
        var wish = Motor!.DesiredVelocity.Flattened();
        if (Vector3.Dot(wish, Motor.CurrentVelocity) <= 0 || (!InitalSpawn && Time.Now - _turnTime < BrakingTime)) return;
        Heading = Utils.ClosestDirection(wish);
        if (!InitalSpawn) return;
        (InitalSpawn, _needsUpdate) = (false, true);
        OnInitMove.Raise();
    }

    private void CorrectionFailed() => Count(MaxCorrectionTime, answer: MaxCorrectionTime);

    private void Count(float seconds, float answer)
    {
        DropCorrection();
        (LastCorrectionTime, LastAnswerTime, MoveCorrected) = (seconds, answer, true);
        TotalCorrectionTime += seconds;
        _correctionModifierCount++;
    }
}
