namespace Quendal.Core;

/// <summary>Keeps a label in the player's language. The label on the same object serves unless another is set.</summary>
internal sealed class LocalizeText : Component
{
    internal Label? _text;
    internal string _locID = "";
    internal List<LocalizeParameter> _params = [];
    internal bool _upperCase;

    /// <summary>Lets the owning code change the translated text before it is shown.</summary>
    public Func<string, string>? ValidateText { get; set; }

    public Label? Text => _text ??= Object.Get<Label>();

    public string LocID
    {
        get => _locID;
        set
        {
            _locID = value;
            Refresh();
        }
    }

    /// <summary>Fills "{paramID}" in the text, with the translation of the value if it is a key. An existing parameter keeps its translation flag.</summary>
    public void SetParam(string paramID, string value, bool translation = false)
    {
        if (ParamOf(paramID) is { } known)
            known.Value = value;
        else
            _params.Add(new LocalizeParameter { ID = paramID, Value = value, Translate = translation });
        Refresh();
    }

    public void Refresh()
    {
        if (Text is not { } label || _locID == "")
            return;
        var text = Localization.Get(_locID);
        text = ValidateText?.Invoke(text) ?? text;
        foreach (var param in _params)
            text = text.Replace($"{{{param.ID}}}", param.Translate ? Localization.Get(param.Value) : param.Value);
        label.Text = _upperCase ? text.ToUpperInvariant() : text;
    }

    protected override void WhenCreated() => Localization.OnCurrentLanguageChanged += Follow;

    protected override void WhenStarted() => Refresh();

    protected override void WhenDestroyed() => Localization.OnCurrentLanguageChanged -= Follow;

    private LocalizeParameter? ParamOf(string id)
    {
        foreach (var param in _params)
            if (param.ID == id)
                return param;
        return null;
    }

    private void Follow(string language) => Refresh();
}
