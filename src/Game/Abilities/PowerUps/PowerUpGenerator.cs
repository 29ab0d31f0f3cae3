using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>
/// Draws offers: new power-ups, and the next level of those that the hero has. Chances follow his bonuses at the moment of the draw. It draws from the
/// shared dice without seeding them.
/// </summary>
internal sealed class PowerUpGenerator(
    IReadOnlyDictionary<int, IPowerUpGeneratorData> powerUpData, BonusesModule bonusesModule, LevelSystem levelSystem, DungeonService dungeonService)
{
    /// <summary>They only pay, and whoever has a night to survive chooses something else.</summary>
    private const int BoneCounter = 1009, DeepPockets = 1010;

    private const int Whirlwind = 3017, DarkGrasp = 3019, HookedCharge = 3022;

    /// <summary>Draws no power-up twice; returns fewer than <paramref name="count"/> when there are not enough.</summary>
    public List<PowerUpID> DrawRandom(int dungeonID, int difficulty, int count, PowerUpRarity rarity, List<PowerUpID> active)
    {
        List<PowerUpID> drawn = [];
        if (count == 0)
            return drawn;
        var candidates = GetAllPossibleNewPowerUps(dungeonID, difficulty, rarity, active);
        var weights = candidates.ConvertAll(CountWeight);
        var total = weights.Sum();
        for (var pass = Math.Min(count, candidates.Count); pass > 0; pass--)
        {
            var left = Dice.Rules.Int(0, total);
            var hit = weights.FindIndex(weight => (left -= weight) < 0);
            if (hit < 0)
                continue;
            drawn.Add(candidates[hit]);
            total -= weights[hit];
            weights[hit] = 0;
        }

        return drawn;
    }

    /// <summary>Exactly the power-ups in <paramref name="ids"/>, each at its next level, ignoring the rules of a draw.</summary>
    public static List<PowerUpID> GetByID(List<int> ids, List<PowerUpID> active) =>
        ids.ConvertAll(id => new PowerUpID(id, active.FindIndex(owned => owned.ID == id) is >= 0 and var at ? active[at].Level + 1 : 0));

    public List<PowerUpID> GetAllPossibleNewPowerUps(int dungeonID, int difficulty, PowerUpRarity rarity, List<PowerUpID> active)
    {
        List<PowerUpID> possible = [];
        foreach (var (id, data) in powerUpData)
        {
            if (data.Rarity != rarity)
                continue;
            List<int> levels = [.. active.Where(owned => owned.ID == id).Select(owned => owned.Level + 1)];
            foreach (var level in levels.Count > 0 ? levels : [0])
                if (level <= data.MaxLevel && IsValidInDungeon(dungeonID, difficulty, id, level) && IsValidForDraw(data, level) && IsOfUse(id))
                    possible.Add(new PowerUpID(id, level));
        }

        return possible;
    }

    private int CountWeight(PowerUpID powerUp)
    {
        var data = powerUpData[powerUp.ID];
        var weight = data.GetDrawChance(powerUp.Level);
        foreach (var kind in data.GetDrawChanceBonusTypes(powerUp.Level))
            if (kind != BonusType.None)
                weight = (int)MathF.Round((bonusesModule.GetBonusValue(kind) + 1) * weight);
        return weight;
    }

    private bool IsValidInDungeon(int dungeonID, int difficulty, int powerUpID, int level) =>
        !(powerUpID is BoneCounter or DeepPockets && dungeonService.GetDungeon(dungeonID) is { Survivor: true }) &&
        (dungeonService.GetDungeon(dungeonID)?.Difficulties?.ElementAtOrDefault(difficulty)?.IsAvailablePowerup(powerUpID, level) ?? true);

    private bool IsValidForDraw(IPowerUpGeneratorData data, int level) =>
        data.IsValidForDraw(level, levelSystem.CurrentLevel, CanHold<ArmorModule>(), CanHold<HolyShieldModule>());

    /// <summary>Whoever spins has no charged shot to do anything with.</summary>
    private bool IsOfUse(int id) => id switch
    {
        DarkGrasp or HookedCharge => !Has(BonusType.Whirldwind),
        Whirlwind => !Has(BonusType.DarkGrasp) && !Has(BonusType.GraplingHookCharge),
        _ => true,
    };

    private bool Has(BonusType bonus) => bonusesModule.GetBonusValue(bonus) > 0;

    private bool CanHold<T>() where T : HitsLayerModule => bonusesModule.Controller.GetModule<T>() is { Hits.MaxValue: not 0 };
}
