using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>Rolls the offers of the day and their prices.</summary>
internal sealed partial class DailyShopOffersProvider(List<DailyShopSlotSaveData> savedSlots, GameDesignDatabase gdd, LevelSystem playerLevelSystem)
{
    public const int COINS_PER_GEM = 60, MAX_ROLLS = 5;

    /// <summary>Prices in coins are rounded down to a multiple of this.</summary>
    private const int CoinStep = 500;

    /// <summary>
    /// Those of a trader who lives from coins alone: one run pays for the cheaper half of his table, an evening for all of it. He asks about three times what
    /// he pays for the same goods himself.
    /// </summary>
    private const int TraderCoinsPerGem = 10, TraderCoinStep = 50;

    private const int MostTries = 20;

    public event Action? OnChanged;

    /// <summary>Empty until the first roll, unless some were saved.</summary>
    public ObservableProperty<List<DailyShopOffer>> Offers { get; } = new()
    {
        Value = savedSlots.ConvertAll(slot => new DailyShopOffer(slot.Content, slot.Price, slot.Purchased)),
    };

    public bool IsAvailableOffers => true;

    /// <summary>Where no adverts are watched, what they would pay for is a bargain: it costs half its price, in coins.</summary>
    public bool TakesAdverts { get; set; } = true;

    /// <param name="rollIndex">The resets used today: later rolls bring better equipment.</param>
    public void UpdateOffers(int rollIndex)
    {
        HashSet<string> used = [];
        Offers.Value = [.. Slots.Select(slot => RollOffer(slot, rollIndex, used)).OfType<DailyShopOffer>()];
        OnChanged?.Invoke();
    }

    /// <summary>Goods for a table without adverts. Nothing lies there twice, as a bargain and at its full price.</summary>
    public void Restock()
    {
        var roll = Dice.Rules.Int(0, MAX_ROLLS);
        for (var tries = 0; tries < MostTries; tries++)
        {
            UpdateOffers(roll);
            if (Offers.Value.DistinctBy(offer => offer.Content.Value.ProductID).Count() == Offers.Value.Count)
                return;
        }
    }

    /// <summary>Null when the drawn entry yields nothing.</summary>
    private DailyShopOffer? RollOffer(GeneratorSlotData slot, int rollIndex, HashSet<string> usedUniqueIDs)
    {
        var candidates = Array.FindAll(slot.Entries, entry => entry.UniqueID is null || !usedUniqueIDs.Contains(entry.UniqueID));
        var entry = candidates[Dice.Rules.Int(0, candidates.Length)];
        if (entry.UniqueID is not null)
            usedUniqueIDs.Add(entry.UniqueID);

        var (lowest, highest) = slot.RollRarities?.ElementAtOrDefault(rollIndex) ?? (ItemRarity.Common, ItemRarity.Common);
        List<ProductStack> generated = [];
        LootContext.InTown.GenerateProductContent(gdd.Products[entry.ProductID], entry.Count, generated, lowest, highest, level: 0);
        if (generated is not [var content, ..])
            return null;

        var gems = entry.GemsPrice[Math.Min((int)content.Rarity, entry.GemsPrice.Length - 1)];
        return new DailyShopOffer(content, RollPrice(entry.AvailablePaymentType ?? slot.AvailablePaymentType, gems));
    }

    private ProductStack? RollPrice(PaymentType kinds, int gems)
    {
        var isBargain = kinds.HasFlag(PaymentType.Ad);
        if (isBargain && TakesAdverts)
            return null;
        if (!isBargain && (!kinds.HasFlag(PaymentType.Coins) || Dice.Rules.Unit() >= 0.5f))
            return new ProductStack(ProductID.Gems, gems);
        var (rate, step) = TakesAdverts ? (COINS_PER_GEM, CoinStep) : (TraderCoinsPerGem, TraderCoinStep);
        var coins = (int)(gdd.CoinsMultiplierOnLevel[playerLevelSystem.CurrentLevel] * gems * rate) / (isBargain ? 2 : 1);
        return new ProductStack(ProductID.Coins, coins / step * step);
    }
}
