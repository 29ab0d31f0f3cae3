using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.DataModel.GoogleSpreadsheets;

/// <summary>A level of a perk; what belongs to the whole perk stands in its first row.</summary>
internal sealed class PerkRecord : IKey, IIndex
{
    public int Key { get; set; }
    public int Index { get; set; }
    public int ID => Key;
    public int Level => Index;
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconID { get; set; }
    public int Order { get; set; }
    public PerkCategory Category { get; set; }
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public int PriceProductID { get; set; }
    public int PriceProductCount { get; set; }
    public int RequiredLevel { get; set; }
}

/// <summary>A level of a talent; what belongs to the whole talent stands in its first row.</summary>
internal sealed class TalentRecord
{
    public string Title { get; set; } = "";
    public int IconID { get; set; }
    public int RequiredSkinID { get; set; }
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public int HeroCardCount { get; set; }
    public int PriceProductID { get; set; }
    public int PriceProductCount { get; set; }
}

/// <summary>A line of the tree whose key is its hero.</summary>
internal sealed class TalentTree : IKey, IIndex
{
    public int Key { get; set; }
    public int Index { get; set; }
    public int RequiredLevel { get; set; }
    public int FirstTalentID { get; set; }
    public bool FirstTalentAllHeroes { get; set; }
    public int SecondTalentID { get; set; }
    public bool SecondTalentAllHeroes { get; set; }
    public int ThirdTalentID { get; set; }
    public bool ThirdTalentAllHeroes { get; set; }
}
