using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// A crafting screen with a recipe book. Anybody may browse it, but creating needs the profession's perk. The recipe stays for the next batch.
/// </summary>
internal abstract class ProfessionCraftingController(int unlockPerkID, string professionKey) : BaseCraftingController
{
    [Inject] internal PlayerPerksService _perksService = null!;

    /// <summary>The profession is still to be bought.</summary>
    public ObservableProperty<bool> ShowProfessionInfo { get; } = new();

    /// <summary>Null when the design data has no such perk; then nothing is locked.</summary>
    public ObservableProperty<Perk?> Profession { get; } = new();

    protected override bool ClearRecipeAfterItemCreated => false;

    private bool LacksProfession => Profession.Value is { CurrentLevel.Value: < 0 };

    protected override void Initialize()
    {
        base.Initialize();
        Listen(UpdateView, h => _perksService.OnChanged += h, h => _perksService.OnChanged -= h);
        Profession.Value = _perksService.GetPerkByID(unlockPerkID);
    }

    protected override void Create()
    {
        if (LacksProfession)
            Refuse(Localization.Get("ui/required_profession", new Dictionary<string, string> { ["{value}"] = Localization.Get(professionKey) }));
        else
            base.Create();
    }

    protected override void Make()
    {
        base.Make();
        if (Recipe is { } recipe)
            CraftingSystem.UpdateRecipe(recipe.Source, addItem: true, 0);
    }

    /// <summary>Shows either the recipes or the items that fit the chosen one.</summary>
    protected override void UpdateView()
    {
        var isChosen = Recipe is not null;
        ShowProfessionInfo.Value = LacksProfession;
        ShowRecipes.Value = !isChosen;
        ShowMaterials.Value = isChosen && Materials.Value.Count > 0;
        ShowEquipment.Value = isChosen && Equipment.Value.Count > 0;
        ShowNoResourcesInfo.Value = isChosen && !ShowMaterials.Value && !ShowEquipment.Value;
    }
}
