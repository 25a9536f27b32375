using Vantor.Frontend;
using Vantor.Online;
using Vantor.Records;

namespace Vantor.Battle;

/// <summary>The locker: a weapon for each battle mode. Pressing one whose mode the player lacks buys the mode.</summary>
public sealed class MobileBattleWeaponMenuController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _expenseRecord = null!;
    [Authored] internal MobileBattleModeScriptableObject BattleModeInfo = null!;

    /// <summary>In the order of the weapons.</summary>
    [Authored] internal List<MobileSelectWeaponButton> _weaponSelectButtons = [];

    [Authored] internal ScrollBar _weaponSelectButtonScrollbar = null!;
    [Authored] internal MobileSelectWeaponPreview _weaponPreview = null!;
    [Authored] internal MobileSelectWeaponStats _weaponStats = null!;

    private int _currentCost;

    public int SelectedIndex { get; set; }

    private List<BattleWeaponInfo> Weapons => BattleModeInfo.BattleWeaponInfoList;
    private BattleWeaponInfo? SelectedInfo => Weapons.ElementAtOrDefault(SelectedIndex);
    private ref int RememberedIndex => ref _runTimeData.RunTimeMenuSelectedData.SelectedBattleModeWeapon;

    public void TrySwitchWeapon(int index)
    {
        SwitchWeapon(index);
        if (IsOwned(index) || MobileMenuAction.CheckInternetRequirement()) return;

        var (button, pair) = (_weaponSelectButtons[index], Weapons[index].GameModeCodeIndexPair);
        if (!CanPay(PricesOf(pair)?.GetValueOrDefault(Utils.Difficulties.Easy) ?? 0)) return;
        button.SetLoading(true);
        var mode = new Utils.GameModeIndexPair(pair.ModeIndex, pair.Skill) { SelectedDifficulty = Utils.Difficulties.Easy };
        PlayFabGameManager.Instance.RequestUnlockGameMode(mode, EndUnlocking, EndUnlocking);

        void EndUnlocking()
        {
            if (!this.IsAlive()) return;
            button.SetLoading(false);
            SwitchWeapon(index);
        }
    }

    public void SwitchWeapon(int index)
    {
        RememberedIndex = index;
        if (!IsOwned(index)) return;
        SelectedIndex = index;
        UpdateWeaponInfo();
    }

    public void UpgradeCurrentWeapon()
    {
        if (SelectedInfo is not { } weapon || MobileMenuAction.CheckInternetRequirement() || !CanPay(_currentCost)) return;
        _weaponStats.StartLoading();
        PlayFabGameManager.Instance.RequestUpgradeWeapon(weapon, EndUpgrading, EndUpgrading);

        void EndUpgrading()
        {
            if (this.IsAlive()) UpdateWeaponInfo();
        }
    }

    public void UpdateWeaponInfo()
    {
        SyncWeaponLevels();
        UpdateWeaponButtons();
        UpdateSelectedButton();
        UpdatePreview();
        UpdateStats();
    }

    /// <returns>Whether any weapon is to be had without paying.</returns>
    public bool UpdateWeaponButtons()
    {
        foreach (var (index, button) in _weaponSelectButtons.Index())
        {
            var weapon = Weapons[index];
            var prices = PricesOf(weapon.GameModeCodeIndexPair);
            if (prices is not null) button.SetValue(prices.GetValueOrDefault(Utils.Difficulties.Easy));
            var isAvailable = prices is null || IsOwned(index) || prices.ContainsValue(0);
            button.SetState(!isAvailable ? BattleWeaponState.Locked : weapon.Level >= weapon.MaxLevels ? BattleWeaponState.MaxedOut : BattleWeaponState.Unlocked);
        }
        return _weaponSelectButtons.Exists(static button => button.CurrentState != BattleWeaponState.Locked);
    }

    public void UpdateSelectedButton()
    {
        foreach (var (index, button) in _weaponSelectButtons.Index()) button.SetSelected(index == SelectedIndex);
    }

    public void UpdatePreview()
    {
        if (SelectedInfo is { } weapon) _weaponPreview.SetPreview(weapon);
    }

    public void UpdateStats()
    {
        if (SelectedInfo is not { } weapon) return;
        var (current, next) = (At(weapon.LevelParameters, weapon.Level - 1), At(weapon.LevelParameters, weapon.Level));
        _currentCost = At(weapon.LevelCosts, weapon.Level);
        _weaponStats.UpdateElements(
            weapon.UpgradableList.ConvertAll(figure => new MobileSelectWeaponStats.StatsElementInfo(figure.Display, figure.Localized, figure.ValueIn(current), figure.ValueIn(next))),
            weapon.Level >= weapon.MaxLevels, _currentCost);

        static T At<T>(List<T> list, int index) => list[Math.Clamp(index, 0, list.Count - 1)];
    }

    public void UpdateScroll()
    {
        var offset = _weaponSelectButtons.Count > 1 ? Maths.Clamp01(RememberedIndex / (_weaponSelectButtons.Count - 1f)) : 0;
        if (Object.ActiveInHierarchy) this.InvokeNextFrame(() => _weaponSelectButtonScrollbar.Value = 1 - offset);
    }

    public void SyncWeaponLevels() => BattleModeInfo.SyncWeaponLevels();

    protected override void OnCreated()
    {
        foreach (var (index, button) in _weaponSelectButtons.Index()) button._button.Clicked.Add(() => TrySwitchWeapon(index));
    }

    protected override void OnEnabled()
    {
        BattleModeInfo.LoadExpenseData();
        if (!IsOwned(RememberedIndex)) RememberedIndex = Enumerable.Range(0, Weapons.Count).FirstOrDefault(IsOwned);
        SelectedIndex = RememberedIndex;
        UpdateScroll();
        UpdateWeaponInfo();
    }

    protected override void OnDisabled()
    {
        if (!Run.Current.HasQuit) MobileMainMenuController.SaveRunTimeData();
    }

    private bool IsOwned(int index) =>
        Weapons.ElementAtOrDefault(index)?.GameModeCodeIndexPair is { } pair && UserRecord.GetAllAvailableModeFromSkill(pair.Skill).Contains(pair.ModeIndex);

    private Utils.GameModeCostDictionary? PricesOf(Utils.GameModeIndexPair pair) =>
        Array.Find(_expenseRecord.GetAllGameModeExchangesFromSkill(pair.Skill), price => price.GameMode == pair)?.Values;

    /// <summary>Offers a way to the gold that is missing.</summary>
    private bool CanPay(int price)
    {
        if (UserRecord.TotalCoins >= price) return true;
        var offer = _expenseRecord.AdvertRewards.Find(static offer => offer.AdvertType == AdvertMenuType.InsufficientFunds);
        Bus.Send(EventNames.ON_ADVERT_POPUP, new AdvertPlacementData(AdvertMenuType.InsufficientFunds, price, offer?.AdvertReward ?? 0));
        return false;
    }
}
