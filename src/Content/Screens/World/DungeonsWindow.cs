using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The campaign's dungeons side by side. The one in the middle when the window closes is the choice.</summary>
internal static class DungeonsWindow
{
    private static readonly Template<ListItemController> Card = new("Dungeon", () =>
    {
        var name = Parts.Text("", Fonts.PageTitle);
        name.Text!.Shrinks = true;
        var (description, rooms, progress) = (Parts.Text("", Fonts.Text), Parts.Text("ui/dungeon_rooms", Fonts.Label), Parts.Text("ui/dungeon_progress", Fonts.Label, Tones.Quiet));
        var (locked, recommended) = (Parts.Text("ui/dungeon_locked", Fonts.Label, Tones.Bad), Parts.Text("ui/dungeon_recommended", Fonts.Label, Tones.Coins));
        var picture = new Image { KeepsShape = true, TakesInput = false };
        var glow = Kit.Layer(Shapes.Glow, "#ffb03060");
        var (padlock, reached) = (Kit.Icon(Icons.Lock, 120), new Node { Name = "Reached", Components = { new ColumnLayout { Gap = 4 } }, Children = { rooms.Node(), progress.Node() } });
        var view = new DungeonThumbnailView
        {
            _name = name,
            _description = description,
            _dungeonThumbnail = picture,
            _dungeonGlow = glow,
            _rooms = rooms,
            _progress = progress,
            _roomsParent = reached,
            _lock = padlock,
            _lockedInfo = locked,
            _lockInfoParent = locked.Node(),
            _recommendedLevelInfo = recommended,
            _recommendedLevelParent = recommended.Node(),
        };
        return Parts.Part("Dungeon", [new ListItemController(), new ListItemView(), new DungeonThumbnailController { _dungeonSprites = SheetIcons.Dungeons }, view],
            new Node { Components = { glow } }.Sized(620, 500).At(Anchor.Top, 0, 50),
            new Node { Name = "Picture", Components = { picture } }.Sized(370, 370).At(Anchor.Top),
            padlock.At(Anchor.Top, 0, -130),
            new Node
            {
                Name = "Words",
                Components = { new ColumnLayout { Gap = 12 } },
                Children = { name.Node().Sized(760, 100), description.Node().Sized(700), reached, locked.Node(), recommended.Node() },
            }.Sized(780).At(Anchor.Top, 0, -376));
    });

    public static Node Build()
    {
        var pages = new PageScroller();
        var content = new Node { Name = "Pages", Components = { new ClickArea(), new Mask { Softness = 12 }, pages } }.Over(new Margins(80, 0));
        var list = new ListController();
        var view = new SelectDungeonView { _dungeonsListController = list, _dungeonsScrollSnap = pages };
        pages.PageChanged = view.UI_SetDungeon;
        var frame = Kit.Window("ui/choose_dungeon", 1000, SceneParts.CloseWindow);
        frame.Body.Children.Add(
        [
            Parts.Part("List", [list, new ListView { _listItem = Card, _itemsParent = content }], content).Over(),
            Kit.IconButton(Icons.Previous, Tones.Neutral, view.UI_PreviousButtonClick).At(Anchor.Left, 0, 120),
            Kit.IconButton(Icons.Next, Tones.Neutral, view.UI_NextButtonClick).At(Anchor.Right, 0, 120),
            Kit.Button("ui/select", Tones.Main, SceneParts.CloseWindow, 360, Sizes.LargeButton).At(Anchor.Bottom),
        ]);
        return Parts.Window(MainMenuWindows.Dungeons, frame, new SelectDungeonController(), view);
    }
}
