using Quendal.Data;

namespace Quendal.Meta;

public enum MaterialItemCategory { Materials, HeroMaterials, Socketables }

/// <summary>Stands for all units of a product that is no equipment; its count follows the product's.</summary>
internal sealed class MaterialItem : BaseItem<BaseItemData>
{
    public MaterialItem(BaseItemData data, int count, ItemRarity rarity)
        : base(data, level: 0, rarity) => Count = count;

    /// <summary>The material's category, by its item type.</summary>
    public MaterialItemCategory MaterailCategory => ItemService.GetMaterialCategory(Data.ItemType);
}

/// <summary>Food and potions: each starts a booster.</summary>
internal sealed class ConsumableItem : BaseItem<ConsumableItemData>
{
    public ConsumableItem(ConsumableItemData data, int count, ItemRarity rarity)
        : base(data, level: 0, rarity) => Count = count;
}
