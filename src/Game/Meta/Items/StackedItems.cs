using Quendal.Data;

namespace Quendal.Meta;

internal sealed class ConsumableItem : BaseItem<ConsumableItemData>
{
    public ConsumableItem(ConsumableItemData data, int count, ItemRarity rarity)
        : base(data, 0, rarity) => Count = count;
}

public enum MaterialItemCategory { Materials, HeroMaterials, Socketables }

internal sealed class MaterialItem : BaseItem<BaseItemData>
{
    public MaterialItem(BaseItemData data, int count, ItemRarity rarity)
        : base(data, 0, rarity) => Count = count;

    public MaterialItemCategory MaterailCategory => Data.ItemType == ItemType.HeroCard ? MaterialItemCategory.HeroMaterials : MaterialItemCategory.Materials;
}
