using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window that tells what each rank of a perk gives, and sells the next one.</summary>
internal sealed class PerkDetailController : BaseController
{
    [Inject] internal PlayerPerksService _perksService = null!;
    [Inject] internal UserProfileService _userProfileService = null!;
    [Inject] internal TownPlaces? _townPlaces;

    public event Action? OnUpgraded;

    public ObservableProperty<Perk?> Perk { get; } = new();

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>Counts from 0; -1 while the perk is not owned.</summary>
    public ObservableProperty<int> CurrentRank { get; } = new();

    public ObservableProperty<int> MaxRank { get; } = new();

    /// <summary>One for each line of the window, as <see cref="GetLines"/> has them.</summary>
    public ObservableProperty<List<PerkPropertyData>> Bonuses { get; } = new() { Value = [] };

    public ObservableProperty<bool> ShowCanUpgrade { get; } = new();
    public ObservableProperty<bool> UpgradeIsAvailable { get; } = new();
    public ObservableProperty<PaymentData> UpgradePrice { get; } = new();
    public Action UpgradeCommand => Upgrade;

    /// <summary>Another perk that can be raised, to which the window can go on; null for none.</summary>
    public ObservableProperty<Perk?> Next { get; } = new();

    public Action NextCommand => () => SetData(Next.Value);

    public void SetData(Perk? perk)
    {
        Perk.SetValueLaudly(perk);
        if (perk is null)
            return;
        Title.Value = perk.Title;
        Refresh(perk);
    }

    /// <summary>The owned ranks merged, then a locked line for each rank still to buy.</summary>
    public List<PerkPropertyData> GetLines(Perk perk)
    {
        List<PerkPropertyData> lines = [];
        Dictionary<BonusType, float> reached = [];
        Dictionary<string, PerkPropertyData> owned = [];
        for (var rank = 0; rank <= perk.MaxLevel; rank++)
        {
            var row = perk.GetLevelData(rank);
            var key = row.Description != "" ? row.Description : row.BonusType.ToString();
            var line = new PerkPropertyData { Bonus = row.BonusType, Value = row.Value, RequiredRank = rank, OverridenDescription = row.Description };
            if (rank > perk.CurrentLevel.Value)
                lines.Add(Lock(line, reached.GetValueOrDefault(row.BonusType), row.RequiredLevel - 1));
            else if (owned.TryAdd(key, line))
                lines.Add(line);
            else
                (owned[key].RequiredRank, owned[key].Value) = (rank, row.Value);
            reached[row.BonusType] = row.Value;
        }

        return lines;
    }

    protected override void Initialize() => Listen(UpdateNext, h => _perksService.OnChanged += h, h => _perksService.OnChanged -= h);

    private void UpdateNext() => Next.Value = _perksService.GetNextUpgrade(Perk.Value);

    private void Refresh(Perk perk)
    {
        UpdateNext();
        CurrentRank.Value = perk.CurrentLevel.Value;
        MaxRank.Value = perk.MaxLevel;
        Bonuses.SetValueLaudly(GetLines(perk));
        UpgradeIsAvailable.Value = _perksService.UpgradeIsAvailable(perk);
        ShowCanUpgrade.Value = UpgradeIsAvailable.Value && _perksService.CanUpgrade(perk);
        if (UpgradeIsAvailable.Value)
            UpgradePrice.Value = new PaymentData(PaymentType.Product, _perksService.GetUpgradeCosts(perk).FirstOrDefault());
    }

    /// <summary>A rank still to buy shows what it adds to the value reached before it.</summary>
    private PerkPropertyData Lock(PerkPropertyData line, float reached, int requiredLevel)
    {
        line.Locked = true;
        line.Value -= reached;
        if (_userProfileService.LevelSystem.CurrentLevel < requiredLevel)
            (line.LockedByLevel, line.RequiredLevel) = (true, requiredLevel);
        return line;
    }

    private void Upgrade()
    {
        if (Perk.Value is not { } perk || !_perksService.UpgradeIsAvailable(perk) || !_perksService.CanUpgrade(perk))
            return;
        _perksService.UpgradePerk(perk);
        if (perk.GetLevelData(0).BonusType is BonusType.Alchemy or BonusType.Blacksmithing or BonusType.Cooking)
            _townPlaces?.OpenAtOnce(TownPlace.Workshop);
        SaveSystem.Save();
        Refresh(perk);
        OnUpgraded?.Invoke();
    }
}
