using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// Draws what altars offer: three power-ups, the common ones first, rare ones seldom, but always one in the long night. The same seed gives the same offer.
/// </summary>
internal sealed class AttributeAltarService(PowerUpGenerator powerUpGenerator, MapDataModule mapDataModule)
{
    private const int Cards = 3;
    private const float RareChance = 0.4f, UncommonChance = 0.3f;

    public List<PowerUpID> GetPowerUpsOffer(List<PowerUpID> active, int seed)
    {
        Dice.Rules.Seed(seed);
        var offer = Draw(Dice.Rules.Unit() < RareChance || mapDataModule.CurrentDungeon.Survivor ? 1 : 0, PowerUpRarity.Rare);
        var uncommon = (Dice.Rules.Unit() < UncommonChance ? 1 : 0) + (offer.Count == 0 ? 1 : 0);
        offer.AddRange(Draw(uncommon, PowerUpRarity.Uncommon));
        offer.AddRange(Draw(Cards - offer.Count, PowerUpRarity.Common));
        offer.Reverse();

        // few commons are left late in a run
        offer.AddRange(Draw(Cards - offer.Count, PowerUpRarity.Uncommon));
        offer.AddRange(Draw(Cards - offer.Count, PowerUpRarity.Rare));
        return offer;

        List<PowerUpID> Draw(int count, PowerUpRarity rarity) =>
            powerUpGenerator.DrawRandom(mapDataModule.CurrentDungeon.ID, mapDataModule.CurrentDifficulty, count, rarity, active);
    }

    /// <summary>An offer of exactly the power-ups in <paramref name="ids"/>.</summary>
    public static List<PowerUpID> GetPowerUpsOffer(List<PowerUpID> active, List<int> ids) => PowerUpGenerator.GetByID(ids, active);

    /// <summary>Draws the run's next offer from its stored seed, and stores the seed for the offer after it.</summary>
    public List<PowerUpID> DrawOffer(PowerUpModule powerUps, List<int>? overrideIDs = null)
    {
        var offer = overrideIDs is null ? GetPowerUpsOffer(powerUps.ActiveIDs, powerUps.Seed) : GetPowerUpsOffer(powerUps.ActiveIDs, overrideIDs);
        powerUps.Seed = Dice.Rules.Int(int.MinValue, int.MaxValue);
        return offer;
    }

    /// <summary>For who has just seen other cards: draws until none of those comes again, but only so often.</summary>
    public List<PowerUpID> DrawOthers(PowerUpModule powerUps, List<PowerUpID> seen)
    {
        const int Draws = 8;
        return Enumerable.Range(0, Draws).Select(_ => DrawOffer(powerUps)).MinBy(offer => offer.Count(card => seen.Exists(old => old.ID == card.ID)))!;
    }
}
