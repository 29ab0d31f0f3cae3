/*
 * Maps window IDs to actions that hand each window sample content, so that it has something to
 * show when ScreenWalk visits it. ScreenWalk runs the action first, opens the window itself if it
 * is not open by then, and waits for the time in Slow, or 0.6 seconds without an entry there.
 * Actions reach controllers through Part and services through Session.Get at the moment they run,
 * so they need a started game. Several write into the running session, such as a weapon's level, a
 * talent's rank or the news, and nothing here puts the old values back.
 */
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Playing;

/// <summary>What windows are given before <see cref="ScreenWalk"/> opens them. One a line, in alphabetical order.</summary>
internal static class WindowOpenings
{
    /// <summary>
    /// A window without a key here is opened unprepared. The values are delegates, so filling this
    /// static field touches no service; the lookups happen when ScreenWalk calls them, once per
    /// language. With this index syntax a repeated key silently replaces the earlier entry instead
    /// of throwing.
    /// </summary>
    public static readonly Dictionary<string, Action> All = new()
    {
        [CloudSaveConflictDialog.WindowID] = () => World.First<CloudSaveConflictDialog>()!.Open(_ => { }, Summary(26, 12_480), Summary(31, 98_765_432)),
        [MainMenuWindows.Alchemy] = () => Pick<AlchemyCraftingController>(MainMenuWindows.Alchemy),
        [MainMenuWindows.AppUpdate] = () => Part<AppUpdateInfoController>().Set(new Version(1, 4, 2), () => { }),
        [MainMenuWindows.ChestContent] = ChestContent,
        [MainMenuWindows.DismantleItems] = () => Pick<DismantleItemCraftingController>(MainMenuWindows.DismantleItems),
        [MainMenuWindows.DungeonShop] = () => Part<DungeonShopController>().SetData(Session.Get<DungeonShops>().GetShop(2)),
        [MainMenuWindows.HeroDetail] = () => Part<HeroDetailController>().SetHero(Heroes[0]),
        [MainMenuWindows.Heroes] = () => Part<HeroesController>().SetHeroForDetail(Heroes[1]),
        [MainMenuWindows.HeroSkinDetail] = () => Part<HeroSkinDetailController>().SetData(Heroes[0].Skins[1]),
        [MainMenuWindows.ItemDetail] = () => Part<InventoryItemDetailController>().SetItem(UpgradedWeapon(), viewOnly: false, null),
        [MainMenuWindows.ItemRespec] = () => Part<ItemRespecOrDismantleController>().SetItem(UpgradedWeapon()),
        [MainMenuWindows.ItemsComparator] = () => Part<EquipItemComparatorController>().SetItems([UpgradedWeapon(), SetPiece]),
        [MainMenuWindows.NewHero] = () => Part<NewHeroController>().Hero.Value = Heroes[2],
        [MainMenuWindows.News] = News,
        [MainMenuWindows.PromoteShopOffers] = PromoteAgain,
        [MainMenuWindows.Rewards] = () => Part<RewardsController>().Show([new(1006001, 1, ItemRarity.Legendary), new(ProductID.Coins, 1040)], null, true),
        [MainMenuWindows.ShopOfferDetail] = () => Part<ShopOfferDetailController>().SetData(ShopCatalogue.StarterPack),
        [MainMenuWindows.Tale] = () =>
            Part<TaleController>().Tale.Value = new(TownVoice.OldLamplighter, "quests/sunk_court_finish", "town/tale_sunk_court_finish"),
        [MainMenuWindows.TalentDetail] = LearntTalent,
        [WindowManager.DialogViewID] = Question,
        [Windows.AttributeAltar] = () => Part<AltarController>(Windows.AttributeAltar).SetPowerups([.. PowerUps.Take(3)]),
        [Windows.CleanseCurse] = () => Part<CleanseCurseController>().SetCurse(Design.Curses.Values.MaxBy(LengthOfText)!.ID),
        [Windows.ConfirmPayment] = () => Part<ConfirmPaymentController>().SetData(new(1023, 1), new(PaymentType.Product, new(ProductID.Gems, 180)), true, null),
        [Windows.DungeonRoulette] = SecondSpin,
        [Windows.GainCurse] = () => Part<GainCurseController>().SetCurse(Design.Curses.Values.First(curse => curse.ID > 0)),
        [Windows.GameDeath] = Death,
        [Windows.GameResult] = Finds,
        [Windows.GetMoreGems] = () => Part<GetMoreCurrencyController>(DIConstants.Gems).SetRequiredCurrencyCount(999_999),
        [Windows.Hint] = Hint,
        [Windows.LevelUp] = () => Part<LevelUpController>().Rewards = [new(ProductID.Coins, 480), new(ProductID.Gems, 10)],
        [Windows.PerkDetail] = () => Part<PerkDetailController>().SetData(Session.Get<PlayerPerksService>().GetPerkByID(16)),
        [Windows.PowerupDetail] = () => Part<PowerupDetailController>().SetPowerup(PowerUps.First()),
        [Windows.RelicAltar] = () => Part<AltarController>(Windows.RelicAltar).SetPowerups([.. PowerUps.Skip(3).Take(3)]),
        [Windows.WeaponUpgradeAltar] = () => Part<AltarController>(Windows.WeaponUpgradeAltar).SetPowerups([.. PowerUps.Skip(6).Take(3)]),
    };

