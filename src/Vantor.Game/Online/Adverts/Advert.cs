namespace Vantor.Online;

/// <summary>Where adverts are shown. A scene has one at the most.</summary>
public interface IAdvertScreen
{
    /// <param name="onClosed">Called once, with whether it ran to its end.</param>
    void Open(Action<bool> onClosed);
}

/// <summary>One advert, to be loaded before each showing. Every event comes on a later frame than the call that led to it.</summary>
public sealed class Advert
{
    private bool _isLoading, _isDestroyed;

    public event Action? Loaded, FailedToLoad, Opening;

    /// <summary>It ran to its end. These two come before <see cref="Closed"/>.</summary>
    public event Action? Completed, Rewarded;

    public event Action? Closed;

    /// <summary>What it was last loaded for.</summary>
    public string UnitId { get; private set; } = "";

    public bool IsLoaded { get; private set; }

    public void Load(string unitId)
    {
        if (_isLoading) return;
        (UnitId, _isLoading) = (unitId, true);
        NextFrame(() =>
        {
            (_isLoading, IsLoaded) = (false, !Configuration.Current.AdvertsFailToLoad);
            (IsLoaded ? Loaded : FailedToLoad)?.Invoke();
        });
    }

    /// <summary>In a scene without a screen it is closed unseen.</summary>
    public void Show()
    {
        if (!IsLoaded) return;
        IsLoaded = false;
        NextFrame(() => Opening?.Invoke());
        if (Scenes.Find<IAdvertScreen>() is { } screen) screen.Open(Close);
        else Close(isWhole: false);
    }

    /// <summary>No event comes after it.</summary>
    public void Destroy() => (_isDestroyed, IsLoaded) = (true, false);

    private void Close(bool isWhole) => NextFrame(() =>
    {
        if (isWhole) (Completed + Rewarded)?.Invoke();
        Closed?.Invoke();
    });

    private void NextFrame(Action action) => MonoHook.Instance.InvokeNextFrame(() =>
    {
        if (!_isDestroyed) action();
    });
}

/// <summary>Hands out adverts. They sell nothing and need no network: the screen that shows them has its own matter.</summary>
public static class AdvertService
{
    private static readonly PerRun<Advert> _rewardedVideo = new(() => new Advert());

    /// <summary>One for the whole run.</summary>
    public static Advert RewardedVideo => _rewardedVideo.Value;

    public static void Initialize(Action onComplete) => MonoHook.Instance.InvokeNextFrame(onComplete);

    public static Advert CreateInterstitial() => new();
}
