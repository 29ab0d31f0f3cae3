using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Asks before it takes apart what is hard to find again.</summary>
internal sealed class DismantleItemCraftingController : BaseCraftingController
{
    /// <summary>So many pieces come to the bench at one press.</summary>
    private const int Armful = 30;

    [Inject] internal DismantleItemCraftingSystem _craftingSystem = null!;
    [Inject] internal GearAdviser _adviser = null!;

    /// <summary>Pieces that the hero will hardly miss lie in the bag and not yet on the bench.</summary>
    public ObservableProperty<bool> HasWeak { get; } = new();

    public Action AddWeakCommand => () => Weak.Take(Armful).ToList().ForEach(HandleItemClick);

    public override BaseCraftingSystem CraftingSystem => _craftingSystem;

    protected override IEnumerable<EquipItem> Missed => Pieces.Where(piece => IsTreasure(piece.Rarity));

    protected override (string Text, string Title, string Answer) Question => ("ui/dismantle_treasure", "ui/dismantle", "ui/take_apart");

    /// <summary>Whoever wears better has dozens of treasures, too. They come last, and not together with anything else: they are asked about.</summary>
    private IEnumerable<EquipItem> Weak
    {
        get
        {
            var outdone = Equipment.Value.FindAll(item => item.Badge.Value != ShowState.Upgrade && _adviser.IsOutdone(item));
            var onlyTreasures = outdone.TrueForAll(item => IsTreasure(item.Rarity));
            return outdone.Where(item => !item.PlacedInWorkbench.Value && IsTreasure(item.Rarity) == onlyTreasures);
        }
    }

    public static bool IsTreasure(ItemRarity rarity) => rarity >= ItemRarity.Epic;

    /// <summary>What he will miss least comes first.</summary>
    protected override List<EquipItem> SortEquipment(List<EquipItem> items) =>
        [.. items.OrderBy(_equipService.IsEquiped).ThenBy(item => item.Badge.Value == ShowState.Upgrade)
            .ThenBy(item => item.Rarity).ThenBy(item => item.Level).ThenBy(item => item.ID)];

    protected override void UpdateItemsValidity()
    {
        base.UpdateItemsValidity();
        HasWeak.Value = Weak.Any();
    }
}
