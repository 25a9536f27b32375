using static Vantor.Parameters.SingletonParameters;
using static Vantor.Records.CustomPlayUtility;

namespace Vantor.Menus;

// Values on their way between the rows and the preset.
public sealed partial class CustomPlayMenu
{
    private RequestParameters? Request => _currentRequestParametersPreset?.Parameters;

    /// <summary>Writes a value, given as invariant text, into the preset.</summary>
    public void SetField(string value, string fieldName, string fieldGroup, string fieldType, string array, int arrayIndex) =>
        WriteField(RecordOf(fieldGroup, array, arrayIndex), fieldName, ParseValue(value, fieldType));

    public void SetLevelInfoField(object value, string fieldName) => WriteField(Request?.levelInfo, fieldName, value);

    public void SetTargetArrayInfoField(object value, string fieldName, int index) => WriteField(RecordOf(Groups.Level, Lists.Targets, index), fieldName, value);

    public void SetAngleRangeArrayInfoField(object value, string fieldName, int index) =>
        WriteField(RecordOf(Groups.Level, Lists.AngleRanges, index), fieldName, value);

    public void SetWeaponField(object value, string fieldName, int weaponIndex) => WriteField(WeaponAt(weaponIndex), fieldName, value);

    public void SetAttachmentField(object value, string fieldName, int weaponIndex) => WriteField(WeaponAt(weaponIndex)?.attachment, fieldName, value);

    public void SetPlayerSettingField(object value, string fieldName, int weaponIndex) => WriteField(WeaponAt(weaponIndex)?.playerSettings, fieldName, value);

    /// <summary>Puts the slider on its nearest step, if it has steps, and writes that.</summary>
    public void OnSliderChange(MobileSliderParameter slider)
    {
        slider.Value = slider.Slider.Snap(slider.Value);
        Write(slider, slider.Value);
    }

    /// <summary>Takes a typed number, to two decimals and as far as the slider goes. Any other text gives way to the slider's value.</summary>
    public void OnInputChange(MobileSliderParameter slider)
    {
        slider.Value = slider.TryReadField(out var typed) ? MathF.Round(typed, 2) : slider.Value;
        Write(slider, slider.Value);
    }

    public void OnToggleChange(MobileToggleParameter toggle) => Write(toggle, toggle.IsToggled);

    private WeaponInfo? WeaponAt(int index) => Request?.weapons.ElementAtOrDefault(index);

    private object? RecordOf(string group, string list, int index) => Request is null ? null : FindRecord(Request, group, list, index);

    private void Write(ParameterSetting row, object value) =>
        SetField(FormatValue(value), row.Variable_name, row.Variable_group, row.Variable_type, row.Variable_array, row.Variable_array_index);

    /// <summary>A number that its slider can't show, as from a version with other limits, becomes the one that it shows.</summary>
    private void ShowPreset()
    {
        foreach (var row in _customPlayTabElement.SelectMany(static tab => tab.Rows))
        {
            var value = ReadField(RecordOf(row.Variable_group, row.Variable_array, row.Variable_array_index), row.Variable_name);
            switch (row)
            {
                case MobileSliderParameter slider when value is int or float:
                    slider.Value = value as int? ?? (float)value;
                    LogValue(slider, value);
                    OnSliderChange(slider);
                    break;
                case MobileToggleParameter toggle when value is bool isOn:
                    toggle.IsToggled = isOn;
                    break;
                case MobileSubTitleParameter:
                    Log.Info("CustomPlayMenu.ConfigureData>> CONFIGURING MobileSubTitleParameter " + row.Object.Name);
                    break;
            }
        }
    }

    private static void LogValue(ParameterSetting row, object value)
    {
        if (Normalize(row.Variable_group) != Groups.Level) return;
        Log.Info(Normalize(row.Variable_array) switch
        {
            Lists.Targets => "TargetValue == " + row.Variable_name,
            Lists.AngleRanges => "AngleValue == " + row.Variable_name,
            _ => $"levelValue == {row.Variable_name} = {FormatValue(value)} <<",
        });
    }
}
