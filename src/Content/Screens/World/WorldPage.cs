using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The home page: the hero before the gate, and the way down. It arranges itself anew in a window that is wider than high.</summary>
internal static class WorldPage
{
    private const float Edge = Sizes.Margin;

    /// <summary>From the right edge to the middle of the column that stands beside the hero in a wide window.</summary>
    private const float Column = 560;

    /// <param name="windows">The names of those that can be opened.</param>
    public static Node Build(LoadScene game, PlayUISound playSound, IEnumerable<string> windows)
    {
        var dungeon = new DungeonThumbnailController { _dungeonSprites = SheetIcons.Dungeons };
        var page = new WorldPageView { _selectedDungeon = dungeon };
        var play = Kit.Button("ui/play", Tones.Main, page.UI_PlayClick, 620, 172);
        page._playButton = play.Control;
        return Parts.Part("World", [new WorldPageController { _loadGameScene = game, _playSound = playSound }, page],
            Dungeon(dungeon, page).At(Anchor.Top, 0, -176).InWide(Anchor.TopRight, 450 - Column, -190),
            Way(Icons.Quests, "ui/quests", page.UI_QuestsClick, MainMenuWindows.Quests).At(Anchor.TopLeft, Edge + 4, -498).InWide(Anchor.TopLeft, Edge + 4, -172),
            Way(Icons.Daily, "ui/daily_login", page.UI_DailyRewardClick, MainMenuWindows.DailyLogin).At(Anchor.TopLeft, Edge + 4, -706).InWide(Anchor.TopLeft, Edge + 4, -376),
            Way(Icons.Chest, "ui/magic_chest", page.UI_MagicChestClick, MainMenuWindows.MagicChest).At(Anchor.TopRight, -Edge - 4, -498).InWide(Anchor.TopLeft, Edge + 4, -580),
            Way(Icons.Settings, "ui/settings", page.UI_SettingsClick, MainMenuWindows.Settings).At(Anchor.TopRight, -Edge - 4, -706).InWide(Anchor.TopLeft, Edge + 4, -784),
            Difficulty(page).At(Anchor.Bottom, 0, 506).InWide(Anchor.TopRight, 350 - Column, -520),
            new Node { Name = "Play", Children = { Kit.Glow("#ffb0308c", 840, 380).At(Anchor.Center), play.Over() } }
                .Sized(620, 172).At(Anchor.Bottom, 0, 308).InWide(Anchor.TopRight, 310 - Column, -664));

        ButtonNode Way(Sprite icon, string title, Action open, string window)
        {
            var button = Kit.SideButton(icon, title, open);
            return windows.Contains(window) ? button : button.Shut();
        }
    }

    /// <summary>The name of the dungeon that Play leads into, between the arrows to its neighbours.</summary>
    private static Node Dungeon(DungeonThumbnailController controller, WorldPageView page)
    {
        var name = Parts.Text("", Fonts.PageTitle);
        name.Text!.Shrinks = true;
        var farthest = Note("ui/dungeon_rooms", Tones.Text, out var rooms);
        var wait = Note("ui/dungeon_locked", Tones.Bad, out var locked);
        var advice = Note("ui/dungeon_recommended", Tones.Coins, out var recommended);
        var view = new DungeonThumbnailView
        {
            _name = name,
            _rooms = rooms,
            _roomsParent = farthest,
            _lockedInfo = locked,
            _lockInfoParent = wait,
            _recommendedLevelInfo = recommended,
            _recommendedLevelParent = advice,
        };
        return Parts.Part("Dungeon", [controller, view],
            new Node { Name = "Name", Components = { new ClickArea(), new Button { Clicked = page.UI_ChangeDungeonClick } }, Children = { name.Node().Over() } }
                .Sized(680, 120).At(Anchor.Top),
            new Node { Name = "Notes", Components = { new RowLayout { Gap = 12, Align = Align.Center } }, Children = { farthest, wait, advice } }.At(Anchor.Top, 0, -126),
            Neighbours().Sized(900, 92).At(Anchor.Top, 0, -14)).Sized(900, 180);
    }

    private static Node Note(string key, Color color, out LocalizeText text)
    {
        var label = Kit.Text("", Fonts.Plain(28), color);
        text = new LocalizeText { _text = label, _locID = key };
        var note = Kit.Note(label);
        note.Components.Add(text);
        return note;
    }

    private static Node Neighbours()
    {
        var (previous, next) = (Kit.IconButton(Icons.Previous, Tones.Neutral), Kit.IconButton(Icons.Next, Tones.Neutral));
        var view = new DungeonSelectorView { _previousBtn = previous, _nextBtn = next };
        (previous.Control.Clicked, next.Control.Clicked) = (view.UI_PreviousButtonClick, view.UI_NextButtonClick);
        return Parts.Part("Neighbours", [new DungeonSelectorController(), view], previous.At(Anchor.Left), next.At(Anchor.Right));
    }

    /// <summary>Opens the choice of difficulties.</summary>
    private static Node Difficulty(WorldPageView page)
    {
        var name = Parts.Text("", Fonts.Outlined(44) with { LowerColor = "#ff9a4a" }, "#ffd7a0");
        name.Text!.Shrinks = true;
        var skulls = new Image { KeepsShape = true, TakesInput = false };
        var card = new DungeonDifficultyController { _icons = SheetIcons.Difficulties };
        var row = new Node
        {
            Name = "Row",
            Components = { new RowLayout { Gap = 18, Align = Align.Center } },
            Children = { Kit.Text("ui/choose_difficulty", Fonts.Text, Tones.Quiet), name.Node().Growing(), new Node { Components = { skulls } }.Sized(180, 48) },
        };
        var shown = Parts.Part("Card", [card, new DungeonDifficultyView { _name = name, _icon = skulls }], row.Over(new Margins(36, 16)));
        return Parts.Part("Difficulty", [new CurrentDungeonDifficultyController(), new CurrentDungeonDifficultyView { _difficultyController = card }],
            new Node
            {
                Name = "Panel",
                Components = { Kit.PanelLayers(("#4b3a6c", "#31244f"), Tones.Line, 34), new Button { Clicked = page.UI_ChangeDifficultyClick } },
                Children = { shown.Over() },
            }.Over()).Sized(700, 98);
    }
}
