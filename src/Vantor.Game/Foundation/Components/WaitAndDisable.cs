namespace Vantor.Foundation;

/// <summary>Switches its object off a while after each time it is switched on. Sits on pooled effects.</summary>
public sealed class WaitAndDisable : Component
{
    private const float Tolerance = 1e-4f; // three sixtieths are a twentieth

    private double _end;

    /// <summary>Scaled seconds.</summary>
    [field: Authored] public float WaitTime { get; set; } = 3;

    /// <summary>Raised when the time is up, not when somebody else switches the object off.</summary>
    [field: Authored] public new Signal OnDisabled { get; } = new();

    /// <summary>Switches the object off now.</summary>
    public void DisableManually()
    {
        Object.SetActive(false);
        OnDisabled.Raise();
    }

    protected override void OnEnabled() => _end = Time.Now + WaitTime - Tolerance;

    // Counted by hand: every shot wakes several of these, and a coroutine makes garbage.
    protected override void OnUpdate()
    {
        if (Time.Now >= _end)
            DisableManually();
    }
}
