using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>What the card of one power-up shows, wherever one is seen. Within a run it also knows what an altar asks for it.</summary>
internal sealed class PowerUpController : BaseController
{
    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal GameAssetDatabase _assets = null!;
    [Inject] internal BonusStorage _bonusStorage = null!;
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal DungeonInventory? _inventory;

    public ObservableProperty<Sprite?> Sprite { get; } = new();

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Name { get; } = new() { Value = "" };

    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public ObservableProperty<PowerUpRarity> Rarity { get; } = new();

    /// <summary>Counts from 0.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>The price in skulls.</summary>
    public ObservableProperty<int> Coins { get; } = new();

    /// <summary>The price in corruption.</summary>
    public ObservableProperty<int> Curse { get; } = new();

    public ObservableProperty<bool> ShowCoins { get; } = new();

    public ObservableProperty<bool> ShowCurse { get; } = new();

    /// <summary>A hand points at the card.</summary>
    public ObservableProperty<bool> ShowTutorialClick { get; } = new();

    /// <summary>False for the other cards while a hand points at one.</summary>
    public ObservableProperty<bool> CanBeTaken { get; } = new() { Value = true };

    public PowerUpID PowerUpID { get; private set; }

    /// <summary>A card that the hero's skulls do not pay for asks for corruption instead.</summary>
    public void SetData(PowerUpID powerUp, bool onlyCursePrice = false, bool free = false)
    {
        Preinitialize();
        PowerUpID = powerUp;
        if (_gdd.PowerUpUIData.GetValueOrDefault(powerUp.ID) is not { } data)
            return;
        Name.Value = data.Name;
        Describe();
        Sprite.Value = _assets.GetSprite(data.IconAssetID);
        Rarity.Value = (data as IPowerUpGeneratorData)?.Rarity ?? PowerUpRarity.Common;
        Level.SetValueLaudly(powerUp.Level);
        if (data is IAltatPowerupPriceData prices && _adventureService?.Data is { } run)
            SetPrices(
                free ? 0 : prices.GetPriceInCoins(powerUp.Level, run.Difficulty), prices.GetPriceInCorruption(powerUp.Level, run.Difficulty), onlyCursePrice);
        else
            Coins.Value = Curse.Value = 0;
    }

    protected override void Initialize() =>
        Listen((string _) => Describe(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);

    private void Describe() =>
        Description.Value = _gdd.PowerUpUIData.GetValueOrDefault(PowerUpID.ID)?.GetDescriptionForLevel(PowerUpID.Level, _bonusStorage) ?? "";

    private void SetPrices(int skulls, int corruption, bool onlyCursePrice)
    {
        (Coins.Value, Curse.Value) = (skulls, corruption);
        if (_inventory is not { } inventory)
            return;
        var payInCorruption = onlyCursePrice || !inventory.ContainsCommonProduct(ProductID.Skull, skulls);
        (ShowCoins.Value, ShowCurse.Value) = (!payInCorruption && skulls > 0, payInCorruption);
    }
}
