using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.UI;
using static Vantor.Records.CustomPlayUtility;

namespace Vantor.Menus;

/// <summary>
/// The page on which a player varies a mode. Every change goes straight into the mode's Custom preset, and that is saved when
/// the page closes.
/// </summary>
public sealed partial class CustomPlayMenu : Component, ICustomPlayEditor
{
    [Authored] internal ControllerUIEventScrollFollow _controllerUIEventScrollFollow = null!;
    [Authored] internal string _customPlayFileName = CustomPlayFile.UsualName;

    /// <summary>What lies above, left and right of the sections.</summary>
    [Authored] internal Navigation _contentGroupNavigation = new(NavigationMode.Explicit);

    [Authored] internal Transform _contentHolder = null!;

    /// <summary>What the sections are copied from.</summary>
    [Authored] internal CustomPlayTabElement _tabMenuElement = null!;

    [Authored] internal LocalizeMultiLangStringEvent? _modeName;
    [Authored] internal Image? _modePreview;
    private CustomPlayFile _customPlayFile = new();
    private CustomPlayParameters _currentCustomPlayParameters = new();

    /// <summary>The mode's Custom and Medium presets; none while the page has no mode with custom play.</summary>
    private RequestParametersPreset? _currentRequestParametersPreset, _currentRequestParametersDefaults;

    private List<CustomPlayTabElement> _customPlayTabElement = [];

    public IReadOnlyList<CustomPlayTabElement> Tabs => _customPlayTabElement;

    public void InitCurrentCustomPlayData()
    {
        var holder = MobileScriptableObjectHolder.Instance!;
        var selection = holder.MobileGameRunTimeData.RunTimeMenuSelectedData;
        InitCustomPlayMenu(holder.MobilePresets.GetPresetLevelData(selection.SelectedSkill, selection.SelectedModeID));
    }

    public void InitCustomPlayMenu(TrainingModeData mode)
    {
        Empty(_contentHolder);
        _controllerUIEventScrollFollow.ClearManualElementList();
        (_customPlayTabElement, _currentCustomPlayParameters) = ([], new());
        _currentRequestParametersPreset = _currentRequestParametersDefaults = null;
        _modeName.OrNone()?.Show(mode.NameStringRef, mode.Name);
        if (_modePreview.IsAlive()) _modePreview.Sprite = mode.Preview;
        if (!mode.AllowCustomPlay || string.IsNullOrWhiteSpace(mode.CustomPlayJSON)) return;

        _currentCustomPlayParameters = mode.CustomPlayParameters ?? new();
        (_currentRequestParametersPreset, _currentRequestParametersDefaults) = (mode.ParametersPreset[^1], mode.PresetFor(Utils.Difficulties.Medium));
        foreach (var category in _currentCustomPlayParameters.Categories)
        {
            var tab = _tabMenuElement.Copy(_contentHolder.Object);
            tab.InitTabContent(category, this);
            tab.Object.SetActive(true);
            _customPlayTabElement.Add(tab);
        }
        LinkTabs();
        ConfigureData();
    }

    public RequestParametersPreset LoadSelectedData(RequestParametersPreset preset)
    {
        if (!LoadCustomPlayFile() || !_customPlayFile.Restore(preset, _customPlayFileName)) SaveCurrentData();
        else if (preset == _currentRequestParametersPreset) ShowPreset();
        return preset;
    }

    public void SaveCurrentData() => SaveCustomPlayFile(_customPlayFileName);

    /// <summary>Back to Medium and the rows' defaults. The file follows at the next save.</summary>
    public void ResetData()
    {
        if (_currentRequestParametersPreset is null) return;
        foreach (var tab in _customPlayTabElement) tab.ResetContent();
        _currentRequestParametersPreset.Parameters = AsCustom(_currentRequestParametersDefaults!.Parameters);
        SetParameterDefaultsFromCustomPlayParams();
    }

    /// <summary>Takes the sections that stand in the list now.</summary>
    public void FetchUpdateTabContent() =>
        _customPlayTabElement = _contentHolder.Object.GetAllInChildren<CustomPlayTabElement>(includeInactive: true).FindAll(static tab => tab.Object.ActiveSelf);

    /// <summary>What is destroyed stays until the frame's end, so it is switched off too.</summary>
    internal static void Empty(Transform holder)
    {
        foreach (var child in holder.ToList())
        {
            child.Object.SetActive(false);
            child.Object.Destroy();
        }
    }

    protected override void OnDisabled()
    {
        // A number that is still being typed counts, whichever of page and field is disabled first.
        foreach (var field in GetAllInChildren<TextField>(includeInactive: true)) field.EndEditing();
        SaveCurrentData();
    }

    private void LinkTabs()
    {
        var page = _contentGroupNavigation;
        foreach (var neighbour in new[] { page.Up, page.Left, page.Right })
            if (neighbour.IsAlive()) neighbour.Navigation = neighbour.Navigation with { Down = HeadOf(0) };
        foreach (var (i, tab) in _customPlayTabElement.Index())
            tab.SetNavigation(page with { Mode = NavigationMode.Explicit, Up = HeadOf(i - 1) ?? page.Up, Down = HeadOf(i + 1) }, _controllerUIEventScrollFollow);

        Button? HeadOf(int tab) => _customPlayTabElement.ElementAtOrDefault(tab)?.ToggleButton;
    }

    private void ConfigureData()
    {
        if (!LoadCustomPlayFile()) return;
        // Without an entry the rows show their defaults, and the level must be what they show.
        if (_customPlayFile.Restore(_currentRequestParametersPreset!, _customPlayFileName)) ShowPreset();
        else ResetData();
    }

    private bool LoadCustomPlayFile()
    {
        var file = CustomPlayFile.Load(_customPlayFileName);
        if (file is null) ResetData();
        else _customPlayFile = file;
        return file is not null;
    }

    private void SaveCustomPlayFile(string name)
    {
        if (_currentRequestParametersPreset is null) return;
        _customPlayFile.Store(_currentRequestParametersPreset);
        _customPlayFile.Save(name);
    }

    private void SetParameterDefaultsFromCustomPlayParams()
    {
        foreach (var category in _currentCustomPlayParameters.Categories)
            foreach (var row in category.Parameters)
                SetField(row.default_value, row.var_name, category.title_code, row.var_type, row.var_array_type, row.var_array_index);
    }
}
