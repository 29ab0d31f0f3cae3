namespace Quendal.Data;

/// <summary>Everything that a player can own, earn, pay or find is a product.</summary>
internal class ProductData
{
    public int ID { get; set; }
    public int DBID { get; set; }
    public int IconID { get; set; }
    public ProductType ProductType { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>A price in this product shows what is owned beside what it costs.</summary>
    public bool PriceStack { get; set; }

    public bool IsStackable => ID != ProductID.HealPotion && ProductType != ProductType.EquipItem;
}
