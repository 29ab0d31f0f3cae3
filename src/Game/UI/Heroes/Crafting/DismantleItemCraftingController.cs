using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Asks before it takes apart what is hard to find again.</summary>
internal sealed class DismantleItemCraftingController : BaseCraftingController
{
    private const int MostNamed = 3;

    [Inject] internal DismantleItemCraftingSystem _craftingSystem = null!;
    [Inject] internal WindowManager _windowManager = null!;

    public override BaseCraftingSystem CraftingSystem => _craftingSystem;

    public static bool IsTreasure(ItemRarity rarity) => rarity >= ItemRarity.Epic;

    protected override void Create()
    {
        var treasures = Recipe?.Materials.FindAll(material => IsTreasure(material.Rarity)) ?? [];
        if (treasures.Count == 0)
            base.Create();
        else
            Ask([.. treasures.Select(treasure => Localization.Get(treasure.Item!.Title))]);
    }

    private void Ask(List<string> names) => _windowManager.OpenDialog(
        BonusText.Fill("ui/dismantle_treasure", string.Join(", ", names.Take(MostNamed)) + (names.Count > MostNamed ? " \u2026" : "")),
        Dialog.ResultType.YesOrNo,
        base.Create,
        positiveText: Localization.Get("ui/take_apart"),
        negativeText: Localization.Get("ui/back"),
        title: Localization.Get("ui/dismantle"),
        loses: Dialog.ButtonType.Positive);
}
