using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>In a wide window the display keeps to the margins beside the widest floor that a room can have, wherever in the room that floor lies.</summary>
public sealed class FreeFloorTests : RealOuting
{
    private const int Languages = 8, Halberd = 304;
    private const float HalfFloor = (Plan.Side + 0.5f) * Plan.Cell;

    /// <summary>The boss's bar, and what belongs to a figure or a thing on the floor.</summary>
    private static readonly string[] MayCover = ["Boss", "Following", "Numbers", "Names of things"];

    [Theory]
    [InlineData(-7, 1280, 720)]
    [InlineData(7, 1280, 720)]
    [InlineData(-7, 1280, 800)]
    [InlineData(7, 1200, 800)]
    public void A_full_display_leaves_the_floor_free_on_whichever_side_the_hero_stands(float x, int width, int height)
    {
        BeginWide(new Outing(6, GameDifficulty.Hard, Room: 9), width, height);
        Living.ForEach(creature => creature.Object.Active = false);
        Assert.True(Ground.Nearest(new Vector3(x, 0, 11), 4, out var side));
        Hero.At(side.X, side.Z);
        foreach (var curse in (int[])[1, 6, 8])
            Hero.CurseModule!.AddCurse(Get<CurseService>().GetCurse(curse), show: false);
        Outing.Summon(Halberd, side - MathF.Sign(x) * 2 * Vector3.UnitX, CreatureQuality.Elite);
        Screen<GoblinSpawnAlertController>().GoblinSpawnAlert();
        Wait(1);
        Assert.True(Shows("Halberd") && Shows(Localization.Get("combat/pocketer_alert")));
        AssertFloorIsFree();
    }

    [Fact]
    public void So_does_every_timed_hint()
    {
        BeginWide(new Outing(2));
        Living.ForEach(creature => creature.Object.Active = false);
        foreach (var hint in HintTable.InRun.Hints.Where(hint => hint.Duration > 0))
        {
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
        AssertFloorIsFree();
        Host.Until(() => World.First<MapRoomActivityController>()!.IsRunning);
        Wait(0.5f);
        AssertFloorIsFree();
    }

    [Fact]
    public void In_a_tall_window_no_message_covers_another_or_the_elite_s_bar()
    {
        Begin(new Outing(6, GameDifficulty.Hard));
        Quendal.Engine.Screen.Size = new Vector2(720, 1280);
        Living.ForEach(creature => creature.Object.Active = false);
        Outing.Summon(Halberd, Hero.Object.Position + new Vector3(0, 0, 2), CreatureQuality.Elite);
        Get<HintService>().Show(HintType.Charge, ignoreIfVisited: false);
        Screen<GoblinSpawnAlertController>().GoblinSpawnAlert();
        Wait(1);
        var seats = CanvasView.Collect().ToArray().Where(IsSolid).GroupBy(drawn => SeatOf(drawn.Graphic.Node), Covered)
            .Where(seat => seat.Key is not null).ToArray();
        Assert.Equal(3, seats.Length);
        Assert.All(seats, seat => Assert.DoesNotContain(
            seats.Where(other => other != seat).SelectMany(other => other), pixels => seat.Any(part => !part.Within(pixels).IsEmpty)));

        static SceneObject? SeatOf(SceneObject? node) => node is null or NoticeNode or { Name: "Minion" } ? node : SeatOf(node.Parent);
    }

    private void BeginWide(Outing outing, int width = 1280, int height = 720)
    {
        Begin(outing);
        Quendal.Engine.Screen.Size = new Vector2(width, height);
    }

    /// <summary>In every language.</summary>
    private void AssertFloorIsFree()
    {
        var language = AppSettings.Instance.Language;
        for (var i = 0; i < Languages; i++)
        {
            language.Value = Localization.Neighbour(language.Value, 1);
            Host.Step(2);
            var covering = CanvasView.Collect().ToArray().Where(IsSolid).Where(LiesOverFloor)
                .Select(drawn => $"{string.Join('/', Names(drawn.Graphic.Node))} {drawn.Pixels.Min} to {drawn.Pixels.Max}");
            Assert.False(covering.Any(), $"Over the floor in {Localization.CurrentLanguage}:\n{string.Join('\n', covering.Distinct())}");
            Assert.Empty(Legibility.Faults());
        }
    }

    /// <summary>Shades and glows hide nothing.</summary>
    private static bool IsSolid(DrawnGraphic drawn) =>
        drawn.Opacity > 0.1f && drawn.Graphic is Label or Image { Color.A: > 0.5f } && drawn.Pixels.Width < Quendal.Engine.Screen.Size.X
        && (drawn.Graphic as Image)?.Sprite != Shapes.Glow && !Names(drawn.Graphic.Node).Intersect(MayCover).Any();

    private static bool LiesOverFloor(DrawnGraphic drawn)
    {
        var points = Points(drawn);
        return points.Any(point => FloorX(point) < HalfFloor) && points.Any(point => FloorX(point) > -HalfFloor);
    }

    private static Rect Covered(DrawnGraphic drawn)
    {
        var points = Points(drawn);
        return Rect.Between(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    }

    /// <summary>The corners of a picture, or where a text has its letters.</summary>
    private static Vector2[] Points(DrawnGraphic drawn)
    {
        var room = drawn.Graphic.Node.Corners;
        return drawn.Graphic is Label label
            ? [.. label.Letters.ToArray().Select(letter => Vector2.Transform(letter.At, drawn.ToWindow))]
            : [room.LowerLeft, room.LowerRight, room.UpperLeft, room.UpperRight];
    }

    private static float FloorX(Vector2 pixel)
    {
        var (from, direction) = Camera.Main!.RayAt(pixel);
        return from.X - direction.X * from.Y / direction.Y;
    }

    private static IEnumerable<string> Names(SceneObject? node) => node is null ? [] : Names(node.Parent).Append(node.Name);
}
