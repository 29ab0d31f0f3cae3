using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Draws a health bar, also while it is hidden, and keeps it over its character if it has one.</summary>
internal sealed class HPBarView : BaseView
{
    /// <summary>An empty layer keeps a sliver.</summary>
    private const float LeastFill = 0.0001f;

    /// <summary>What is left of one that is covered, unless its creature is an ordinary one, and how fast it fades, a second.</summary>
    private const float Covered = 0.15f, Fading = 9;

    private static readonly Color Out = "#1d0f2eb0";

    internal Label? _hpText, _bonusTypes;

    /// <summary>What its character has more of than others, if that stands apart from what he does: in two lines at most.</summary>
    internal Label? _strengths;
    internal ProgressBar? _healthProgressBar, _armorProgressBar, _holyShieldProgressBar;
    internal LocalizeText? _title;
    internal Image? _sign;

    /// <summary>One for each who keeps blows from its creature. They go out as those fall, and none is left of them with the last.</summary>
    internal Node[] _guards = [];

    /// <summary>The sign of whoever leads, which gives way to them.</summary>
    internal Node? _crown;

    internal bool _isEnemyHPBar;
    [Inject] internal BonusStorage? _bonusHelper;

    /// <summary>All of a bar that follows a creature.</summary>
    internal FadeGroup? _fade;

    /// <summary>It is hidden until something hurts its creature.</summary>
    internal bool _unseenWhileFull;

    [Controller(localTransform: true)] internal HPBarController _controller = null!;

    private WorldFollower? _follower;
    private float _clearness = 1;
    private int _mostGuards;

    /// <summary>The space that a following bar moves in.</summary>
    public Node? Canvas { set => _follower = value is null ? null : new WorldFollower(value); }

    /// <summary>What the bar follows.</summary>
    public SceneObject? Anchor { get; set; }

    /// <summary>Whether its creature has anything to show.</summary>
    public bool IsInUse { get; private set; }

    /// <summary>Whether one that matters more lies on it.</summary>
    public bool IsCovered { get; set; }

    public float Weight => _controller.Weight;

    /// <summary>One thing is read at a time, and what is told about this very moment comes first.</summary>
    private static bool IsElseRead => AskingAbility.Current is not null || RunScreens.Get<CaptionController>() is { Now: not null }
        || Workflow.Instance.ViewLocator.Get<HintView>() is { IsShowed: true };

    private static bool ShowsNumber => AppSettings.IsCreated && AppSettings.Instance.ShowEnemyHPNumber.Value;

    protected override void Initialize()
    {
        Listen(_controller, UpdateProress, (it, h) => it.OnProgressChanged += h, (it, h) => it.OnProgressChanged -= h);
        Listen(_controller.Number, UpdateNumber);
        Listen(_controller.Lent, lent => _healthProgressBar?.Lend(lent.Share, lent.Left));
        _title?.ValidateText = name => _controller.Trait.Value is { Length: > 0 } trait ? $"{name} {Localization.Get(trait)}" : name;
        Listen(_controller.Title, key => _title?.LocID = key);
        Listen(_controller.Trait, _ => _title?.Refresh());
        Listen(_controller.Sign, ShowSign);
        ShowSign(null);
        Listen(_controller.Guards, CountGuards);
        CountGuards(_controller.Guards.Value);
        Listen(_controller.Deed, _ => UpdateBonuses(_controller.Bonuses.Value));
        Listen(_controller.Bonuses, UpdateBonuses);
        if (AppSettings.IsCreated)
            Listen(AppSettings.Instance.ShowEnemyHPNumber, _ => UpdateShowNumber());
        if (AppSettings.IsCreated && _bonusTypes is not null)
            Listen(AppSettings.Instance.Language, _ => UpdateBonuses(_controller.Bonuses.Value));
        IsInUse = !_unseenWhileFull;
        Fade();
    }

    protected override void Showed()
    {
        base.Showed();
        UpdateShowNumber();
        UpdateBonuses(_controller.Bonuses.Value);
    }

    protected override void EachFrameLate()
    {
        if (_follower is { } follower && Anchor.Exists())
            follower.Place((Node)Object, Anchor.Position);
        if (_bonusTypes is { Text: not "" } words && IsShowed)
            words.Object.Active = _controller.TellsDeed.Value && !IsElseRead;
        var aim = !IsCovered ? 1 : _unseenWhileFull ? 0 : Covered;
        if (aim == _clearness)
            return;
        _clearness = Math.Clamp(aim, _clearness - Fading * Clock.Delta, _clearness + Fading * Clock.Delta);
        Fade();
    }

    private void ShowSign(Sprite? sign)
    {
        _sign?.Sprite = sign;
        _sign?.Object.Active = sign is not null;
    }

    private void CountGuards(int left)
    {
        _mostGuards = Math.Max(_mostGuards, left);
        _crown?.Active = left == 0;
        foreach (var (i, sign) in _guards.Index())
        {
            sign.Active = left > 0 && i < _mostGuards;
            sign.Get<Image>()!.Color = i < left ? Color.White : Out;
        }
    }

    private void Fade() => _fade?.Opacity = IsInUse ? _clearness : 0;

    private void UpdateShowNumber()
    {
        if (_hpText is not { } text)
            return;
        text.Object.Active = ShowsNumber;
        UpdateNumber(_controller.Number.Value);
    }

    private void UpdateNumber(float value)
    {
        // skip hidden numbers: a room may hold eighty creatures
        if (_hpText is { Object.Active: true } text)
            text.Text = Vital.Whole(value);
    }

    private void UpdateBonuses(List<BonusType>? bonuses)
    {
        var strengths = (bonuses ?? []).ConvertAll(type => Localization.Get(_bonusHelper?.GetBonusShortText(type) ?? "")).Distinct().ToList();
        if (_bonusTypes is not { } words)
            return;
        var deed = _controller.Deed.Value is { Length: > 0 } key ? Localization.Get(key) : "";
        if (_strengths is { } apart)
        {
            apart.Text = deed == "" && strengths.Count > 0
                ? $"<nobr>{string.Join("\n", strengths.Chunk((strengths.Count + 1) / 2).Select(line => string.Join(" · ", line)))}</nobr>"
                : "";
            apart.Object.Active = apart.Text != "";
        }

        words.Text = deed == "" && _strengths is null ? string.Join("\n", strengths) : deed;
        words.Object.Active = words.Text != "";
    }

    private void UpdateProress(BarType type, float progress, bool instant)
    {
        if (!instant || (type == BarType.Heath && progress < 1))
        {
            IsInUse = true;
            Fade();
        }

        var bar = type switch
        {
            BarType.Heath => _healthProgressBar,
            BarType.Armor => _armorProgressBar,
            BarType.HolyShield => _holyShieldProgressBar,
            _ => null,
        };
        // written so that NaN, from 0 / 0, never reaches the bar
        var fill = progress > LeastFill ? progress : LeastFill;
        if (instant)
            bar?.SetNow(fill);
        else
            bar?.Value = fill;
    }
}
