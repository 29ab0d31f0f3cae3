using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>A timed bonus; <see cref="ClassType"/> names its kind, which fixes the class of the booster and of its levels, the rows of the sheet.</summary>
internal sealed class BoosterData
{
    public int ID { get; set; }
    public string ClassType { get; set; } = "";
    public List<BoosterLevelData> Levels { get; set; } = [];
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.BoosterLevel")]
internal class BoosterLevelData
{
    /// <summary>Read from the first row of a booster only.</summary>
    public string ClassType { get; set; } = "";

    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconID { get; set; }

    /// <summary>In hours; 0 for ever.</summary>
    public float Duration { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.SimpleBooster")]
internal class SimpleBoosterData : BoosterLevelData
{
    public BonusType BonusType { get; set; }
    public float BonusValue { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.BannerAdBooster")]
internal sealed class BannerAdBoosterData : SimpleBoosterData;

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.MultipleBonusesBooster")]
internal class MultipleBonusesBoosterData : BoosterLevelData
{
    public BonusType BonusType0 { get; set; }
    public float BonusValue0 { get; set; }
    public BonusType BonusType1 { get; set; }
    public float BonusValue1 { get; set; }
    public BonusType BonusType2 { get; set; }
    public float BonusValue2 { get; set; }
    public BonusType BonusType3 { get; set; }
    public float BonusValue3 { get; set; }
    public BonusType BonusType4 { get; set; }
    public float BonusValue4 { get; set; }
}

/// <summary>The booster that interstitial adverts pay for.</summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.IntersticialAdBooster")]
internal sealed class IntersticialAdBoosterData : MultipleBonusesBoosterData;
