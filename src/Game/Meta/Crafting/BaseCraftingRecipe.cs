using Quendal.Data;

namespace Quendal.Meta;

/// <summary>What a workbench is set up to make, and from what.</summary>
internal abstract class BaseCraftingRecipe
{
    /// <summary>Lets a recipe with random products roll the same ones at every update.</summary>
    public int Seed { get; } = Dice.Rules.Int(int.MinValue, int.MaxValue);

    /// <summary>The item that the player picked: a recipe item, or a piece of equipment.</summary>
    public BaseItem? Source { get; set; }

    public List<ItemStack> Products { get; init; } = [];

    /// <summary>One for each slot of the workbench.</summary>
    public List<ItemStack> Materials { get; init; } = [];

    /// <summary>Null when creating is free.</summary>
    public ProductStack? CreatePrice { get; init; }

    /// <summary>Picking another item adds it to this recipe instead of starting a new one.</summary>
    public abstract bool Extendable { get; }

    /// <summary>The source itself goes into a slot.</summary>
    public abstract bool UseSourceAsMaterial { get; }

    public bool IsRequired(int productID) => Materials.Exists(material => material.ID == productID);
}
