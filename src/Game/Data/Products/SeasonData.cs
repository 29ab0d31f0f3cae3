namespace Quendal.Data;

internal sealed class SeasonData
{
    public int ID { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public int HeaderBackgroundID { get; set; }
}

internal sealed class SeasonRewardsData
{
    public List<SeasonRewardsRowData> Rows { get; set; } = [];
}

/// <summary>A level of a season with the rewards of its three tracks, each of which may be null.</summary>
internal sealed class SeasonRewardsRowData
{
    /// <summary>Points from the level before to this one.</summary>
    public int RequiredPoints { get; set; }

    public ProductStack? Free { get; set; }
    public ProductStack? Ad { get; set; }
    public ProductStack? IAP { get; set; }
    public required ProductStack SkipPrice { get; set; }
}
