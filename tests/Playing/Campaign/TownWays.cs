/*
 * Each errand is a short chain of clicks: a page's tab, then a button or a tile in a list, then
 * the buttons of the window that opened. All of them end in the one `Click` that takes a node,
 * which lets frames pass so that the next lookup sees what has changed. Nothing reports whether a
 * click landed; `Townsman` reads the services again after each errand and gives up when the same
 * one keeps coming back.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Playing;

/// <summary>The ways through the town's screens, by mouse; only lists are scrolled without the wheel. A click on what is not there does nothing.</summary>
internal sealed class TownWays(Session session)
{
    /// <summary>
    /// Read anew at each use, so it must be asked for after the click that opens the window. Null
    /// makes the searching `Click` do nothing.
    /// </summary>
    private static WindowView? Window => Session.Get<WindowManager>().FocusedWindow;

    /// <summary>Follows the tutorial's hand and answers windows until the town has nothing more to say.</summary>
    public void Settle()
    {
        const float quiet = 0.7f;
        var busy = Clock.RealTime;
        session.Until(() =>
        {
            // Whatever is still going on restarts the count, so the quiet has to last 0.7 s
            // without a break; a short gap between two windows does not end the wait.
            if (!Session.IsInTown || Window is not null || Session.Get<TutorialService>().CurrentPart is not null || World.First<NewLampMoment>()!.IsPlaying)
                busy = Clock.RealTime;
            return Clock.RealTime - busy > quiet;
        }, limit: 120);
    }

    public void Claim(string window, params string[] buttons) => Click(["ui/page_world", window, .. buttons]);

    /// <summary>
    /// The index counts from 0 and the buttons from 1: index 0 presses "Chest 1".
    /// </summary>
    public void ClaimDailyChest(int index) => Claim("ui/quests", "quests/daily", $"Chest {index + 1}");

    public void ClaimSeasonReward(int row)
    {
        Claim("ui/season");
        Click<SeasonRewardsCellController>(Window?.Object, cell => cell.Data is { Type: RewardsCellType.Free } data && data.Row == row);
    }

    public void Wear(EquipItem item)
    {
        Look(item);
        Click("ui/equip");
    }

    public void TakeOff(EquipItem item)
    {
        Look(item);
        Click("ui/unequip");
    }

    public void Upgrade(EquipItem item)
    {
        Look(item);
        Click("ui/upgrade");
    }

    public void Fuse(EquipItem item)
    {
        Click("ui/page_heroes", "ui/crafting", "ui/fuse");
        Click<ItemThumbnailController>(Window?.Object, tile => tile.Item == item);
        Click("ui/create", "ui/use_up");
    }

    public void Dismantle(EquipItem item)
    {
        Look(item);
        // The key is given twice because each is looked up only after the click before it has been
        // answered.
        Click("ui/take_apart", "ui/take_apart");
    }

    public void Consume(ConsumableItem item)
    {
        Look(item);
        Click("ui/consume");
    }

    public void Brew(CraftRecipeItem recipe)
    {
        Click("ui/page_heroes", "ui/crafting", "ui/alchemy");
        Click<ItemThumbnailController>(Window?.Object, tile => tile.Item == recipe);
        Click("ui/create");
    }

    public void Buy(int dungeon, DungeonShopOffer offer)
    {
        Click<Button>(ChallengeCard(dungeon), button => button.Object.Name == "ui/event_merchant");
        // A price tag does not know its offer, so the slot above it is asked what it sells.
        Click<PaymentPriceController>(Window?.Object, price => price.Object.GetAbove<ShopSlotController>()?.Content.Value == offer.Content.Value);
        Click("ui/buy");
    }

    public void Buy(ShopOffer offer)
    {
        Click("ui/page_shop");
        Click<PaymentPriceController>(World.First<ShopPageView>()?.Object, price => price.Object.GetAbove<ShopOfferController>()?.Offer == offer);
        Click("ui/buy");
    }

    public void UpgradeHero() => Click("ui/page_heroes", "ui/upgrade", "ui/upgrade");

    public void Upgrade(Talent talent)
    {
        Click("ui/page_heroes", "ui/upgrade");
        Click<TalentTreeNodeController>(Window?.Object, place => place.Talent.Value == talent);
        Click<PaymentPriceController>(Window?.Object, _ => true);
    }

    public void Upgrade(Perk perk)
    {
        Click("ui/page_perks");
        Click<PerkSlotController>(World.First<PlayerPerksView>()?.Object, card => card.Perk.Value == perk);
        Click("ui/upgrade");
    }

    public void ChooseDifficulty(GameDifficulty difficulty)
    {
        Click("ui/page_world", "ui/choose_difficulty");
        Click<ListItemController>(Window?.Object, row => row.Index == (int)difficulty);
        Click("ui/select");
    }

    public void TurnDungeon(bool onward)
    {
        Click("ui/page_world");
        var arrows = World.First<WorldPageView>()!.Object.GetBelow<DungeonSelectorView>().Single();
        // One click is one step; `Townsman` compares the shown dungeon with the wanted one and
        // calls again until they agree.
        Click((Node)(onward ? arrows._nextBtn : arrows._previousBtn)!);
    }

    public void Play() => Click("ui/page_world", "ui/play");

    public void EnterChallenge(int dungeon) => Click<PaymentPriceController>(ChallengeCard(dungeon), _ => true);

    /// <summary>Opens its page.</summary>
    private SceneObject? ChallengeCard(int dungeon)
    {
        Click("ui/page_events");
        // Null when no card shows this dungeon, and then nothing is clicked.
        return World.All<ChallengeDungeonController>().Find(card => card.DungeonData.Value!.ID == dungeon)?.Object;
    }

    private void Look(BaseItem item)
    {
        Click("ui/page_heroes");
        // The tile may hold another piece than the one asked for, so they are compared by their
        // traits. Whether it is worn counts too, or a worn piece could be opened in place of its
        // twin in the bag.
        Click<ItemThumbnailController>(World.First<HeroPageView>()?.Object, tile => tile.Item is { } shown && Likeness(shown) == Likeness(item));

        // pieces that are alike share a tile
        static (int, ItemRarity, int, bool?) Likeness(BaseItem item) => (item.ID, item.Rarity, item.Level, (item as EquipItem)?.IsEquiped.Value);
    }

    /// <summary>A page's name means its tab, which is left alone while the page is open.</summary>
    private void Click(params string[] keys)
    {
        foreach (var key in keys)
        {
            var isPage = key.StartsWith("ui/page_");
            // Page keys match only tabs and other keys only what is no tab. A key without a button
            // is skipped, and the rest are still tried.
            if (Hands.ButtonsFor(key).FirstOrDefault(button => button.Node is PageTab == isPage)?.Node is { } node and not PageTab { IsOpen: true })
                Click(node);
        }
    }

    /// <summary>Scrolls through the lists below the place until the wanted thing is in sight.</summary>
    private void Click<T>(SceneObject? place, Func<T, bool> isWanted) where T : Component
    {
        const int stops = 30;
        // The look comes before the scrolling, so position 0, set at stop 30, is searched only at
        // stop 31; hence the one stop more. Stop 15 sets 0.5.
        for (var stop = 0; place is not null && stop <= stops + 1; stop++)
        {
            var found = place.GetBelow<T>(inactiveToo: false).Where(isWanted).Select(thing => (Node)thing.Object);
            if (found.FirstOrDefault(node => IsOnScreen(node) && NextSelectable.IsInFront(node)) is { } inSight)
            {
                Click(inSight);
                return;
            }

            foreach (var list in place.GetBelow<Scroller>(inactiveToo: false))
                list.VerticalPosition = 1 - (float)stop / stops;
            // The lists need frames to move before the next look.
            session.Host.Step(2);
        }

        static bool IsOnScreen(Node node) => node.Corners.Center.Y > 0 && node.Corners.Center.Y < Screen.Size.Y;
    }

    private void Click(Node node)
    {
        const int framesToAnswer = 25;
        session.Host.Click(node);
        session.Host.Step(framesToAnswer);
    }
}
