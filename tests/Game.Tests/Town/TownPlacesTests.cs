/*
 * Checks which places of the town are open to a player and when the next ones come. Each test
 * begins as a beginner whose place hints were removed by ForgetPlaces, then changes tutorial
 * parts, reached rooms or perks. Most of them call VisitAgain before they look, since places open
 * from visit to visit. Seen answers by searching the world for the buttons named in Later, so the
 * tests judge by what stands in the scene, and partly by what TownPlaces reports.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The town grows with the player: after the first run it has little more than the gate.</summary>
public sealed class TownPlacesTests() : RealTown(Past.Beginner with { KnowsTheTown = false, More = ForgetPlaces })
{
    // Seen filters this list, so its order is the order of every result, and its length is the
    // number of buttons that must have come in the end.
    private static readonly string[] Later =
    [
        "ui/page_shop", "ui/page_events", "ui/page_perks", "ui/quests", "ui/dungeon_quests", "ui/daily_login", "ui/magic_chest", "ui/advert_ladder",
        "ui/boosters", "ui/season", "ui/crafting",
    ];

    // Evaluated anew on each enumeration, against the world of that moment. To compare two moments
    // a test has to copy it first, as in [.. Seen].
    private static IEnumerable<string> Seen => Later.Where(name => World.All<Button>().Any(button => button.Object.Name == name));

    [Fact]
    public void Each_visit_brings_something_new_which_stays()
    {
        Assert.Empty(Seen);
        VisitAgain();
        Assert.Empty(Seen); // without a further run there is nothing to do with it

        // With these parts done and a further dungeon reached, the visits below have something to
        // open, unlike the two above.
        var tutorial = Get<TutorialService>().Tutorial;
        tutorial.EquipTutorialPart.Done = tutorial.MainStoryTutorialPart.Done = tutorial.PerksTutorialPart.Done = true;
        string[] before = [];
        // The promise is read once and checked against every later visit: if it were 3, the shop
        // would have to be closed on visits 1 and 2 and open from the third on.
        var (promised, visits) = (Get<TownPlaces>().VisitsUntil(TownPlace.Shop), 0);
        for (var lamps = 2; lamps <= 4; lamps++)
        {
            Get<DungeonService>().SetReachedRoom(lamps, 0, 99);
            // Visits repeat until one brings no tale, so each lamp's news is used up before the
            // next dungeon counts as reached.
            for (var isNew = true; isNew;)
            {
                VisitAgain();
                Wait(1);
                Dismiss();
                Assert.Equal(++visits >= promised, Get<TownPlaces>().IsOpen(TownPlace.Shop));
                isNew = Screen<TaleController>().Tale.Value is not null;
                string[] now = [.. Seen];
                // Nothing seen before may vanish, and buttons may be added only on a visit that
                // also has a tale to tell.
                Assert.True(before.All(now.Contains) && (isNew || now.Length == before.Length), $"{lamps} lamps: {string.Join(' ', now)}");
                before = now;
                Assert.Equal(
                    Get<TownPlaces>().IsOpen(TownPlace.Parcels), Get<ShopService>().BundlesProvider.Bundles.Value.Exists(GuildParcels.All.Contains));
                // The chest may be announced only when there is something in it to claim.
                if (Get<TownPlaces>().News.Contains(TownPlace.MagicChest))
                    Assert.True(Get<MagicChestService>().IsFull);
            }
        }

        // Both hold names from Later alone, so equal lengths mean that all have come.
        Assert.Equal(Later.Length, before.Length);
    }

    /// <summary>The same perk would open the workshop's still only with the next visit.</summary>
    [Fact]
    public void Who_buys_the_key_to_a_bench_finds_the_workshop_open()
    {
        const int alchemy = 22;
        Get<TutorialService>().Tutorial.EquipTutorialPart.Complete();
        VisitAgain();
        string[] before = [.. Seen];
        Give(ProductID.Coins, 10_000);
        var window = Screen<PerkDetailController>();
        window.SetData(Get<PlayerPerksService>().GetPerkByID(alchemy));
        window.UpgradeCommand();
        Host.Step();
        // No visit lies between the purchase and this check, only one step. Except leaves what is
        // new since the copy, in the order of Later.
        Assert.Equal(["ui/boosters", "ui/crafting"], Seen.Except(before));
    }

    [Fact]
    public void What_is_closed_cannot_be_reached_by_keys()
    {
        Get<TutorialService>().Tutorial.EquipTutorialPart.Complete();
        VisitAgain();
        // Three presses each way push against both ends of the open pages, and the range is
        // checked after every one.
        foreach (var key in (Key[])[Key.PageUp, Key.PageUp, Key.PageUp, Key.PageDown, Key.PageDown, Key.PageDown])
        {
            Host.Press(key);
            Wait(0.5f);
            Assert.InRange(World.First<HorizontalScrollSnapValidator>()!._scrollSnap.Page, 1, TownPages.Home);
        }
    }

    [Theory]
    [InlineData("Old lamplighter", "town/quests_later")]
    [InlineData("Smith", "town/workshop_later", 3)]
    [InlineData("Place", "town/stall", 4)]
    [InlineData("Place", "town/lamps", 0, -1)]
    public void Whoever_asks_before_a_place_opens_hears_what_it_is_for_and_when_it_does(string name, string answer, int runs = 0, int side = 1)
    {
        Get<TutorialService>().Tutorial.EquipTutorialPart.Complete();
        VisitAgain();
        var bubble = World.First<SpeechBubble>()!;
        Assert.False(bubble.IsSpeaking);
        // Several figures can share a name. MaxBy takes the rightmost for side 1 and the leftmost
        // for side -1: of X = -3 and X = 4, side -1 compares 3 with -4 and picks the first.
        var control = World.All<FigureControl>().Where(control => control.Object.Name == name).MaxBy(control => side * control.Body.Position.X)!;
        Click(control);
        Host.Step();
        Assert.Equal((true, null), (bubble.IsSpeaking, Focused));
        Assert.Equal(Localization.Get(answer).Replace("{value}", $"{runs}"), bubble.Object.GetBelow<Label>().Single().Text);
    }

    [Fact]
    public void The_lamps_that_were_lit_in_dungeons_burn_beside_the_gate()
    {
        // Six lamps in all: one dungeon more moves one from dead to lit, so 1 and 5 become 2 and
        // 4.
        Assert.Equal((1, 5), (Count(PropModels.LitGreatLamp), Count(PropModels.DeadGreatLamp)));
        Get<DungeonService>().SetReachedRoom(DungeonService.SecondDungeonID, 0, 99);
        VisitAgain();
        Assert.Equal((2, 4), (Count(PropModels.LitGreatLamp), Count(PropModels.DeadGreatLamp)));

        static int Count(Figure lamp) => World.All<Model>().Count(model => model.Figure == lamp);
    }

    [Fact]
    public void Who_knew_the_town_before_it_opened_step_by_step_keeps_all_of_it()
    {
        // The part is done although no hint from Gate upwards is stored. That pair of facts marks
        // the older player, and one visit must then show everything.
        Get<TutorialService>().Tutorial.EquipTutorialPart.Done = true;
        ForgetPlaces(DIContainer.Application!);
        VisitAgain();
        Dismiss();
        Assert.Equal(Later, Seen);
    }

    // Places are stored among the hints under their enum numbers, so cutting from Gate upwards
    // forgets the places and keeps hints with lower numbers.
    private static void ForgetPlaces(DIContainer services) => services.Get<HintService>()!.VisitedHints.RemoveAll(shown => shown >= (int)TownPlace.Gate);
}
