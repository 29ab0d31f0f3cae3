/*
 * Drives the running game with a simulated mouse and checks what a press, a hold or a click leads
 * to, depending on what lies under the pointer. Most tests enter a cleared room with EnterAlone,
 * put a creature or find an object there, turn its place in the world into one on the screen with
 * Project, and compare the hero's position before and after. Devices.MousePosition takes pixels,
 * whereas Host.HoldMouse takes a share of the screen, hence the divisions by Screen.Size.
 * Positions to compare are read after the room is entered, since clearing it takes time in which
 * the hero may move.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The mouse means what lies under it.</summary>
public sealed class MouseTests : RealOuting
{
    /// <summary>
    /// Looked up once and shared by the tests of this class, so whoever presses it has to let it go
    /// again.
    /// </summary>
    private static readonly DeviceControl Charging = Devices.Find("<Mouse>/rightButton")!;

    /// <param name="height">In heights of the body: the stars that a boss sees lie above it.</param>
    [Theory]
    [InlineData(0.9f)]
    [InlineData(1.2f)]
    public void A_shot_charged_at_the_head_of_a_tall_creature_strikes_it_though_the_floor_there_lies_behind_it(float height)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var tall = Dummy(Hero.Object.Position + new Vector3(4, 0, 1));
        tall.Module<EnemyGraphicsModule>().Grow(3);
        var bounds = BoundsOf(tall);
        // The bounds are in the body's own space, so the point has to pass through ToWorld before
        // it is projected. At 1.2 it lies a fifth of Max.Y above the top of the model, where the
        // ray meets no body.
        Devices.MousePosition = Project(BodyOf(tall).ToWorld(bounds.Centre with { Y = bounds.Max.Y * height }));
        var hits = 0;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        Charging.IsPressed = true;
        Wait(2);
        Charging.IsPressed = false;
        Wait(0.8f);
        Assert.Equal(1, hits);
    }

    /// <summary>The creature stands within reach, so that whoever presses on it stays where he is.</summary>
    /// <param name="aside">How far beside its middle, in halves of its width; null for the floor before its feet.</param>
    [Theory]
    [InlineData(0f, false, 0.5f, false)]
    [InlineData(0.8f, false, 0.2f, false)]
    [InlineData(0.8f, false, 0.5f, true)]
    [InlineData(1.15f, false, 0.2f, true)]
    [InlineData(null, false, 0.2f, true)]
    [InlineData(0f, true, 0.5f, false)]
    [InlineData(0.8f, true, 0.2f, true)]
    public void A_press_beside_a_creature_is_a_walk_and_one_on_its_edge_too_if_it_is_held_or_a_blow_announced(
        float? aside, bool isWarned, float held, bool walks)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var start = Hero.Object.Position;
        var creature = Dummy(start + Vector3.UnitZ * 3);
        // Without a turn the body's X axis runs across the line from the hero, who stands along Z,
        // so that "aside" really is sideways as he sees it.
        creature.Object.Rotation = Quaternion.Identity;
        if (isWarned)
            Get<TargetFactory>().CreateAreaTargetAsync(start, Quaternion.Identity, mark =>
            {
                (mark.Range, mark.Angle) = (2, 360);
                mark.Show();
            }, 0);
        var bounds = BoundsOf(creature);
        // With 0.8 the point is four fifths of the way from the middle to the side, still on the
        // creature; 1.15 is just beyond it. Null takes the floor 0.95 before its feet, on the
        // hero's side.
        var place = aside is { } halves
            ? BodyOf(creature).ToWorld(bounds.Centre + Vector3.UnitX * (halves * bounds.Size.X / 2))
            : creature.Object.Position - Vector3.UnitZ * 0.95f;
        Host.HoldMouse(Project(place) / Quendal.Engine.Screen.Size);
        Wait(held);
        Host.HoldMouse(null);
        Wait(0.4f);
        Assert.Equal(walks, Vector3.Distance(start, Hero.Object.Position) > 0.5f);
    }

    [Fact]
    public void A_hold_begun_on_free_ground_goes_on_though_the_pointer_passes_a_creature()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var start = Hero.Object.Position;
        var creature = Dummy(start + Vector3.UnitZ * 4);
        Host.HoldMouse(Project(start + Vector3.UnitX * 3) / Quendal.Engine.Screen.Size);
        Wait(0.2f);
        // Taken anew, because he has already walked for 0.2 seconds; what counts is the way he
        // makes after the pointer has come to the creature.
        start = Hero.Object.Position;
        Host.HoldMouse(Project(creature.Object.Position + Vector3.UnitY * 0.4f) / Quendal.Engine.Screen.Size);
        Wait(0.5f);
        Assert.True(Vector3.Distance(start, Hero.Object.Position) > 1);
    }

    /// <summary>The display lies over a tenth of the floor.</summary>
    [Fact]
    public void In_a_fight_only_what_can_be_pressed_catches_the_mouse()
    {
        Begin(new Outing(2, Room: 3));
        Wait(1);
        var caught = new HashSet<string>();
        // A grid of 64 by 36 points, each in the middle of its cell: the first lies at 0.5 / 64 of
        // the width.
        foreach (var place in from x in Enumerable.Range(0, 64) from y in Enumerable.Range(0, 36) select new Vector2(x + 0.5f, y + 0.5f))
        {
            Devices.MousePosition = place / new Vector2(64, 36) * Quendal.Engine.Screen.Size;
            Host.Step();
            // The foremost hit alone is judged, since it is the one that takes the press from
            // whatever lies behind it.
            if (CanvasInput.PointerOverCanvas && CanvasInput.HitsAt(Devices.MousePosition) is [var front, ..] && !CanBePressed(front))
                caught.Add($"{front.Parent?.Name}/{front.Name}");
        }

        Assert.Empty(caught);

        // a skill's picture tells what it is
        static bool CanBePressed(Node node) =>
            node.GetAbove<ITakesClick>() is not null || node.GetAbove<ScreenButton>() is not null || node.GetAbove<HoverTip>() is { AnswersPress: true };
    }

    /// <summary>Nobody wants to walk there who looks at himself, but whoever flees does.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_on_the_hero_s_face_sends_him_off_only_in_a_fight(bool fights)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var start = Hero.Object.Position;
        // A living creature makes it a fight, even nine metres away.
        if (fights)
            Dummy(start + Vector3.UnitZ * 9);
        Devices.MousePosition = ((Node)World.First<HeroVitalsController>()!.Object.GetBelow<SelectedFace>().Single().Object).Corners.Center;
        Host.Click();
        Wait(1);
        Assert.Equal(fights, Vector3.Distance(start, Hero.Object.Position) > 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_past_an_altar_leads_past_it_and_one_on_it_opens_it(bool isPast)
    {
        EnterAlone(Outing.To("Altar"));
        var altar = World.First<AltarRegion>()!.Object.Position;
        Hero.Object.Position = altar - new Vector3(2.5f, 0, 2.5f); // further down the stones may stand
        Wait(1);
        // From 2.5 before and 2.5 beside the altar, the straight way to the first goal crosses the
        // altar's depth 1.5 beside its middle.
        var goal = isPast ? altar + new Vector3(0.5f, 0, 5) : altar + Vector3.UnitY * 1.2f;
        Devices.MousePosition = Project(goal);
        Host.Click();
        Wait(3);
        Assert.Equal(isPast, Focused is null);
        Assert.Equal(isPast, Vector3.Distance(goal, Hero.Object.Position) < 1);
    }

    [Fact]
    public void The_pointer_stays_in_sight_while_creatures_live_or_a_button_is_held_and_goes_for_whoever_plays_by_keys()
    {
        Begin(new Outing(2));
        var arrow = World.First<HideCursor>()!._graphic;
        Devices.MousePosition = new Vector2(300, 300);
        Host.Click();
        Wait(3);
        Assert.True(arrow.Enabled);
        Host.Press(Key.D);
        Wait(4);
        Assert.False(arrow.Enabled);
        // No creature is needed for this: the held button alone brings the arrow back after the
        // key has hidden it.
        Charging.IsPressed = true;
        Wait(3);
        Assert.True(arrow.Enabled);
        Charging.IsPressed = false;
    }

    private static SceneObject BodyOf(Character creature) => creature.Module<EnemyGraphicsModule>().Body!;

    private static Box BoundsOf(Character creature) => BodyOf(creature).Get<Model>()!.Figure!.Bounds;
}
