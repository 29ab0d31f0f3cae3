using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The chest that fills while time passes. A perk sets its tier: how long it takes to fill, and with what. Its window hands out the content.</summary>
internal sealed class MagicChestService
{
    private const int SecondsPerHour = 3600, ClaimInterval = 2 * SecondsPerHour;

    private readonly List<MagicChestTierData> _tiers;
    private readonly ProductService _productService;
    private readonly PlayerPerksService _perksService;
    private readonly HeroTalentsService _talentsService;
    private readonly TimeService _timeService;
    private int _currentTier;

    public MagicChestService(
        List<MagicChestTierData> tiers, DateTime lastClaim, ProductService productService, PlayerPerksService perksService, HeroTalentsService talentsService,
        TimeService timeService)
    {
        _tiers = tiers;
        _productService = productService;
        _perksService = perksService;
        _talentsService = talentsService;
        _timeService = timeService;
        LastClaim = lastClaim;

        UpdateTier();
        ValidateClaimIsAvailable();
        perksService.OnPerkBoughtUpgraded += _ => UpdateTier();
    }

    public event Action? OnClaimed;

    /// <summary><see cref="IsFull"/> may have changed.</summary>
    public event Action? OnChanged;

    /// <summary>The chest fills from this moment on, in UTC.</summary>
    public DateTime LastClaim { get; private set; }

    /// <summary>When its window last showed the content; <see cref="DateTime.MinValue"/> until then. Not saved.</summary>
    public DateTime LastOffered { get; set; }

    public ObservableProperty<bool> ClaimIsAvailable { get; } = new();

    public bool IsFull => GetProgress() >= 1;

    /// <summary>Whole seconds since the last claim, up to <see cref="GetMaxTime"/>; negative while the clock is behind that claim.</summary>
    public float GetElapsedTime() => MathF.Min((Clock.UtcNow - LastClaim).Ticks / TimeSpan.TicksPerSecond, GetMaxTime());

    /// <summary>The seconds that it takes to fill.</summary>
    public float GetMaxTime() => FillTime(_tiers[_currentTier]);

    /// <summary>The seconds between two claims.</summary>
    public float GetMinTime() => ClaimInterval;

    public float GetProgress() => Math.Clamp(GetElapsedTime() / GetMaxTime(), 0, 1);

    public DateTime GetClaimDateTime() => LastClaim.AddSeconds(ClaimInterval);

    public bool CanClaim() => Clock.UtcNow >= GetClaimDateTime();

    /// <summary>Empties the chest; take its content first.</summary>
    public void Claim()
    {
        LastClaim = Clock.UtcNow;
        OnClaimed?.Invoke();
        AnnounceFill();
        ValidateClaimIsAvailable();
    }

    /// <summary>Fills the chest at once.</summary>
    public void Full()
    {
        LastClaim = Clock.UtcNow.AddSeconds(-GetMaxTime());
        AnnounceFill();
        ValidateClaimIsAvailable();
    }

    /// <summary>Brings <see cref="ClaimIsAvailable"/> up to date, now and again when the next claim is due.</summary>
    public void ValidateClaimIsAvailable()
    {
        ClaimIsAvailable.Value = CanClaim();
        _timeService.InvokeAt(GetClaimDateTime(), ValidateClaimIsAvailable);
    }

    /// <summary>What the chest holds now: the tier's rewards as far as it has filled.</summary>
    /// <param name="rawData">For display; otherwise rolled and ready to be handed out.</param>
    public List<ProductStack> GetRewards(bool rawData) => GetContent(_tiers[_currentTier].Rewards, GetElapsedTime() / GetMaxTime(), rawData);

    /// <summary>What a double claim adds: the extras of the highest tier whose fill time has passed, at least those of the first.</summary>
    /// <param name="rawData">For display; otherwise rolled and ready to be handed out.</param>
    public List<ProductStack> GetExtraRewards(bool rawData) => GetContent(_tiers[GetExtraTier()].ExtraRewards, 1, rawData);

    /// <summary>Changes whenever time has changed the rewards or the extras; unlike those it costs no memory to ask.</summary>
    public (int Pieces, int ExtraTier) GetGathered()
    {
        var pieces = 0;
        foreach (var entry in _tiers[_currentTier].Rewards)
            pieces += (int)(entry.Stack.Count * GetProgress());
        return (pieces, GetExtraTier());
    }

    private static int FillTime(MagicChestTierData tier) => tier.Hours * SecondsPerHour;

    private int GetExtraTier()
    {
        var elapsed = GetElapsedTime();
        if (elapsed >= GetMaxTime())
            return _currentTier;
        var tier = 0;
        while (FillTime(_tiers[tier]) <= elapsed)
            tier++;
        return Math.Max(tier - 1, 0);
    }

    private void UpdateTier()
    {
        _currentTier = Math.Clamp((int)_perksService.GetBonusValue(BonusType.MagicChestTier), 0, _tiers.Count - 1);
        AnnounceFill();
    }

    /// <summary>Notifies the listeners now, and again when the chest is full.</summary>
    private void AnnounceFill()
    {
        OnChanged?.Invoke();
        _timeService.InvokeAt(LastClaim.AddSeconds(GetMaxTime()), AnnounceFill);
    }

    private List<ProductStack> GetContent(List<ProductStackAndBonusType> entries, float share, bool rawData)
    {
        List<ProductStack> content = [];
        foreach (var entry in entries)
        {
            var part = new ProductStack(entry.Stack) { Count = (int)(entry.Stack.Count * share) };
            if (part.Count <= 0)
                continue;
            var factor = entry.BonusType == BonusType.None ? 1 : 1 + _talentsService.GetBonusValue(entry.BonusType);
            List<ProductStack> stacks = [];
            if (rawData)
                stacks.Add(ProductPackData.GetRawProductStack(part, 0));
            else
                _productService.GenerateProductContent(part, stacks, ItemRarity.Common, ItemRarity.Common);
            content.AddRange(stacks.Where(stack => stack.Count > 0).Select(stack => Raised(stack, factor)));
        }

        return content;
    }

    private static ProductStack Raised(ProductStack stack, float factor)
    {
        stack.Count = (int)(factor * stack.Count);
        if (stack is RawProductStack raw) // screens show its range, not its count
            raw.RawCountMin = raw.RawCountMax = stack.Count;
        return stack;
    }
}
