namespace Vantor.Localization.Scripts;

/// <summary>Shows one of several texts, drawn by chance, and another every few seconds.</summary>
public sealed class RandomLocalizedString : Component
{
    /// <summary>Seconds; with 0 the first text stays.</summary>
    [Authored] internal float _changeStringTime = 5;

    [Authored] internal List<LocalizedString> _localizedStrings = [];
    [Authored] internal LocalizeMultiLangStringEvent? _stringEvent;

    public void SetRandomString()
    {
        if (_localizedStrings.Count == 0 || _stringEvent.OrNone() is not { } label) return;
        // What is only read must not change what is drawn for play.
        var text = _localizedStrings[Run.Current.EffectsRandom.Range(0, _localizedStrings.Count)];
        this.InvokeEndOfFrame(() => label.StringReference = text);
    }

    public IEnumerator<Wait> ChangeStringAfterSeconds(float delay)
    {
        for (; delay > 0; delay = _changeStringTime)
        {
            yield return Wait.Seconds(delay);
            SetRandomString();
        }
    }

    protected override void OnEnabled()
    {
        if (!_stringEvent.IsAlive()) _stringEvent = Get<LocalizeMultiLangStringEvent>();
        SetRandomString();
        StartStep(ChangeStringAfterSeconds(_changeStringTime));
    }

    protected override void OnDisabled() => StopSteps();
}
