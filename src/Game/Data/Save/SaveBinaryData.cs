using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Data;

/// <summary>
/// The player's lasting progress. Services read their part when they are made; <see cref="SaveGameStorage"/> fills it from them before each save.
/// Its bytes begin with the version of the format: the newest is written, every older one can be read.
/// </summary>
internal sealed partial class SaveBinaryData : IBinaryData
{
    public const int SERIALIZE_VERSION = 47;

    public int SerializeVersion => SERIALIZE_VERSION;

    /// <summary>True until something was loaded into it.</summary>
    public bool IsEmpty { get; private set; } = true;

    /// <summary>
    /// Whether the bytes ended exactly where their version ends. Damage that does not stop the reading mostly shows here; only a newer game's save may go on.
    /// </summary>
    public bool IsWhole { get; private set; }

    /// <summary>When the record was last serialised; in UTC, like all its dates.</summary>
    public DateTime SaveCreated { get; set; }

    public DateTime CloudSaveSyncTime { get; set; }

    /// <summary>The format it was read from, which may be newer than this game.</summary>
    public int Version { get; set; }

    /// <summary>No service uses it; kept as it was loaded.</summary>
    public List<int> UnlockedProducts { get; set; } = [];

    public Dictionary<int, int> ProductsCount { get; set; } = [];
    public DateTime DailyLoginLastClaimDate { get; set; }
    public int DailyLoginClaimedDay { get; set; }
    public DateTime MagicChestLastClaim { get; set; }
    public int SelectedHeroID { get; set; }

    /// <summary>The index of the skin that each hero wears.</summary>
    public Dictionary<int, int> SelectedSkins { get; set; } = [];

    public int Experiences { get; set; }
    public int Level { get; set; }

    /// <summary>The run in progress, if there is one.</summary>
    public AdventureData? Adventure { get; set; }

    public DailyQuestSystemSaveData? DailyQuestSystem { get; set; }
    public DungeonQuestSystemSaveData? DungeonQuestSystem { get; set; }
    public Dictionary<int, int> PlayerPerkLevels { get; set; } = [];
    public int SelectedDungeonID { get; set; }
    public int SelectedDungeonDifficulty { get; set; }
    public List<DungeonProgressData> DungeonsProgress { get; set; } = [];
    public List<int> SelectedDungeonIDOnDifficulties { get; set; } = [];
    public List<ChallengeDungeonEntriesData> ChallengeDungeonEntries { get; set; } = [];
    public List<DungeonShopSaveData> ChallengeDungeonShops { get; set; } = [];
    public List<int> VisitedHints { get; set; } = [];
    public List<ItemStack> InventoryItems { get; set; } = [];
    public int EquipmentSortType { get; set; }
    public Dictionary<EquipLayer, ItemStack> EquipItems { get; set; } = [];

    /// <summary>By their own identifiers.</summary>
    public Dictionary<string, ShopOfferInteraction> ShopOfferInteractions { get; set; } = [];

    public Tutorial? Tutorial { get; set; }
    public DailyQuestChestsSaveData? DailyQuestChests { get; set; }
    public List<DropBoost> DropBoosts { get; set; } = [];
    public Dictionary<string, float> GuaranteedRandomCounters { get; set; } = [];
    public List<string> UsedRedeemCodes { get; set; } = [];
    public DailyShopSaveData? DailyShop { get; set; }
    public SeasonSaveData? Season { get; set; }
    public Dictionary<int, int> HeroTalentLevels { get; set; } = [];

    /// <summary>The state of the adaptive difficulty.</summary>
    public float AddaptiveDifficultyRatio { get; set; }

    public int RateAppStatus { get; set; }
    public DateTime RateAppLastOffered { get; set; }
    public int RateAppOffersCount { get; set; }
    public int RateAppStars { get; set; }
    public List<BoosterSaveData> Boosters { get; set; } = [];
    public DateTime NewsLastVisited { get; set; }
    public AdsStackServiceSaveData? AdsStack { get; set; }

    /// <summary>Bytes from elsewhere; null if they are no whole save. That of a newer game may be whole.</summary>
    public static SaveBinaryData? Read(byte[] data)
    {
        try
        {
            var save = new SaveBinaryData();
            save.Load(data);
            return save.IsWhole ? save : null;
        }
        catch (Exception failure)
        {
            Log.Warning($"These bytes are no save: {failure.Message}");
            return null;
        }
    }
}
