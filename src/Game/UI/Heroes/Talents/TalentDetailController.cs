using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window that tells what each rank of a talent gives, and sells the next one.</summary>
internal sealed class TalentDetailController : BaseController
{
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal HeroTalentsService _heroTalentService = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal GearAdviser _adviser = null!;
    [Controller] internal InfoMessageController _infoMessage = null!;

    public event Action? OnUpgraded;

    public ObservableProperty<Talent?> Talent { get; } = new();

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>Counts from 0; -1 while the talent is not learnt.</summary>
    public ObservableProperty<int> CurrentRank { get; } = new();

    public ObservableProperty<int> MaxRank { get; } = new();

    /// <summary>One for each line of the window, as <see cref="GetLines"/> has them.</summary>
    public ObservableProperty<List<HeroTalentPropertyData>> Bonuses { get; } = new() { Value = [] };

    /// <summary>What the next rank needs beside its price.</summary>
    public ObservableProperty<List<UpgradeMaterialData>> UpgradeMaterials { get; } = new() { Value = [] };

    public ObservableProperty<bool> ShowCanUpgrade { get; } = new();
    public ObservableProperty<bool> UpgradeIsAvailable { get; } = new();
    public ObservableProperty<PaymentData> UpgradePrice { get; } = new();

    /// <summary>The skin that has to be unlocked first; null for none.</summary>
    public ObservableProperty<HeroSkin?> RequiredSkin { get; } = new();

    public ObservableProperty<bool> AllHeroesBonus { get; } = new();
    public Action UpgradeCommand => Upgrade;

    /// <summary>Another talent of the hero that can grow, to which the window can go on; null for none.</summary>
    public ObservableProperty<Talent?> Next { get; } = new();

    public Action NextCommand => () => SetData(Next.Value);

    public void SetData(Talent? talent)
    {
        Talent.Value = talent;
        if (talent is null)
            return;
        Title.Value = talent.Title;
        AllHeroesBonus.Value = talent.AllHeroes;
        Refresh();
    }

    /// <summary>The learnt ranks merged, then a locked line for each rank still to learn.</summary>
    public List<HeroTalentPropertyData> GetLines(Talent talent)
    {
        List<HeroTalentPropertyData> lines = [];
        var reached = 0f;
        for (var rank = 0; rank <= talent.MaxLevel; rank++)
        {
            var row = talent.GetLevelData(rank);
            var line = new HeroTalentPropertyData { Bonus = row.BonusType, Value = row.Value, RequiredRank = rank };
            if (rank > talent.CurrentLevel.Value)
                lines.Add(Lock(line, reached, talent));
            else if (lines.Find(learnt => learnt.Bonus == row.BonusType) is { } learnt)
                (learnt.RequiredRank, learnt.Value) = (rank, row.Value);
            else
                lines.Add(line);
            reached = row.Value;
        }

        return lines;
    }

    protected override void Initialize()
    {
        Listen((HeroSkin _) => Refresh(), h => _heroService.OnHeroSkinUnlocked += h, h => _heroService.OnHeroSkinUnlocked -= h);
        // missing coins can be bought while the window is open
        Listen((ProductCountChangeArgs _) => UpdateCanUpgrade(),
            h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
    }

    private void Refresh()
    {
        if (Talent.Value is not { } talent)
            return;
        var needsSkin = talent.RequiredSkinID > 0 && _heroService.IsHeroSkinLocked(talent.TreeID, talent.RequiredSkinID);
        CurrentRank.Value = talent.CurrentLevel.Value;
        MaxRank.Value = talent.MaxLevel;
        RequiredSkin.Value = needsSkin ? _heroService.GetHero(talent.TreeID)?.Skins[talent.RequiredSkinID] : null;
        Bonuses.SetValueLaudly(GetLines(talent));
        UpdateUpgrade(talent);
    }

    /// <summary>A rank still to learn shows what it adds to the value reached before it.</summary>
    private HeroTalentPropertyData Lock(HeroTalentPropertyData line, float reached, Talent talent)
    {
        line.Locked = true;
        line.Value -= reached;
        if (_heroTalentService.IsLocked(talent))
            (line.LockedByLevel, line.RequiredLevel) = (true, talent.RequiredLevel);
        return line;
    }

    private void UpdateUpgrade(Talent talent)
    {
        UpgradeMaterials.Value.Clear();
        UpgradeIsAvailable.Value = _heroTalentService.IsAvailableUpgrade(talent);
        if (UpgradeIsAvailable.Value)
        {
            var costs = _heroTalentService.GetUpgradeCosts(talent);
            UpgradePrice.Value = new PaymentData(PaymentType.Product, costs[0]);
            var materials = costs.Skip(1).Where(cost => cost.Count > 0).Select(_inventoryService.GetUpgradeMaterial);
            UpgradeMaterials.Value.AddRange(materials.OfType<UpgradeMaterialData>());
        }
        UpdateCanUpgrade();
        UpgradeMaterials.NotifyChange();
    }

    private void UpdateCanUpgrade()
    {
        if (Talent.Value is not { } talent)
            return;
        ShowCanUpgrade.Value = UpgradeIsAvailable.Value && _heroTalentService.CanUpgrade(talent);
        Next.Value = _heroTalentService.GetNextUpgrade(talent, _adviser.IsImprovement);
    }

    private void Upgrade()
    {
        if (Talent.Value is not { } talent)
            return;
        if (!_heroTalentService.CanUpgrade(talent))
            _infoMessage.ShowMessage(Localization.Get("ui/missing_resources"));
        else if (_heroTalentService.IsAvailableUpgrade(talent))
        {
            _heroTalentService.UpgradeTalent(talent);
            SaveSystem.Save();
            Refresh();
            OnUpgraded?.Invoke();
        }
    }
}
