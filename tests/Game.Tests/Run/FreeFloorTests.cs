/*
 * Measures where the display is drawn against the room behind it, in windows of several shapes.
 * BeginWide enters a room and sets the window's size, the tests fill the display and let game time
 * pass, and CanvasView.Collect then yields what is drawn. IsSolid picks out what hides something,
 * Covered gives its rectangle in pixels, and FloorAt carries a pixel to the floor, so that drawn
 * things and places in the room can be compared. The window's size is shared state, so it has to
 * be set before corners or letters are read.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>In a wide window the display keeps to the margins beside the widest floor that a room can have, wherever in the room that floor lies.</summary>
public sealed class FreeFloorTests : RealOuting
{
    /// <summary>
    /// Half the width of the widest floor in world units, measured from x = 0. If Side were 5 and
    /// Cell 2, it would be 11, and the floor would reach from -11 to 11.
    /// </summary>
    private const float HalfFloor = (Plan.Side + 0.5f) * Plan.Cell;

    /// <summary>The boss's bar, what belongs to a figure or a thing on the floor, and the moment in which the last wave is called out.</summary>
    private static readonly string[] MayCover = ["Boss", "Following", "Striker", "Numbers", "Names of things", "Last wave's call", "Opening", "Captions"];

    [Theory]
    [InlineData(-7, 1280, 720)]
    [InlineData(7, 1280, 720)]
    [InlineData(-7, 1280, 800)]
    [InlineData(7, 1200, 800)]
    public void A_full_display_leaves_the_floor_free_on_whichever_side_the_hero_stands(float x, int width, int height)
    {
        BeginWide(new Outing(6, GameDifficulty.Hard) { Piece = "Ground 2" }, width, height);
        // Inactive creatures show no signs of their own, and the display is not faded on their
        // account.
        Living.ForEach(creature => creature.Object.Active = false);
        Assert.True(Ground.Nearest(new Vector3(x, 0, 8), 4, out var side));
        Hero.At(side.X, side.Z);
        Curse();
        // Two units from the hero towards the middle: for x = -7 the sign is negative, so the
        // creature stands to his right, and for x = 7 to his left.
        Outing.Summon(Halberd, side - MathF.Sign(x) * 2 * Vector3.UnitX, CreatureQuality.Elite);
        Screen<GoblinSpawnAlertController>().GoblinSpawnAlert();
        Host.Until(() => Shows(Localization.Get("combat/pocketer_alert")), limit: 6); // whoever is read about has his moment first
        Wait(0.5f);
        // Makes sure that the elite's name is really shown; without it the display would not be
        // full and the next check would prove less.
        Assert.Contains(World.All<Label>(), label => label.Text.StartsWith("Halberd the ", StringComparison.Ordinal));
        AssertFloorIsFree();
    }

    /// <summary>A red circle lay half under them.</summary>
    [Theory]
    [InlineData(1280, 720, 0.29f)]
    [InlineData(540, 960, 0.2f)]
    public void Whoever_fights_in_the_near_right_corner_is_seen_above_the_buttons_with_the_floor_before_him(int width, int height, float buttons)
    {
        BeginWide(new Outing(6) { Piece = "Ground 0" }, width, height);
        LetTheHeroEndureAll();
        Living.ForEach(static creature => creature.Object.Active = false);
        Assert.True(Ground.Nearest(new Vector3(7, 0, 2), 1, out var corner));
        Tame(Outing.Summon(Halberd, corner - 3 * Vector3.UnitX));
        // Holds the hero in the corner for 3 seconds, stepping the game in between, so that no
        // blow or push moves him before the picture is measured.
        for (var end = Clock.Time + 3; Clock.Time < end; Host.Step())
            Hero.At(corner.X, corner.Z);
        // The point lies one unit nearer than the hero, and its height is a share of the window:
        // 0.29 of 720 pixels is about 209, the least height at which it clears the buttons.
        Assert.InRange(Camera.Main!.ToView(corner - Vector3.UnitZ).Y, buttons, 0.5f);
    }

    [Fact]
    public void So_does_every_timed_hint()
    {
        BeginWide(new Outing(2));
        foreach (var hint in HintTable.InRun.Hints.Where(hint => hint.Duration > 0))
        {
            // Repeated for each hint, because others may have appeared while the last one was
            // shown.
            Living.ForEach(creature => creature.Object.Active = false);
            Screen<HintController>().SetHint(hint);
            Workflow.Instance.ViewLocator.Get<HintView>()!.Show();
            Wait(1);
            Assert.True(Shows(Localization.Get(hint.Text)));
            AssertFloorIsFree();
        }
    }

    [Fact]
    public void So_do_an_activity_s_banner_and_gauges()
    {
        BeginWide(new Outing(1002) { Piece = "Hold the lamp" });
        Wait(1);
        Assert.True(World.First<RoomActivityInfoView>()!.IsShowed);
        // Checked once before the activity runs and again while it runs, since the banner and the
        // gauges need not be shown at the same time.
        AssertFloorIsFree();
        Host.Until(() => World.First<MapRoomActivityController>()!.IsRunning);
        Wait(0.5f);
        AssertFloorIsFree();
    }

    [Fact]
    public void In_a_tall_window_every_timed_hint_and_every_sentence_lies_below_the_hero()
    {
        BeginWide(new Outing(2), 720, 1280);
        Living.ForEach(creature => creature.Object.Active = false);
        foreach (var hint in HintTable.InRun.Hints.Where(hint => hint.Duration > 0))
        {
            Screen<HintController>().SetHint(hint);
            Workflow.Instance.ViewLocator.Get<HintView>()!.Show();
            Wait(1);
            // Names lists the ancestors too, so this finds the solid graphics anywhere beneath a
            // node called Hint.
            var card = CanvasView.Collect().ToArray().Where(drawn => IsSolid(drawn, []) && Names(drawn.Graphic.Node).Contains("Hint")).ToArray();
            Assert.NotEmpty(card);
            // Max is the upper right corner, so the card's top edge is carried to the floor.
            // Smaller Z is nearer and lower in the picture, and the edge must stay more than one
            // unit before the hero.
            Assert.All(card, drawn => Assert.True(FloorZ(Covered(drawn).Max) < Hero.Object.Position.Z - 1, hint.Text));
        }

        // The hint has to be gone first, so that the sentence is measured in the place it takes
        // alone.
        Workflow.Instance.ViewLocator.Get<HintView>()!.Hide();
        Wait(1);
        Screen<CaptionController>().Tell("combat/rooted", CaptionWeight.Danger);
        Wait(1);
        Assert.True(FloorZ(((Node)World.ByName("Plate")!).Corners.UpperRight) < Hero.Object.Position.Z - 1);
    }

    [Theory]
    [InlineData(400, 800)]
    [InlineData(720, 1280)]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(1680, 1050)]
    [InlineData(720, 1280, true)]
    [InlineData(1280, 720, true)]
    public void No_part_of_a_full_display_covers_another(int width, int height, bool hasBanner = false)
    {
        BeginWide(new Outing(6, GameDifficulty.Hard), width, height, hasBanner);
        Living.ForEach(creature => creature.Object.Active = false);
        Curse();
        Outing.Summon(Halberd, Hero.Object.Position + new Vector3(0, 0, 2), CreatureQuality.Elite);
        // Shown directly, as this room has no boss, so that his bar takes its place among the
        // parts compared.
        Screen<HPBarsManager>().BossHpBarView.Show();
        // With ignoreIfVisited off the hint comes even if the save has seen it already.
        Get<HintService>().Show(HintType.Charge, ignoreIfVisited: false);
        Screen<GoblinSpawnAlertController>().GoblinSpawnAlert();
        Get<DungeonInventory>().Put(ProductID.Coins, 100, ItemRarity.Common, ignoreAnalytics: true);
        Wait(1);
        AssertPartsAreApart(hasBanner);

        GoOn(new Outing(1002) { Piece = "Hold the lamp" });
        // Done again after the change of room, so that the banner's setting reaches the components
        // that exist now.
        Resize(width, height, hasBanner);
        Curse();
        Host.Until(() => World.First<MapRoomActivityController>()!.IsRunning);
        Wait(0.5f);
        AssertPartsAreApart(hasBanner);
    }

    [Fact]
    public void Under_an_advert_banner_every_window_of_a_run_still_fits()
    {
        var fitting = 0;
        BeginWide(new Outing(3), hasBanner: true);
        // Only pieces that are also products can be granted; they fill the inventory, so that its
        // windows have something to show.
        foreach (var piece in Get<GameDesignDatabase>().EquipItems.Keys.Where(Get<GameDesignDatabase>().Products.ContainsKey))
            Get<InventoryService>().Grant(new ProductStack(piece, 1, ItemRarity.Epic));
        new ScreenWalk(Wait) { Seen = (name, _) => AssertFits(name, WindowNode.Of(Manager.FocusedWindow)) }.WalkOnce();
        // Guards against a walk that opens hardly any window and would pass without having checked
        // much.
        Assert.InRange(fitting, 10, 50);

        void AssertFits(string name, WindowNode? window)
        {
            if (window is null or { IsMoment: true })
                return;
            var (min, max) = (window.Panel.Corners.LowerLeft, window.Panel.Corners.UpperRight);
            // Cutting the panel to the free area must leave its size unchanged. A panel 600 pixels
            // high of which 20 lie under the banner would come back 580 high and fail.
            Assert.True(Rect.Between(min, max).Within(new Rect(default, Free(hasBanner: true))).Size == max - min, $"{name} from {min} to {max}");
            fitting++;
        }
    }

    /// <summary>
    /// The first two parts take the defaults and fade to between 0.1 and 0.3; the others must stay
    /// at 0.6 or more.
    /// </summary>
    [Theory]
    [InlineData(typeof(CurseBarView))]
    [InlineData(typeof(WavesView))]
    [InlineData(typeof(AbilitySlotView), 0.6f, 0.8f)] // at the door whoever was to press it did not find it
    [InlineData(typeof(ChargeAttackView), 0.6f, 0.8f)]
    [InlineData(typeof(HeroVitalsView), 0.6f, 0.8f)] // his health can still be read at a glance
    public void The_display_goes_faint_over_the_signs_of_a_creature(Type part, float least = 0.1f, float most = 0.3f)
    {
        BeginWide(new Outing(5));
        LetTheHeroEndureAll();
        Living.ForEach(creature => creature.Object.Active = false);
        var meter = World.All<BaseView>().Find(view => view.GetType() == part)!.Object.Get<FadeGroup>()!;
        Wait(1.5f);
        Assert.Equal(1, meter.Opacity);
        var place = ((Node)meter.Object).Corners;
        // The creature's foot is set 60 pixels below the middle of the part, so that its body
        // rises behind it.
        var creature = Dummy(FloorAt((place.LowerLeft + place.UpperRight) / 2 - Vector2.UnitY * 60));
        Wait(1.5f);
        Assert.InRange(meter.Opacity, least, most);
        Kill(creature);
        Wait(2.5f);
        Assert.Equal(1, meter.Opacity);
    }

    /// <summary>At the door it faded.</summary>
    [Fact]
    public void The_count_of_the_waves_can_be_read_also_while_the_hero_stands_behind_it()
    {
        BeginWide(new Outing(3));
        LetTheHeroEndureAll();
        Wait(1);
        var count = World.First<WavesView>()!._waves.Text!;
        // The hero stands 40 pixels below the middle of the count, where a creature would make
        // this part faint.
        Hero.Object.Position = FloorAt((count.Node.Corners.LowerLeft + count.Node.Corners.UpperRight) / 2 - Vector2.UnitY * 40);
        Wait(1.5f);
        Assert.Equal(1, CanvasView.Collect().ToArray().Single(drawn => drawn.Graphic == count).Opacity);
    }

    [Fact]
    public void The_news_of_a_power_up_hides_nobody_and_can_be_read_all_the_same()
    {
        BeginWide(new Outing(5));
        LetTheHeroEndureAll();
        Living.ForEach(creature => creature.Object.Active = false);
        Get<MapEnemiesModule>().RemainingEnemyCount = 0; // in a fight it is not shown
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(2005, 1), ignoreAnalytics: true);
        Wait(1.2f);
        // The view may hold several fade groups; the one on the NoticeNode belongs to the card.
        var card = World.First<GainedPowerupView>()!.Object.GetBelow<FadeGroup>(inactiveToo: false).Single(fade => fade.Object is NoticeNode);
        Assert.Equal(1, card.Opacity);
        Dummy(FloorAt(((Node)card.Object).Corners.Area.Center - Vector2.UnitY * 60));
        Wait(1.5f);
        Assert.InRange(card.Opacity, 0.1f, 0.5f);
        Assert.True(card.KeepsTexts);
    }

    /// <summary>Also at the near end of a room, and if he was shot from beyond the picture.</summary>
    [Theory]
    [InlineData(1280, 720, 3)]
    [InlineData(1280, 720, 15)]
    [InlineData(720, 1280, 3)]
    [InlineData(400, 640, 3)]
    public void Who_has_fallen_and_who_has_felled_him_are_seen_above_the_offer_to_get_up(int width, int height, float away)
    {
        BeginWide(new Outing(5, GameDifficulty.Medium), width, height);
        Living.ForEach(creature => creature.Object.Active = false);
        Assert.True(Ground.Nearest(Hero.Object.Position + Vector3.UnitZ * away, 4, out var place));
        var striker = Dummy(place);
        Wait(0.5f);
        // This hit of one point comes before Kill, because it carries the striker's weapon and so
        // tells who felled the hero.
        Hero.GetHit(new Hit(striker.Module<MeleeWeaponCombatModule>(), default, default, 1), out _);
        Kill(Hero);
        Host.Until(() => Focused == Windows.GameDeath, limit: 6);
        Wait(0.5f);
        var (panel, home) = (WindowNode.Of(Manager.FocusedWindow)!.Panel.Corners, (Node)World.First<GameDeathView>()!._cancelButton);
        Assert.True(panel.Area.Shrink(16 * Quendal.Engine.Screen.Unit).Contains(home.Corners.LowerLeft)); // with the frame of whoever plays by keys
        // The top edge of the panel, which is the foot of the space left for the two figures.
        var foot = panel.UpperLeft.Y;
        foreach (var one in (Character[])[Hero, striker])
        {
            var seen = Camera.Main!.ToView(one.Object.Position);
            // ToView gives shares of the window, so the height is multiplied back to pixels before
            // it is compared with the panel; 20 pixels are kept between them.
            Assert.InRange(seen.Y * Quendal.Engine.Screen.Size.Y, foot + 20, Quendal.Engine.Screen.Size.Y);
            Assert.InRange(seen.X, 0, 1);
        }
    }

    [Theory]
    [InlineData(400, 640)]
    [InlineData(540, 960)]
    [InlineData(720, 1280)]
    public void In_a_tall_window_the_news_of_a_power_up_lies_below_the_hero_who_has_just_come_in_and_above_a_hint(int width, int height)
    {
        BeginWide(new Outing(5), width, height);
        // Forgotten first, since a hint that counts as visited might not be shown again.
        Get<HintService>().VisitedHints.Remove((int)HintType.Corruption);
        Get<HintService>().Show(HintType.Corruption);
        Get<MapEnemiesModule>().RemainingEnemyCount = 0; // in a fight it is not shown
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(2005, 1), ignoreAnalytics: true);
        Wait(0.5f);
        var news = Place(World.First<GainedPowerupView>()!);
        var hint = Place(World.First<HintView>()!);
        // Pixels count upwards: the foot of the news must be above the top of the hint, and its
        // own top below the hero's feet.
        Assert.True(news.Bottom > hint.Top);
        Assert.True(news.Top < Camera.Main!.ToView(Hero.Object.Position).Y * height);

        // Goes from the first label that lies directly in a NoticeNode to that node, since the
        // view itself may be larger than the card.
        static Rect Place(Component view) =>
            view.Object.GetBelow<Label>(inactiveToo: false).Select(label => label.Object.Parent).OfType<NoticeNode>().First().Corners.Area;
    }

    /// <summary>Wherever in the picture its owner stands, and in every language.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void No_word_of_a_fight_lies_under_the_display_or_leaves_the_picture(int width, int height)
    {
        EnterAlone(new Outing(5));
        Resize(width, height, hasBanner: false);
        foreach (var _ in Tongue.Each())
            foreach (var place in (Vector2[])
                [new(0.03f, 0.97f), new(0.2f, 0.93f), new(0.5f, 0.98f), new(0.8f, 0.9f), new(0.97f, 0.8f), new(0.02f, 0.4f), new(0.95f, 0.1f)])
            {
                // A bare object is enough as the owner of a word. In a window of 1280 by 720 the
                // first place is pixel (38.4, 698.4), carried to the floor below it.
                var owner = World.Add(new SceneObject { Position = FloorAt(place * Quendal.Engine.Screen.Size) });
                GuaranteedRandom.Init(null); // nobody has read it before
                Screen<InjuriesController>().ShowWord(owner, "combat/too_early");
                Wait(0.2f);
                var seen = CanvasView.Collect().ToArray();
                var word = Covered(seen.Single(drawn => drawn.Graphic is Label label && label.Text == Localization.Get("combat/too_early")));
                Assert.True(word.Within(new Rect(default, Quendal.Engine.Screen.Size)) == word, $"{Localization.CurrentLanguage}, {place}: {word}");
                // Only solid graphics in these three groups count as the display here, and an
                // overlap of a hair is let pass.
                var covered = seen.Where(drawn => IsSolid(drawn, []) && Overlap(Covered(drawn), word)
                    && Names(drawn.Graphic.Node).Intersect(["Hero's corner", "Run's corner", "Abilities"]).Any()).Select(drawn => drawn.Graphic.Object.Path);
                Assert.False(covered.Any(), $"{Localization.CurrentLanguage}, {place}: {word} lies on {string.Join(", ", covered)}");
                // The word must be gone before the next place, because Single throws when two
                // labels show the same text.
                owner.Destroy();
                Wait(0.1f);
            }
    }

    /// <summary>
    /// The window is resized only after the room has begun, since Resize looks for banner
    /// components that are already in the world.
    /// </summary>
    private void BeginWide(Outing outing, int width = 1280, int height = 720, bool hasBanner = false)
    {
        Begin(outing);
        Resize(width, height, hasBanner);
    }

    private void Resize(int width, int height, bool hasBanner)
    {
        World.All<SafeAreaBannerOffset>().ForEach(banner => banner._test = hasBanner);
        // The first size differs from those the tests ask for, so the second is a change even if
        // the window already had it.
        foreach (var size in (Vector2[])[new(1920, 1200), new(width, height)]) // only a change makes room for the banner
        {
            Quendal.Engine.Screen.Size = size;
            Host.Step(2);
        }
    }

    /// <summary>As often as possible.</summary>
    private static void Curse()
    {
        const int most = 5;
        // The number of slots is set before Play, and the curses are added only after it, so that
        // there is room for all five.
        Hero.CurseModule!.OpenedCurseSlotsOnStartup = most;
        Hero.CurseModule.Play();
        foreach (var curse in Get<GameDesignDatabase>().Curses.Keys.Take(most))
            Hero.CurseModule.AddCurse(Get<CurseService>().GetCurse(curse), show: false);
    }

    private static void AssertPartsAreApart(bool hasBanner)
    {
        // Gathers the rectangles of the solid graphics by the part they belong to; whatever has no
        // part is left out.
        var parts = CanvasView.Collect().ToArray().Where(drawn => IsSolid(drawn, [])).GroupBy(drawn => PartOf(drawn.Graphic.Node), Covered)
            .Where(part => part.Key is not null).ToArray();
        // A full display has at least 8 parts; with fewer the comparison below would pass without
        // showing much.
        Assert.InRange(parts.Length, 8, 20);
        var window = new Rect(default, Free(hasBanner));
        foreach (var part in parts)
        {
            Assert.All(part, pixels => Assert.True(pixels.Within(window) == pixels, $"{part.Key} is cut off"));
            // Compares single rectangles and not the outlines of whole parts, so one part may lie
            // in a gap of another.
            foreach (var other in parts.Where(other => other != part))
                Assert.False(part.Any(pixels => other.Any(covered => Overlap(pixels, covered))), $"{part.Key} and {other.Key}");
        }

        // Climbs until it meets a notice, a direct child of one of the four named groups, or
        // Abilities. A label deep in a gauge thus counts as that child of Gauges, and whatever
        // reaches the root gives null.
        static SceneObject? PartOf(SceneObject? node) =>
            node is null or NoticeNode or { Parent.Name: "Hero's corner" or "Gauges" or "Run's corner" or "Middle" } or { Name: "Abilities" } ? node
            : PartOf(node.Parent);
    }

    /// <summary>In every language.</summary>
    private void AssertFloorIsFree()
    {
        foreach (var _ in Tongue.Each())
        {
            // Two steps let the texts of the new language be set and laid out before their letters
            // are measured.
            Host.Step(2);
            var covering = CanvasView.Collect().ToArray().Where(drawn => IsSolid(drawn, MayCover)).Where(LiesOverFloor)
                .Select(drawn => $"{string.Join('/', Names(drawn.Graphic.Node))} {drawn.Pixels.Min} to {drawn.Pixels.Max}");
            Assert.False(covering.Any(), $"Over the floor in {Localization.CurrentLanguage}:\n{string.Join('\n', covering.Distinct())}");
            Assert.Empty(Legibility.Faults());
        }
    }

    /// <summary>Shades and glows hide nothing.</summary>
    private static bool IsSolid(DrawnGraphic drawn, string[] except) =>
        drawn.Opacity > 0.1f && drawn.Graphic is Label or Image { Color.A: > 0.5f } && drawn.Pixels.Width < Quendal.Engine.Screen.Size.X
        && (drawn.Graphic as Image)?.Sprite != Shapes.Glow && !Names(drawn.Graphic.Node).Intersect(except).Any();

    private static bool LiesOverFloor(DrawnGraphic drawn)
    {
        var points = Points(drawn);
        // Tests whether the width of the graphic crosses the floor, not whether a corner lies on
        // it. With a half floor of 11, corners at -15 and 15 count as covering, while -15 and -12
        // lie beside it. A text without letters covers nothing.
        return points.Any(point => FloorX(point) < HalfFloor) && points.Any(point => FloorX(point) > -HalfFloor);
    }

    private static Rect Covered(DrawnGraphic drawn)
    {
        var points = Points(drawn);
        // The smallest upright rectangle around the points. It needs at least one, since Aggregate
        // throws on an empty sequence.
        return Rect.Between(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    }

    /// <summary>The corners of a picture, or where a text has its letters.</summary>
    private static Vector2[] Points(DrawnGraphic drawn)
    {
        // A label's node can be much wider than its text, so labels are measured by their letters
        // and only pictures by these corners.
        var room = drawn.Graphic.Node.Corners;
        return drawn.Graphic is Label label
            ? [.. label.Letters.ToArray().Select(letter => Vector2.Transform(letter.At, drawn.ToWindow))]
            : [room.LowerLeft, room.LowerRight, room.UpperLeft, room.UpperRight];
    }

    /// <summary>In pixels, up to the banner.</summary>
    private static Vector2 Free(bool hasBanner) => Quendal.Engine.Screen.Size - new Vector2(0, hasBanner ? SafeAreaBannerOffset.BannerHeight : 0);

    /// <summary>Icons may stand out of their bars by a hair.</summary>
    private static bool Overlap(Rect one, Rect other) => !one.Within(other).Shrink(3).IsEmpty;

    /// <summary>
    /// Tells how far to the side a pixel lies in the room, for comparison with HalfFloor.
    /// </summary>
    private static float FloorX(Vector2 pixel) => FloorAt(pixel).X;

    private static float FloorZ(Vector2 pixel) => FloorAt(pixel).Z;

    private static Vector3 FloorAt(Vector2 pixel)
    {
        var (from, direction) = Camera.Main!.RayAt(pixel);
        // Follows the ray until its height is 0. From (0, 10, 0) along (0, -0.5, 0.8) that takes
        // 20 lengths and ends at (0, 0, 16). The ray must not run level, or the division gives no
        // finite point.
        return from - direction * from.Y / direction.Y;
    }

    /// <summary>
    /// Lists the names from the root down to the node itself, so a search for a name also finds
    /// whatever lies beneath its bearer.
    /// </summary>
    private static IEnumerable<string> Names(SceneObject? node) => node is null ? [] : Names(node.Parent).Append(node.Name);
}
