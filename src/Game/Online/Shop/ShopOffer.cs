using Quendal.Core;

namespace Quendal.Online;

/// <summary>An entry of the shop's catalogue: what it gives, when it is shown, how it is paid. Made once, and compared by reference.</summary>
internal sealed class ShopOffer
{
    /// <summary>The <see cref="Provider"/> of the special offers that come and go.</summary>
    public const int BundlesProviderID = 1;

    /// <summary>Offers that rules know by name.</summary>
    public const string StarterPackID = "Starter_pack", SeasonPassID = "Season_pass";

    /// <summary>Saves hold it: renaming an offer loses its purchases.</summary>
    public required string ID { get; init; }

    /// <summary>The offer can be bought more than once.</summary>
    public bool Consumable { get; init; }

    /// <summary>The one product that stands for the offer, or -1.</summary>
    public int ProductID { get; init; } = -1;

    public int LootpackID { get; init; } = -1;

    /// <summary>The pack is shown, but a purchase does not hand it out.</summary>
    public bool LookOnlyLootpack { get; init; }

    public string Title { get; init; } = "";

    public string Description { get; init; } = "";

    public string Info { get; init; } = "";

    /// <summary>Shown until the offer was bought in the store for the first time.</summary>
    public string FirstPurchaseInfo { get; init; } = "";

    public List<string> ContentTextEntries { get; init; } = [];

    /// <summary>For a chest: how likely each rarity is stands where other offers have <see cref="ContentTextEntries"/>.</summary>
    public bool TellsOdds { get; init; }

    public Sprite? Image { get; init; }

    /// <summary>The count of the pack's first entry takes the place of <see cref="Title"/>.</summary>
    public bool UseCountAsTitle { get; init; }

    public int Provider { get; init; }

    /// <summary>Among bundles the higher one comes first, after all that have a time limit.</summary>
    public int Priority { get; init; }

    /// <summary>How many times its price the offer is worth.</summary>
    public int xValue { get; init; }

    public bool Promotable { get; init; }

    /// <summary>The popup greets nobody who has looked at the bundle this often. With 0 it only waits in the shop.</summary>
    public int GreetsUntilViews { get; init; } = int.MaxValue;

    public int PromotionPriority { get; init; }

    public AssetRef<Template> Thumbnail { get; init; }

    public AssetRef<Template> Banner { get; init; }

    /// <summary>Takes the place of the detail window's own widget.</summary>
    public ITemplate<BaseController>? CustomFullDetail { get; init; }

    /// <summary>Takes the place of the widget that the carousel, the list and the popup have for a bundle.</summary>
    public ITemplate<BaseController>? CustomCompactDetail { get; init; }

    /// <summary>How long a bundle stays once it has come up; 0 for ever.</summary>
    public float TimeLimitInHours { get; init; }

    /// <summary>The bundle comes up once <see cref="DungeonID"/> is open. Of this and the following conditions only the first that is set counts.</summary>
    public bool IsDungeonOffer { get; init; }

    public int DungeonID { get; init; }

    public int DungeonDifficulty { get; init; }

    public bool IsAnotherPurchasedOffer { get; init; }

    public ShopOffer? AnotherPurchasedOffer { get; init; }

    public bool IsLevelUpOffer { get; init; }

    /// <summary>As the player reads it, counted from 1.</summary>
    public int AccountLevel { get; init; }

    /// <summary>The bundle comes up only for an account below this level, as the player reads it.</summary>
    public int BelowAccountLevel { get; init; } = int.MaxValue;

    /// <summary>The bundle waits until this dungeon is open, whatever its condition says; 0 for none.</summary>
    public int OpenDungeonID { get; init; }

    /// <summary>A bundle with this condition never comes up.</summary>
    public bool IsEventOffer { get; init; }

    public int EventID { get; init; }

    /// <summary>Offered while a season runs, once in each.</summary>
    public bool IsSeasonOffer { get; init; }

    public int SeasonID { get; init; }

    public ShopOfferIAPPaymentMethod IAP { get; init; } = new();

    public ShopOfferAdsPaymentMethod Ads { get; init; } = new();

    public ShopOfferProductPaymentMethod PrimaryProduct { get; init; } = new();

    public ShopOfferProductPaymentMethod SecondaryProduct { get; init; } = new();

    public ShopOfferFreePaymentMethod Gift { get; init; } = new();

    public bool IsTimeLimitedOffer => TimeLimitInHours > 0;

    public bool IsThumbnailAvailable => Thumbnail.IsValid;

    /// <summary>Null for a number that is no pay type.</summary>
    public ShopOfferPaymentMethod? GetPaymentMethod(PayType payType) => payType switch
    {
        PayType.IAP => IAP,
        PayType.Ads => Ads,
        PayType.PrimaryProduct => PrimaryProduct,
        PayType.SecondaryProduct => SecondaryProduct,
        PayType.Gift => Gift,
        _ => null,
    };

    /// <summary>The pay type of highest priority. Its record also holds when the offer came up and when it was seen.</summary>
    public PayType GetPayTypeWithHightPriority() =>
        IAP.IsAvailable ? PayType.IAP
        : PrimaryProduct.IsAvailable ? PayType.PrimaryProduct
        : SecondaryProduct.IsAvailable ? PayType.SecondaryProduct
        : Ads.IsAvailable ? PayType.Ads
        : PayType.Gift;

    public string GetOfferInteractionID(PayType payType) => $"{ID}.{payType}";

    public override string ToString() => ID;
}
