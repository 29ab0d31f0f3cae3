using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// Draws what altars offer: three power-ups, the common ones first, rare ones seldom. The same seed gives the same offer.
/// </summary>
internal sealed class AttributeAltarService(PowerUpGenerator powerUpGenerator, MapDataModule mapDataModule, GameDesignDatabase gdd)
{
    private const int Cards = 3;
    private const float RareChance = 0.4f, UncommonChance = 0.3f;

    public List<PowerUpID> GetPowerUpsOffer(List<PowerUpID> active, int seed)
    {
        Dice.Rules.Seed(seed);
        if (mapDataModule.CurrentDungeon.Survivor)
            return DrawForNight(active);
        var offer = Draw(Dice.Rules.Unit() < RareChance ? 1 : 0, PowerUpRarity.Rare);
        var uncommon = (Dice.Rules.Unit() < UncommonChance ? 1 : 0) + (offer.Count == 0 ? 1 : 0);
        offer.AddRange(Draw(uncommon, PowerUpRarity.Uncommon));
        offer.AddRange(Draw(Cards - offer.Count, PowerUpRarity.Common));
        offer.Reverse();

        // few commons are left late in a run
        offer.AddRange(Draw(Cards - offer.Count, PowerUpRarity.Uncommon));
        offer.AddRange(Draw(Cards - offer.Count, PowerUpRarity.Rare));
        return offer;

        List<PowerUpID> Draw(int count, PowerUpRarity rarity) => this.Draw(count, rarity, active);
    }

    /// <summary>
    /// Whoever knows what comes next has something to choose: one against many, one against the strong and one to survive, as long as there are such. One is
    /// rare and changes the fight, and at most one only raises a number.
    /// </summary>
    private List<PowerUpID> DrawForNight(List<PowerUpID> active)
    {
        var rare = Draw(int.MaxValue, PowerUpRarity.Rare, active).ToLookup(IsPlain);
        List<PowerUpID> offer = [.. rare[false].Take(1)];
        List<PowerUpID> others =
            [.. rare[true], .. Draw(int.MaxValue, PowerUpRarity.Common, active), .. Draw(int.MaxValue, PowerUpRarity.Uncommon, active)];
        others.Shuffle();
        others.AddRange(rare[false].Skip(1));
        while (offer.Count < Cards && others.Count > 0)
        {
            var next = others.MaxBy(card => (IsNew(card) ? 1 : 0) + (IsPlain(card) && offer.Exists(IsPlain) ? 0 : 2));
            others.Remove(next);
            offer.Add(next);
        }

        return offer;

        bool IsNew(PowerUpID card) => !offer.Exists(other => PowerUpRoles.Of(Bonus(other)) == PowerUpRoles.Of(Bonus(card)));
        bool IsPlain(PowerUpID card) => PowerUpRoles.IsPlain(Bonus(card));
        BonusType Bonus(PowerUpID card) => gdd.AltarPowerUps[card.ID].Levels[0].BonusType;
    }

    private List<PowerUpID> Draw(int count, PowerUpRarity rarity, List<PowerUpID> active) =>
        powerUpGenerator.DrawRandom(mapDataModule.CurrentDungeon.ID, mapDataModule.CurrentDifficulty, count, rarity, active);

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