    /// <summary>Seconds until a window has shown what it has, where that takes longer than its opening.</summary>
    public static readonly Dictionary<string, float> Slow = new()
    {
        [MainMenuWindows.Rewards] = 1.6f,
        [Windows.GameResult] = 2,
    };

    /// <summary>
    /// Looked up at each use and not kept in a field, so that it follows whatever Workflow.Instance
    /// is at that time.
    /// </summary>
    private static GameDesignDatabase Design => Session.Get<GameDesignDatabase>();

    /// <summary>
    /// The entries above index this list up to 2, so they need at least three heroes, and the first
    /// hero needs at least two skins.
    /// </summary>
    private static List<Hero> Heroes => Session.Get<HeroService>().Heroes.Value;

    /// <summary>
    /// The three altars take keys 1 to 3, 4 to 6 and 7 to 9 of this sequence. With fewer than nine
    /// keys the later altars would get fewer than three choices, without an error.
    /// </summary>
    private static IEnumerable<PowerUpID> PowerUps => Design.AltarPowerUps.Keys.Select(id => new PowerUpID(id, 0));

    private static List<EquipItem> Bag => Session.Get<InventoryService>().Equipments.Value;

    /// <summary>
    /// Falls back to the melee weapon in hand when the bag holds no set item, so the comparator has
    /// a second item beside the ranged weapon.
    /// </summary>
    private static EquipItem SetPiece => Bag.Find(item => item.Rarity == ItemRarity.Set) ?? Worn(EquipLayer.MeleeWeapon);

    /// <summary>
    /// The id tells apart controllers of one type that serve several windows, as AltarController
    /// does for three altars. The exclamation mark checks nothing: a null from the locator would
    /// come to light as a NullReferenceException in the entry that uses it.
    /// </summary>
    private static T Part<T>(string id = "") where T : class => Workflow.Instance.ControllerLocator.Get<T>(id)!;

    /// <summary>
    /// Takes the first ranged weapon in the bag that is better than Common and can be upgraded. If
    /// there is none, the worn ranged weapon is returned with its level untouched.
    /// </summary>
    private static EquipItem UpgradedWeapon()
    {
        var weapon = Bag.Find(item => item is { Data.ItemType: ItemType.RangedWeapon, Rarity: > ItemRarity.Common, Upgradable: true });
        if (weapon is null)
            return Worn(EquipLayer.RangedWeapon);
        // Find returns the object that the bag itself holds, so the level stays at 23 for later
        // windows that show this weapon.
        weapon.Level = 23;
        return weapon;
    }

    /// <summary>A newcomer in his first run owns only what he began with.</summary>
    private static EquipItem Worn(EquipLayer layer) => Session.Get<EquipService>().Slots[layer]!;

    /// <summary>
    /// Measures in the present language, so another curse may be the longest after a change of
    /// language. Curses with an ID of 0 or less count as 0, which lets any curse with a positive ID
    /// and a text win in MaxBy.
    /// </summary>
    private static int LengthOfText(CurseData curse) => curse.ID > 0 ? Localization.Get(curse.Description).Length : 0;

    private static void Death()
    {
        // All three buttons are switched on together, so that their labels are checked in one
        // visit.
        var offer = Part<GameDeathController>();
        offer.BuyButtonVisible.Value = offer.VideoButtonVisible.Value = offer.CancelButtonVisible.Value = true;
    }

    /// <summary>About as many as a long run brings, three of them alike.</summary>
    private static void Finds() => Part<GameResultController>().Products.Value =
    [
        new(ProductID.Coins, 12_480), new(ProductID.Gems, 30), new(ProductID.XPDungeon, 307),
        .. Enumerable.Repeat(new ProductStack(EquipTutorialPart.ItemID, 1, ItemRarity.Uncommon), 3),
        .. Design.EquipItems.Keys.Where(Design.Products.ContainsKey).Take(9).Select(id => new ProductStack(id, 1, ItemRarity.Rare)),
        .. Design.MaterialItems.Keys.Except([ProductID.Coins, ProductID.Gems]).Take(10).Select(id => new ProductStack(id, 7)),
    ];

