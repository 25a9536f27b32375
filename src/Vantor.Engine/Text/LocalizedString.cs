namespace Vantor.Engine;

/// <summary>
/// A reference to one entry of a table of texts. Those who listen hear the text in the present language at once, and
/// again whenever the language changes or <see cref="Refresh"/> is called.
/// </summary>
public sealed class LocalizedString : ICopiedWithObject
{
    private readonly Signal<string> _changed = new();

    public LocalizedString() : this("", "") { }

    public LocalizedString(string table, string entry)
    {
        Table = table;
        Entry = entry;
    }

    public string Table { get; }
    public string Entry { get; }

    /// <summary>A reference to nothing shows nothing.</summary>
    public bool IsEmpty => Entry.Length == 0;

    /// <summary>Whether there is a text for it, in the present language or the first one.</summary>
    public bool Exists => !IsEmpty && Locales.Has(Table, Entry);

    /// <summary>Objects whose public members the text names, as in "{Minutes} min".</summary>
    public IReadOnlyList<object> Arguments { get; set; } = [];

    /// <summary>The text as it is now.</summary>
    public string Text => IsEmpty ? "" : SmartText.Format(Locales.Find(Table, Entry), Arguments, Locales.Selected.Culture);

    public void Listen(Action<string> handler)
    {
        if (_changed.HandlerCount == 0) Locales.Changed.Add(LocaleChanged);
        _changed.Add(handler);
        handler(Text);
    }

    public void Unlisten(Action<string> handler)
    {
        _changed.Remove(handler);
        if (_changed.HandlerCount == 0) Locales.Changed.Remove(LocaleChanged);
    }

    /// <summary>Tells the text again, for arguments that have new values.</summary>
    public void Refresh() => _changed.Raise(Text);

    public override string ToString() => IsEmpty ? "(no text)" : $"{Table}/{Entry}";

    object ICopiedWithObject.CopyWithObject(Copier copier) =>
        new LocalizedString(Table, Entry) { Arguments = (IReadOnlyList<object>)copier.CopyValue(Arguments)! };

    private void LocaleChanged(Locale locale) => Refresh();
}
