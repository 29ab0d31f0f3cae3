using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// The talent trees of all heroes. A talent counts from the moment its level is noted in the levels, which the save shares; those of other heroes only if
/// they are for all heroes and their own hero is unlocked.
/// </summary>
internal sealed class HeroTalentsService
{
    private readonly Dictionary<int, TalentTreeData> _talentTrees;
    private readonly ProductService _productService;
    private readonly HeroService _heroService;
    private readonly Dictionary<int, Talent> _talents = [];

    public HeroTalentsService(
        Dictionary<int, TalentTreeData> talentTrees, Dictionary<int, int> talentLevels, ProductService productService, HeroService heroService)
    {
        (_talentTrees, TalentLevels, _productService, _heroService) = (talentTrees, talentLevels, productService, heroService);
        UnlockBasicTalents();
    }

    public event Action<Talent>? OnTalentUpgraded;

    public Dictionary<int, int> TalentLevels { get; }

    /// <summary>The key that saves use: both identifiers modulo 256, as a signed 16-bit number.</summary>
    public static int GetTalentIdentifier(int treeID, int talentID) => (short)(((treeID & 0xFF) << 8) | (talentID & 0xFF));

    public static int GetTalentIdentifier(Talent talent) => GetTalentIdentifier(talent.TreeID, talent.ID);

    /// <summary>The same instance each time for a place in a tree; null where the tree has a gap.</summary>
    public Talent? GetTalent(int treeID, int lineID, int nodeID)
    {
        var line = _talentTrees[treeID].Lines[lineID];
        var (data, allHeroes) = line.Talents[nodeID];
        if (data is null)
            return null;
        var id = GetTalentIdentifier(treeID, data.ID);
        if (!_talents.TryGetValue(id, out var talent))
        {
            var learnt = Math.Min(TalentLevels.GetValueOrDefault(id, -1), data.Levels.Count - 1); // it may have had more ranks when it was saved
            _talents.Add(id, talent = new Talent(data, allHeroes, learnt, treeID, line.RequiredLevel));
        }

        return talent;
    }

    /// <summary>A tree whose hero does not exist stays closed.</summary>
    public bool IsLocked(Talent talent) => _heroService.GetHero(talent.TreeID) is not { } hero || hero.Level.Value < talent.RequiredLevel;

    public bool IsAvailableUpgrade(Talent? talent) =>
        talent is not null && talent.CurrentLevel.Value < talent.MaxLevel && !IsLocked(talent) && HasRequiredSkin(talent);

    /// <summary>The talent's own price and cards of its hero.</summary>
    public List<ProductStack> GetUpgradeCosts(Talent talent)
    {
        var next = talent.GetNextLevelData();
        var cards = new ProductStack(_heroService.GetUnlockCosts(talent.TreeID)[0].ProductID, next.HeroCardCount);
        return next.Price is { } price ? [price, cards] : [cards];
    }

    public bool CanUpgrade(Talent talent) => _productService.CanPay(GetUpgradeCosts(talent));

    /// <summary>The next rank is open, and the player can pay it.</summary>
    public bool CanLearn(Talent talent) => IsAvailableUpgrade(talent) && CanUpgrade(talent);

    /// <summary>Another talent of the same tree that can grow, as one reads its columns; null for none.</summary>
    public Talent? GetNextUpgrade(Talent after, Func<Talent, bool> counts) =>
        _talentTrees[after.TreeID].Lines.SelectMany(line => Line(after.TreeID, line.LineID)).ToList()
            .NextAfter(after, talent => CanLearn(talent) && counts(talent));

    public bool IsFreeUpgrade(Talent talent) => GetUpgradeCosts(talent).TrueForAll(cost => cost.Count <= 0);

    /// <summary>Pays, but checks neither lock nor price.</summary>
    public void UpgradeTalent(Talent talent)
    {
        if (talent.CurrentLevel.Value >= talent.MaxLevel)
            return;
        foreach (var cost in GetUpgradeCosts(talent))
            _productService.RemoveProduct(cost);
        talent.CurrentLevel.Value++;
        TalentLevels[GetTalentIdentifier(talent)] = talent.CurrentLevel.Value;
        OnTalentUpgraded?.Invoke(talent);
    }

    /// <param name="counts">Null for all talents.</param>
    public bool IsAnyTalentUpgradeAvailable(int treeID, bool computePrice, Func<Talent, bool>? counts = null) =>
        _talentTrees.TryGetValue(treeID, out var tree)
        && tree.Lines.SelectMany(line => Line(treeID, line.LineID))
            .Any(talent => IsAvailableUpgrade(talent) && (!computePrice || CanUpgrade(talent)) && counts?.Invoke(talent) != false);

    /// <summary>The summed bonuses of each hero whose talents count at present.</summary>
    public List<(int HeroID, Dictionary<BonusType, float> Bonuses)> GetBonuses() =>
    [
        .. from hero in ActiveLevels().GroupBy(entry => entry.HeroID, entry => entry.Level)
           select (hero.Key, hero.GroupBy(level => level.BonusType).ToDictionary(levels => levels.Key, levels => levels.Sum(level => level.Value))),
    ];

    public float GetBonusValue(BonusType type) => ActiveLevels().Where(entry => entry.Level.BonusType == type).Sum(entry => entry.Level.Value);

    /// <summary>The power-up that the hero's first talents bring into a run, learnt or not; identifier 0 for none.</summary>
    public PowerUpID GetHeroTalentPowerup(int heroID)
    {
        if (!_talentTrees.ContainsKey(heroID))
            return default;
        var powerUps = Line(heroID, 0).Select(talent => StartupPowerUps.ByBonus.GetValueOrDefault(talent.GetLevelData(0).BonusType));
        return new PowerUpID(powerUps.FirstOrDefault(id => id != 0), 0);
    }

    private IEnumerable<(int HeroID, TalentLevelData Level)> ActiveLevels()
    {
        foreach (var (heroID, tree) in _talentTrees)
        {
            if (_heroService.IsHeroLocked(heroID))
                continue;
            foreach (var (talent, allHeroes) in tree.Lines.SelectMany(line => line.Talents))
                if (talent is not null
                    && (allHeroes || heroID == _heroService.SelectedHeroID)
                    && TalentLevels.TryGetValue(GetTalentIdentifier(heroID, talent.ID), out var level))
                    yield return (heroID, talent.GetLevelData(level));
        }
    }

    private IEnumerable<Talent> Line(int treeID, int lineID) =>
        Enumerable.Range(0, _talentTrees[treeID].Lines[lineID].Talents.Count).Select(node => GetTalent(treeID, lineID, node)).OfType<Talent>();

    private bool HasRequiredSkin(Talent talent) =>
        talent.RequiredSkinID <= 0 || _heroService.GetHero(talent.TreeID)?.Skins.ElementAtOrDefault(talent.RequiredSkinID) is { Locked.Value: false };

    /// <summary>Learns the free talents of each tree's first line, so that they need no visit to the screen.</summary>
    private void UnlockBasicTalents()
    {
        foreach (var treeID in _talentTrees.Keys)
            foreach (var talent in Line(treeID, 0))
                if (IsAvailableUpgrade(talent) && IsFreeUpgrade(talent))
                    UpgradeTalent(talent);
    }
}
