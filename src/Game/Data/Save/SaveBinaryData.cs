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
    public List<int> UnlockedProducts = [];

    public Dictionary<int, int> ProductsCount = [];
    public DateTime DailyLoginLastClaimDate;
    public int DailyLoginClaimedDay;
    public DateTime MagicChestLastClaim;
    public int SelectedHeroID;

    /// <summary>The index of the skin that each hero wears.</summary>
    public Dictionary<int, int> SelectedSkins = [];

    public int Experiences;
    public int Level;

    /// <summary>The run in progress, if there is one.</summary>
    public AdventureData? Adventure;

    public DailyQuestSystemSaveData? DailyQuestSystem;
    public DungeonQuestSystemSaveData? DungeonQuestSystem;
    public Dictionary<int, int> PlayerPerkLevels = [];
    public int SelectedDungeonID;
    public int SelectedDungeonDifficulty;
    public List<DungeonProgressData> DungeonsProgress = [];
    public List<int> SelectedDungeonIDOnDifficulties = [];
    public List<ChallengeDungeonEntriesData> ChallengeDungeonEntries = [];
    public List<DungeonShopSaveData> ChallengeDungeonShops = [];
    public List<int> VisitedHints = [];
    public List<ItemStack> InventoryItems = [];
    public int EquipmentSortType;
    public Dictionary<EquipLayer, ItemStack> EquipItems = [];

    /// <summary>By their own identifiers.</summary>
    public Dictionary<string, ShopOfferInteraction> ShopOfferInteractions = [];

    public Tutorial? Tutorial;
    public DailyQuestChestsSaveData? DailyQuestChests;
    public List<DropBoost> DropBoosts = [];
    public Dictionary<string, float> GuaranteedRandomCounters = [];
    public List<string> UsedRedeemCodes = [];
    public DailyShopSaveData? DailyShop;
    public SeasonSaveData? Season;
    public Dictionary<int, int> HeroTalentLevels = [];

    /// <summary>The state of the adaptive difficulty.</summary>
    public float AddaptiveDifficultyRatio;

    public int RateAppStatus;
    public DateTime RateAppLastOffered;
    public int RateAppOffersCount;
    public int RateAppStars;
    public List<BoosterSaveData> Boosters = [];
    public DateTime NewsLastVisited;
    public AdsStackServiceSaveData AdsStack = new();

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
