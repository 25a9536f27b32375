namespace Vantor.Battle;

/// <summary>What the next level of a weapon brings, and the button that buys it.</summary>
public sealed class MobileSelectWeaponStats : Component
{
    [Authored] internal List<MobileSelectWeaponStatsElement> _elements = [];
    [Authored] internal Button _upgradeButton = null!;
    [Authored] internal Label _upgradeValueText = null!;
    [Authored] internal SceneObject _maxedButton = null!, _upgrading = null!;

    /// <summary>The heads of the two columns of figures.</summary>
    [Authored] internal SceneObject? _columns;

    /// <summary>Shown for a weapon without figures.</summary>
    [Authored] internal SceneObject? _noFigures;

    private bool _isMaxedOut;

    public static bool CheckForMaxed(List<StatsElementInfo> stats) =>
        stats.TrueForAll(static stat => MathF.Abs(stat.Current - stat.Next) < MobileSelectWeaponStatsElement.Tolerance);

    public void UpdateElements(List<StatsElementInfo> stats, bool isMaxLevel, int cost)
    {
        _isMaxedOut = isMaxLevel || CheckForMaxed(stats);
        for (var i = 0; i < _elements.Count; i++)
        {
            _elements[i].Object.SetActive(i < stats.Count);
            if (i < stats.Count) _elements[i].UpdateStats(stats[i].StringRef, stats[i].Current, stats[i].Next, _isMaxedOut);
        }
        _columns.OrNone()?.SetActive(stats.Count > 0);
        _noFigures.OrNone()?.SetActive(stats.Count == 0);
        _upgradeValueText.Text = Utils.ToFigure(cost);
        EndLoading();
    }

    public void StartLoading() => ShowButtons(isLoading: true);

    public void EndLoading() => ShowButtons(isLoading: false);

    private void ShowButtons(bool isLoading)
    {
        _upgradeButton.Object.SetActive(!isLoading && !_isMaxedOut);
        _maxedButton.SetActive(!isLoading && _isMaxedOut);
        _upgrading.SetActive(isLoading);
    }

    public readonly record struct StatsElementInfo(string Name, LocalizedString StringRef, float Current, float Next);
}
