namespace Quendal.Data;

/// <summary>The running season, both dates in UTC.</summary>
internal sealed class SeasonConfigData
{
    public int SeasonNumber { get; set; }
    public int ShowedSeasonNumber { get; set; }
    public DateTime Start { get; set; }
    public DateTime End { get; set; }
    public int SeasonID { get; set; }
    public int RewardID { get; set; }

    public bool IsValid(DateTime now) => Start <= now && now < End;
}

/// <summary>The text of the information board, by language.</summary>
internal sealed class BoardConfigData
{
    public string? en { get; set; }
    public string? cs { get; set; }
    public string? it { get; set; }
    public string? fr { get; set; }
    public string? de { get; set; }
    public string? es { get; set; }
    public string? pl { get; set; }
    public string? ru { get; set; }
}

internal sealed class RateAppConfigData
{
    public bool Enabled { get; set; } = true;
    public bool ShowCustomDialog { get; set; } = true;

    /// <summary>Finishing this dungeon allows the first offer.</summary>
    public int FinishedDungeonID { get; set; } = 2;

    /// <summary>From this many stars on, the store's own rating opens.</summary>
    public int MinStars { get; set; } = 4;

    public int FirstRemindMeDays { get; set; } = 3;
    public int OthersRemindMeDays { get; set; } = 5;
}

internal sealed class AdsConfigData
{
    public bool ForceShowIntersticialAds { get; set; }
    public bool ForceShowBannerAds { get; set; }

    /// <summary>In seconds; 0 leaves the adverts' own interval.</summary>
    public int FirstAdShowInterval { get; set; } = 180;

    public int NextAdShowInterval { get; set; } = 120;

    /// <summary>Whether the booster for interstitial adverts starts switched on.</summary>
    public bool IntersticialBoosterEnabledDefaultState { get; set; }

    public bool BannerBoosterEnabledDefaultState { get; set; }

    /// <summary>The dungeon that must be finished before any advert starts by itself.</summary>
    public int RequiredAdsBoosterDungeonID { get; set; }

    public bool IntersticialAdsOnlyAfterBossRoom { get; set; }
    public bool IntersticialAdsEnabled { get; set; }
}

internal sealed class AdaptiveDifficultyConfigData
{
    public float IncrementRatioPerHitsMultiplier { get; set; }
    public float DamageReductionMultiplier { get; set; }
    public float EnemyHealthPercentMultiplier { get; set; }
    public float EffectAttenuationMultiplier { get; set; }
}
