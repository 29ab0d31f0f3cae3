namespace Quendal.Engine;

/// <summary>
/// Adverts of our own: a panel that shows something for a moment of real time and can be closed. Whoever draws it looks at <see cref="Showing"/>.
/// Nobody pays for them, so their impressions name no revenue.
/// </summary>
public sealed class PanelAdverts : IAdverts
{
    private readonly HashSet<AdvertKind> _ready = [];
    private readonly List<AdvertKind> _loading = [];

    public event Action? Started;

    public event Action<AdvertKind, bool>? Ready;

    public event Action<AdvertKind>? Opened;

    public event Action<AdvertKind>? Rewarded;

    public event Action<AdvertKind>? Shown;

    public event Action<AdvertKind>? ShowFailed;

    public event Action<AdvertKind>? Closed;

    public event Action<AdvertImpression>? Impression;

    public bool PauseGame { get; set; }

    /// <summary>The panel on the screen.</summary>
    public AdvertPanel? Showing { get; private set; }

    public BannerPosition? Banner { get; private set; }

    public bool IsBannerShown { get; private set; }

    /// <summary>For tests of failure handling: nothing can be shown.</summary>
    internal bool Fails { get; set; }

    public void Start(string key, AdvertKind kind) => News.Post(() => Started?.Invoke());

    public void Load(AdvertKind kind)
    {
        if (_ready.Contains(kind) || _loading.Contains(kind))
            return;
        _loading.Add(kind);
        News.Post(() =>
        {
            _loading.Remove(kind);
            SetReady(kind, true);
        });
    }

    public bool IsReady(AdvertKind kind) => _ready.Contains(kind);

    public void Show(AdvertKind kind, string? placement = null)
    {
        var block = Input.Block(InputScope.All);
        var panel = new AdvertPanel(kind, placement);
        News.Post(() => Open(panel, block));
    }

    public void LoadBanner(BannerPosition position)
    {
        Banner = position;
        Load(AdvertKind.Banner);
    }

    public void ShowBanner() => IsBannerShown = true;

    public void HideBanner() => IsBannerShown = false;

    /// <summary>The panel's time stands still by itself: no frame runs while the program sleeps.</summary>
    public void AppPaused(bool paused) { }

    private void Open(AdvertPanel panel, IDisposable block)
    {
        if (Fails || Showing is not null || !_ready.Contains(panel.Kind))
        {
            block.Dispose();
            ShowFailed?.Invoke(panel.Kind);
            return;
        }
        Showing = panel;
        panel.Open();
        Clock.Held = PauseGame;
        News.Post(() => Follow(panel, block));
        SetReady(panel.Kind, false);
        Opened?.Invoke(panel.Kind);
        Impression?.Invoke(new AdvertImpression("House", panel.Kind.ToString(), "Panel", Revenue: null));
    }

    /// <summary>Closed is raised even if the handlers before it throw: it gives the player his sound and his game back.</summary>
    private void Follow(AdvertPanel panel, IDisposable block)
    {
        if (!panel.IsOver)
        {
            News.Post(() => Follow(panel, block));
            return;
        }
        Showing = null;
        Clock.Held = false;
        block.Dispose();
        News.Post(() => Closed?.Invoke(panel.Kind));
        if (panel.Kind == AdvertKind.Interstitial)
            Shown?.Invoke(panel.Kind);
        else if (!panel.WasSkipped)
            Rewarded?.Invoke(panel.Kind);
    }

    private void SetReady(AdvertKind kind, bool isReady)
    {
        if (isReady ? _ready.Add(kind) : _ready.Remove(kind))
            Ready?.Invoke(kind, isReady);
    }
}
