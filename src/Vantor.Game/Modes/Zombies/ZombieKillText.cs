/*
 * Puts a kill message on a label and blinks it. KilledZombie picks the text and starts the
 * blinking, which runs as a step over several frames; Reset stops that step and hides the label.
 */
namespace Vantor.Modes;

/// <summary>Flashes three times which kind of zombie was killed.</summary>
public sealed class ZombieKillText : Component
{
    private const float FlashSeconds = 0.2f;

    [Authored] internal Label KillText = null!;

    private Step? _flash;
    private bool _animationRunning;

    /// <param name="name">Of the zombie's object.</param>
    public void KilledZombie(string name)
    {
        // Any name other than the two listed counts as a tank.
        KillText.Text = name switch
        {
            ZombieGameController.Type1Name => "Killed a RUNNER!",
            ZombieGameController.Type2Name => "Killed a WALKER!",
            _ => "Killed a TANK!",
        };
        InitiateTextAnimation();
    }

    public void InitiateTextAnimation()
    {
        // Must come first: two flashes running at once would switch the same label against each
        // other.
        Reset();
        _flash = StartStep(Flash());
    }

    public void Reset()
    {
        if (_animationRunning) _flash?.Stop();
        _animationRunning = KillText.Enabled = false;
    }

    private IEnumerator<Wait> Flash()
    {
        _animationRunning = true;
        // Phases 0, 2 and 4 show the label, 1 and 3 hide it: five waits of 0.2 s, one second in
        // all.
        for (var phase = 0; phase < 5; phase++)
        {
            KillText.Enabled = phase % 2 == 0;
            yield return Wait.Seconds(FlashSeconds);
        }
        _animationRunning = KillText.Enabled = false;
    }
}
