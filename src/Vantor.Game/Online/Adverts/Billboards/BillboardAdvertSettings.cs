/*
 * Holds the authored settings, state and signals of billboards as plain components, with almost no
 * behaviour of their own. Only the manager answers a question, whether the service is initialized,
 * from a flag that is static and so shared rather than kept per component.
 */
namespace Vantor.Online;

// What an author can say about billboards. While they are switched off, nothing reads it.

public sealed class BillboardAdvertManager : SingletonMono<BillboardAdvertManager>
{
    private static readonly PerRun<bool> _isServiceInitialized = new(() => false);

    /// <summary>Seconds to wait for an advert.</summary>
    [Authored] internal float fallbackTime = 10;

    public static bool IsInitialized { get => _isServiceInitialized.Value; set => _isServiceInitialized.Value = value; }

    public static bool IsReady() => IsInitialized;
}

/// <summary>
/// Carries no data; BillboardAdvertFeatureToggle finds it by its type and destroys it before the
/// manager.
/// </summary>
public sealed class BillboardAdvertPlatformManager : Component;

public sealed class BillboardAdvertController : Component
{
    /// <summary>
    /// These two are run-time state and, unlike the signals below, not authored.
    /// </summary>
    public bool HasAdvert { get; set; }
    public bool UsingFallback { get; set; }
    [field: Authored] public Signal<Vector2> OnAdvertSizeInfoEvent { get; } = new();
    [field: Authored] public BoolEvent OnAdvertDetected { get; } = new();
    [field: Authored] public Signal OnNoAdvertDetected { get; } = new();
}

public sealed class BillboardAdvertView : Component
{
    public const string OpenAdvert = "OpenAdvert", CloseAdvert = "CloseAdvert", RemoveAdvert = "RemoveAdvert", CloseDelay = "CloseDelay";

    [Authored] internal bool _flipX = true, _flipY = true;
    [Authored] internal bool _useProjectorModel = true;
    /// <summary>
    /// Straight down, along negative Y.
    /// </summary>
    [Authored] internal Vector3 _projectorDirection = -Vector3.UnitY;
    [Authored] internal float _projectorOffset = 0.5f, _projectorCloseDelay = 0.01f;
    [Authored] internal bool _isFlexibleBillboard = true, _allowFallback = true;
    [Authored] internal Vector2 _billboardTypeSize = Vector2.One, _billboardSize = Vector2.One, _scaledSize = Vector2.One, _advertSize = Vector2.One;
    [Authored] internal float _pivotMargin = 0.5f;
    /// <summary>
    /// UnitY serves here as the pair (0, 1), a minimum and a maximum, not as a direction.
    /// </summary>
    [Authored] internal Vector2 _pivotMinMaxMargin = Vector2.UnitY, _pivotMinMaxAnchors = Vector2.UnitY;
}

public sealed class BillboardAdvertMeshToggeler : Component
{
    /// <summary>
    /// Separate from the controller's signals of the same names: raising one doesn't reach
    /// listeners of the other.
    /// </summary>
    [field: Authored] public BoolEvent OnAdvertDetected { get; } = new();
    [field: Authored] public Signal OnNoAdvertDetected { get; } = new();
}

public sealed class BillboardAdvertImageDetection : Component
{
    /// <summary>
    /// Either may be left unassigned, so check for null before use.
    /// </summary>
    [Authored] internal MeshRenderer? _board, _frame;
    [Authored] internal bool _toggled = true;
}