    /// <summary>Its next rank asks for cards.</summary>
    private static void LearntTalent()
    {
        var talent = Session.Get<HeroTalentsService>().GetTalent(1, 0, 2);
        // Without a talent this assignment is skipped, and the next line passes null on.
        talent?.CurrentLevel.Value = 0;
        Part<TalentDetailController>().SetData(talent);
    }

    /// <summary>
    /// Uses the last difficulty in the table and its second spin; the leading 1 is the same number
    /// as the index in Spins[1].
    /// </summary>
    private static void SecondSpin() => Part<DungeonRouletteController>().InitializeToSpin(
        1, RouletteTable.Data.DifficultySpinsData[^1].Spins[1].Rewards, new RouletteSpinPrice { Ad = true }, seed: 0, null, null);

    private static void ChestContent()
    {
        // One constant serves both the item and the pack, so the contents shown belong to the
        // chest shown.
        const int chest = ProductID.SeasonChestLarge;
        var item = Session.Get<ItemService>().CreateItem(chest, 1, 0, ItemRarity.Common)!;
        Part<ChestContentController>().SetData(item, Design.ProductPacks[chest].GetRawProducts());
    }

    /// <summary>Two benches are seen at work, the other three waiting.</summary>
    private static void Pick<T>(string window) where T : BaseCraftingController
    {
        // Opened here because the choice below is made on the bench of an open window; ScreenWalk
        // then finds it open and does not open it again.
        Session.Get<WindowManager>().OpenWithouthCloseFocussed(window);
        var bench = Part<T>();
        // Recipes come first, so equipment is chosen just when there are no recipes. Concat needs
        // the common base type spelled out because the lists hold different item types. If both
        // are empty, First throws an InvalidOperationException.
        bench.HandleItemClickCommand(bench.Recipes.Value.Concat<BaseItem>(bench.Equipment.Value).First());
    }
    private static void PromoteAgain() =>
        Session.Get<PromoteShopOfferService>().Offers.Value = [GuildParcels.Court, GuildParcels.Month];

    /// <summary>
    /// Derives the time and the gems from the level and the coins. Level 26 with 12,480 coins was
    /// saved 14 hours ago and has 312 gems; level 31 with 98,765,432 coins was saved 9 hours ago
    /// and has 2,469,135, as the division drops the remainder. A level above 40 would put the save
    /// in the future.
    /// </summary>
    private static CloudSaveMetaData Summary(int level, int coins) =>
        new() { Saved = Clock.UtcNow.AddHours(level - 40), AccountLevel = level, Coins = coins, Gems = coins / 40 };

    /// <summary>
    /// Gives one message with a line break and a gift of four stacks, and an older one with
    /// neither.
    /// </summary>
    private static void News()
    {
        List<ProductStack> gift = [new(ProductID.Gems, 50), new(ProductID.Coins, 2500), new(1006001, 1, ItemRarity.Epic), new(ProductID.RingInsignia, 12)];
        var messages = Session.Get<NewsService>().Messages.Value;
        // The list belongs to the service and outlives the visit. Without clearing it, each
        // further language would add both messages again.
        messages.Clear();
        messages.Add(new("The lamps of the mine burn again",
            "The guild thanks everybody who carried oil down there, and pays what it promised.\nMind the third step.",
            Clock.UtcNow, new("THANKS", gift, null)));
        messages.Add(new("Pocketers are about",
            "They take what lies on the floor and run. Whoever catches one keeps all that it carries.", Clock.UtcNow.AddDays(-6)));
    }

    private static void Hint()
    {
        // The with expression changes a copy, so the table keeps its own delay. The cast means
        // that the order of Hints must agree with the numbers of HintType.
        Part<HintController>().SetHint(HintTable.InRun.Hints[(int)HintType.AltarCorruption] with { Delay = 0 });
        World.First<HintView>()!.Show();
    }

    /// <summary>
    /// The texts are fetched when the dialog is opened, so each round of ScreenWalk gets them in
    /// its own language.
    /// </summary>
    private static void Question() => Session.Get<WindowManager>().OpenDialog(
        Localization.Get("ui/continue_to_adventure"), Dialog.ResultType.YesOrNo, null, null, Localization.Get("ui/yes"),
        Localization.Get("ui/give_up_run"), Localization.Get("ui/continue_to_adventure_title"), Dialog.ButtonType.Negative);
}
