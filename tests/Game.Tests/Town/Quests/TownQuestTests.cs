/*
 * Does one deed after another in the town by clicks and checks that each one completes its own
 * quest and leaves the later ones open. The deeds share one visit and one stock of materials, and
 * some go on from the page on which the one before them ended, so their order matters. Quests that
 * the day does not offer in the wanted form come from Ask in QuestConditionTests.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;
using static Game.Tests.Town.QuestConditionTests;

namespace Game.Tests.Town;

/// <summary>The quests that are done in town, by clicks. The player's only help is that he is given the materials.</summary>
public sealed class TownQuestTests() : RealShop(Past.Beginner with { Level = 4, Coins = 50_000 })
{
    private const int Mace = 1001003;
    private const int SetMace = 1001013;

    [Fact]
    public void Each_deed_in_town_counts_for_its_own_quest_alone()
    {
        foreach (var material in Get<GameDesignDatabase>().MaterialItems.Values.Where(item => item.ItemType is ItemType.CraftMaterial or ItemType.Insignia))
            Give(material.ID, 20);
        Give(ProductID.HeroSoulShard, 20);
        Give(ProductID.Gems, 500);
        Give(Mace, 1, ItemRarity.Epic);
        (Quest Quest, Action Deed)[] deeds =
        [
            (OfToday("advert_cell"), ClimbTheLadder),
            (OfToday("upgrade_item"), UpgradeTheSword),
            (OfToday("upgrade_hero"), UpgradeTheHero),
            (OfToday("craft_item"), Forge),
            (OfToday("shop_chest"), () => BuyAChest(ShopCatalogue.WoodenChest)),
            (Ask("SpendProduct", ProductID.Gems, count: 40), () => BuyAChest(ShopCatalogue.IronChest)),
        ];
        // Asks for another offer than the two chests that are bought, and so must stay open to the
        // end.
        var otherOffer = Ask("PurchaseOffer", Shop.GetOfferIndex(ShopCatalogue.GildedChest));

        foreach (var (done, (_, deed)) in deeds.Index())
        {
            deed();
            Dismiss();
            // The whole row is compared after each deed. After the second of six it must read
            // true, true and four times false, so a deed that completes a later quest too early is
            // caught.
            Assert.Equal(deeds.Select((_, index) => index <= done), deeds.Select(entry => entry.Quest.IsWaitingForReward));
        }

        Assert.False(otherOffer.IsWaitingForReward);
    }

    private static Quest OfToday(string name) => Get<DailyQuestSystem>().GetQuests().Single(quest => quest.Title == $"quests/{name}");

    // Looks only at active tiles below the given screen, and throws if none shows the item.
    private static ItemThumbnailController TileOf(int item, SceneObject screen) =>
        screen.GetBelow<ItemThumbnailController>(inactiveToo: false).First(tile => tile.Item?.ID == item);

    private void ClimbTheLadder()
    {
        Click("ui/advert_ladder");
        Click(World.First<AdsStackRewardView>()!);
        Host.Until(() => Focused == MainMenuWindows.Rewards);
    }

    private void UpgradeTheSword()
    {
        Click("ui/page_heroes");
        Wait(0.4f);
        Click(TileOf(Get<EquipService>().Slots[EquipLayer.MeleeWeapon]!.ID, World.First<EquipInventoryView>()!.Object));
        Click("ui/upgrade");
    }

    // Does not open a page itself: it relies on the heroes' page, where UpgradeTheSword has left
    // the town.
    private void UpgradeTheHero()
    {
        Click("ui/upgrade");
        Assert.Equal(MainMenuWindows.HeroDetail, Focused);
        Click("ui/upgrade");
    }

    private void Forge()
    {
        Click("ui/crafting");
        Click("ui/craft_items");
        Click("ui/unlock");
        Click("ui/yes");
        Click(TileOf(SetMace, Manager.FocusedWindow!.Object));
        Click("ui/create");
    }

    // Goes to the shop first, so unlike the upgrades it does not depend on the page it starts
    // from.
    private void BuyAChest(ShopOffer chest)
    {
        GoToShop();
        Buy(PriceOf(chest)!);
    }
}
