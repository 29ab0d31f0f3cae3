using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// What the player sees over a fight: two corners and, below them or in a wide window between them, the middle. In a wide one only the boss's bar lies over the
/// floor: all else keeps to the margins beside it.
/// </summary>
internal static partial class Hud
{
    private const float Edge = Sizes.Margin;

    /// <summary>A canvas of its own. It needs the hero and the map in the scene's container when its controllers are set up.</summary>
    /// <param name="notices">Of other canvases, each with the group that fades it: they get their seats in the side column.</param>
    public static Node Build(params (Node Card, FadeGroup Fade)[] notices)
    {
        var side = new SideColumn();
        var hud = new Node { Name = "Heads-up display", Components = { new Canvas { Order = -1 }, side } }.Over();
        foreach (var (card, fade) in notices)
            side.Seat(card, fade);
        var boss = FixedBar("Boss", 760, 36, 10, Fonts.Heading, Icons.Crown, isWide: true);
        var minion = FixedBar("Minion", SideColumn.Width - 12, 30, 5, Fonts.Outlined(28));
        var found = LootFeed();
        var (hero, run, abilities, doors) = (HeroCorner(side, minion), RunCorner(found), Abilities(), DoorPins.Build());
        hud.Children.Add(
        [
            FoePins.Build(),
            PreyPin.OfPocketer(),
            PreyPin.OfCaller(),
            ItemTitles().Over(),
            HealthBars(hud, boss, minion).Over(),
            Numbers(hero, run, abilities, found).Over(),
            StrikersName(hero, run, abilities).Over(),
            ChargeGauge(),
            Opening(),
            Captions([hero, run, abilities], notices, [.. doors.Children.OfType<DoorPinNode>()]),
            SceneParts.SafeArea(
                Kit.Column(SideColumn.Gap,
                    Kit.Row(0, Align.Top, hero, Kit.Box().Growing(), run),
                    Middle(boss, doors, side.Below)).Over(new Margins(Edge, Edge, Edge, 0)),
                abilities.At(Anchor.BottomRight, -Edge, Edge + 6),
                ActivityBanner(side).Over(),
                GoblinAlert(side).Over(),
                SecondLife().Over()),
        ]);
        LeaveTheFloorFree(hud);
        return hud.Translated();
    }

    /// <summary>Only what can be pressed catches the mouse: he who flees presses wherever the way leads.</summary>
    private static void LeaveTheFloorFree(Node hud)
    {
        foreach (var graphic in hud.GetBelow<Graphic>(inactiveToo: true))
            graphic.TakesInput &= graphic is ClickArea { IsForHover: true } || graphic.Object.GetAbove<ITakesPointer>() is not null;
    }

    /// <summary>The hero, and what concerns him for a while: the most restless last, so that it pushes nothing about.</summary>
    private static Node HeroCorner(SideColumn side, Node minion)
    {
        const float intoMargin = -10; // for the floor's sake
        const float atAGlance = 0.65f; // in a fight nothing is looked at as often as his health
        return Kit.Column(SideColumn.Gap, Align.TopLeft,
            SeeThrough.Corner(Hero(), keepsTexts: true, veil: atAGlance).At(Anchor.TopLeft, -intoMargin),
            SeeThrough.Corner(CorruptionMeter(), keepsTexts: true).At(Anchor.TopLeft, 22),
            Curses(),
            Gauges(side.Beside),
            SeeThrough.Corner(minion).At(Anchor.TopLeft, 12)).Named("Hero's corner").At(Anchor.TopLeft, intoMargin);
    }

    /// <summary>What the run has brought, and how far it has come. What was just found hangs below, in a tall window under the doors' signs.</summary>
    private static Node RunCorner(Node found)
    {
        var below = new Anchor(Vector2.UnitX, Vector2.UnitX, Vector2.One);
        var skulls = RunCounter(ProductID.Skull, Icons.Skull, Tones.Text);
        var finds = Kit.Column(6, Align.TopRight, RunCounter(ProductID.Coins, Icons.Coin, Tones.Coins), skulls)
            .With(new OnRoomPrepared { Callback = ShowSkulls });
        return Kit.Column(16, Align.TopRight,
            Kit.Row(16, Align.Top, finds, PauseButton()),
            SeeThrough.Corner(RoomCounter(), keepsTexts: true),
            Kit.Row(16, Align.Top, SeeThrough.Corner(Waves(), keepsTexts: true), GameSpeed()),
            found.Free().Shaped(isWide => found.At(below, Edge, isWide ? -56 : -300))).Named("Run's corner");

        // nobody leaves any in a night
        void ShowSkulls() => skulls.Active = Workflow.Instance.DIContainer.Get<MapDataModule>() is not { CurrentDungeon.Survivor: true };
    }

    private static Node Middle(params Node[] content)
    {
        var between = new LayoutSize();
        return Kit.Column(SideColumn.Gap, Align.Top, content).Named("Middle").At(Anchor.Top)
            .With(between).Shaped(isWide => between.Free = isWide, SideColumn.From);
    }

    private static Node PauseButton() =>
        Kit.IconButton(Icons.Pause, Tones.Neutral, Pause, 104).With(new ButtonInputControl { _clickAction = InputManager.InputActions.Gameplay.PlayButton });

    /// <summary>A window may have opened between the press and the release; it must stay.</summary>
    private static void Pause()
    {
        if (Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: null } windows)
            windows.Open(windows.CloseWindow);
    }
}
