/*
 * Sums the time its owner passes to Tick, which counts while Active is true; Start keeps the time
 * reached unless asked to reset, so it also resumes after Pause.
 */
namespace Vantor.Foundation;

/// <summary>A stopwatch that its owner moves on by hand.</summary>
public sealed class Timer
{
    public float CurrentTime { get; set; }
    public bool Active { get; set; }

    public void Start(bool reset = false)
    {
        if (reset)
            Reset();
        Active = true;
    }

    public void Pause() => Active = false;

    public void Reset() => CurrentTime = 0;

    public void Tick(float deltaTime)
    {
        if (Active)
            CurrentTime += deltaTime;
    }

    public void SetTime(float time) => CurrentTime = time;
}
