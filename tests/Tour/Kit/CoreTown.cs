/*
 * Builds a small town scene and keeps hold of the controllers and nodes that a playthrough clicks
 * and reads. The controllers are made with the object, the constructor ties them to the buttons
 * and the filter, and Build sets them into pages, a settings window, a question and a message. A
 * controller and its view are joined by standing in the same part. The wares reach the list only
 * through the workflow's OnLoaded, and Fill then dresses each row.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.UI;

namespace Tour;

/// <summary>A town of two pages, made of nothing but what all screens share: lists, counters, bars, messages, and a window full of settings.</summary>
internal sealed class CoreTown
{
    /// <summary>
    /// A ware is known by its place here: Fill and the weapon filter look it up by index, and the
    /// playthrough counts on 2 being a weapon and 3 being none.
    /// </summary>
    private static readonly (Sprite Icon, string Name, string Text, bool IsWeapon)[] Wares =
    [
        (Icons.Sword, "Guild sword", "Cuts bread and worse.", true), (Icons.Potion, "Red potion", "Tastes of copper.", false),
        (Icons.Volley, "Five arrows", "One is bent.", true), (Icons.Chest, "Plain chest", "Somebody packed in a hurry.", false),
        (Icons.Lantern, "Lantern", "Half full of oil.", false), (Icons.Dash, "Old boots", "They know the way.", false),
        (Icons.Shield, "Pot lid", "Better than nothing.", true), (Icons.Star, "Tin star", "For services to the guild.", false),
        (Icons.Fire, "Torch", "Hold the other end.", true), (Icons.Crown, "Paper crown", "Not waterproof.", false),
    ];

    public ListController Goods { get; } = new();

    public IntValueController Coins { get; } = new();

    public ProgressBarController Progress { get; } = new();

    public TimerController Timer { get; } = new() { _maxTime = 10, _roundToInt = true };

    /// <summary>
    /// Has to equal the number of tabs and pages made in SettingsWindow.
    /// </summary>
    public TabsPanelController Tabs { get; } = new() { _tabsCount = 3 };

    public Node OnlyWeapons { get; }

    public ButtonNode Earn { get; } = Kit.Button("+250", Tones.Yes, null, 280);

    public ButtonNode Ask { get; } = Kit.Button("Sell all?", Tones.Danger, null, 280);

    /// <summary>
    /// The window's name is written in full because Windows alone means the property below.
    /// </summary>
    public ButtonNode Settings { get; } = Kit.Button("ui/settings", Tones.Neutral, () => Windows.Open(Quendal.Core.Windows.Settings), 280);

    public Node Code { get; } = Kit.TextField("ui/settings_redeem", width: 640);

    /// <summary>
    /// Looked up at each use, because the town object is made before the workflow that prepares the
    /// window manager has run.
    /// </summary>
    private static WindowManager Windows => Session.Get<WindowManager>();

    public CoreTown()
    {
        // Made here and not in an initializer, since the lambda needs Goods. With the switch off
        // every ware passes; with it on, only 0, 2, 6 and 8 do.
        OnlyWeapons = Kit.Switch(false, on => Goods.ApplyFilter(item => !on || Wares[item.Index].IsWeapon));
        Goods.ListItemInitializeCommand = Fill;
        // The right side is worked out first, then the targets are set from left to right, so the
        // transition is already on when the value changes.
        Earn.Control.Clicked = () => (Coins.UseTransition, Coins.Value.Value) = (true, Coins.Value.Value + 250);
        // The answer only brings up a message; coins and wares stay as they are.
        Ask.Control.Clicked = () => Windows.OpenDialog("Even the paper crown?", Dialog.ResultType.YesOrNo, () => Say("Sold."), title: "Sell all");
    }

    public IEnumerable<SceneObject> Build()
    {
        // Comes before the workflow, whose SetDialogWindow step needs the dialog; the node itself
        // goes into the screens further down.
        var question = SharedParts.Question(out var dialog);
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents = [new PrepareWindowManager(), new PrepareLocalization(), new PrepareInputManager(), new PrepareAudioControllers()],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews(), new SetDialogWindow { _dialog = dialog }],
            _showViewsComponents = [new ShowAllViews(), new WindowManagerFocusHandler(), new BackButtonHandler()],
            OnLoaded = () => Goods.Items.Value = Wares,
        };
        // The order of the pages gives them their numbers: the list is page 1, the values are page
        // 2, and 0, 3 and 4 are empty. Titles such as ui/page_shop are text keys, which is why the
        // screens go through Translated.
        return
        [
            ApplicationObject.Build(),
            SceneParts.Start(workflow),
            SceneParts.Screens(
            [
                new Node { Name = "Evening", Components = { Stop.Evening() } }.Over(),
                TownPages.Build(
                [
                    new(Icons.Shop, "ui/page_shop", Tones.Coins, new Node()),
                    new(Icons.Hero, "ui/page_heroes", Tones.Coins, Shop()),
                    new(Icons.World, "ui/page_world", Tones.Coins, Values()),
                    new(Icons.Events, "ui/page_events", Tones.Coins, new Node()),
                    new(Icons.Perks, "ui/page_perks", Tones.Coins, new Node()),
                ]),
                SettingsWindow(),
                question,
                SharedParts.Message(),
            ]).Translated(),
            SceneParts.Cursor(),
        ];
    }

    /// <summary>
    /// Works only while a workflow is running, as the controller is fetched from its locator at the
    /// moment of the call.
    /// </summary>
    private static void Say(string text) => Workflow.Instance.ControllerLocator.Get<InfoMessageController>()!.ShowMessage(text);

    private Node Shop()
    {
        var list = Kit.Grid(900, 720, 1, new Vector2(900, 132));
        var entry = new Template<ListItemController>("Ware", () =>
        {
            // View and tile need each other. The tile's press calls the view, so the view is made
            // first, and the tile's ring is handed back to it afterwards as the image for a
            // selected row.
            var view = new ListItemView();
            // The two labels start empty; Fill tells them apart by their order, the name before
            // the description.
            var tile = Kit.Plate(Tones.Raised).Pressable(view.UI_Click).Holding(
                Kit.Icon(Icons.Chest, 100).At(Anchor.Left, 20),
                Kit.Text("", Fonts.Label, Color.White, Align.Left).At(Anchor.Left, 140, 20, 700, 44),
                Kit.Text("", Fonts.Small, Tones.Quiet, Align.Left).At(Anchor.Left, 140, -22, 700, 36));
            view._selectedImages = [tile.Ring];
            return Parts.Part("Ware", [new ListItemController(), view], tile.Over()).Sized(0, 132);
        });
        return new Node
        {
            Name = "Shop",
            Children =
            {
                Named("Only weapons", OnlyWeapons).At(Anchor.Top, 0, -60),
                Parts.Part("Goods", [Goods, new ListView { _listItem = entry, _itemsParent = list.Items }], list.At(Anchor.Top))
                    .Sized(940, 720).At(Anchor.Top, 0, -160),
            },
        };
    }

    private static void Fill(ListItemController item)
    {
        var (icon, name, text, _) = Wares[item.Index];
        // Label 0 is the name and label 1 the description, as Shop adds them. Inactive ones are
        // included, so a row can be filled while it is hidden.
        var labels = item.Object.GetBelow<Label>(inactiveToo: true).ToArray();
        (labels[0].Text, labels[1].Text) = (name, text);
        // The icon is found as the first image that keeps its shape, so no other such image may
        // come ahead of it in the tile. First throws if there is none.
        item.Object.GetBelow<Image>(inactiveToo: true).First(image => image.KeepsShape).Sprite = icon;
    }

    private Node Values()
    {
        var coins = Kit.Counter(Icons.Coin, "0", Tones.Coins, 320, 62);
        var bar = Kit.Bar(Tones.Experience, 700, 56);
        // Ring and seconds are held in variables because they are needed twice: in the node tree,
        // and in the timer's view, which fills the one and writes into the other.
        var (ring, seconds) = (Kit.Layer(Shapes.Disc, Tones.Gold), Kit.Text("", Fonts.Outlined(52)));
        ring.FillFrom = FillFrom.Clockwise;
        // The footer's height is kept free as padding, so that the footer does not lie over the
        // column.
        return new Node
        {
            Name = "Values",
            Components = { new ColumnLayout { Gap = 44, Align = Align.Center, Padding = new Margins(0, 0, 0, Kit.FooterHeight) } },
            Children =
            {
                Parts.Part("Coins", [Coins, new IntValueView { _value = coins.Value }], coins).Sized(320, 62),
                Parts.Part("Progress", [Progress, new ProgressBarView { _foreground = bar.Filling }], bar).Sized(700, 56),
                Parts.Part("Timer", [Timer, new TimerView { _fillImage = ring, _text = seconds }],
                    new Node { Components = { Kit.Layer(Shapes.Pill, Tones.Edge, -8), ring } }.Over(), seconds.At(Anchor.Center)).Sized(150, 150),
                Kit.Row(30, Earn, Ask, Settings),
            },
        };
    }

    private Node SettingsWindow()
    {
        var frame = Kit.Window("ui/settings", 800, Guide.CloseWindow);
        var quality = Kit.Text("", Fonts.Outlined(44), "#ffd7a0");
        // Both views of this window are made ahead of their buttons, because the clicks are
        // methods of the views.
        var level = new QualitySettingsView { _qualityText = quality };
        var (on, off) = (Kit.Icon(Icons.Tick, 60), Kit.Icon(Icons.Close, 60));
        var swap = new SwapView { _true = on, _false = off };
        // Both icons lie under one click area, and the press goes to the view, which knows one as
        // its true and the other as its false picture.
        var turn = new Node { Components = { new ClickArea(), new Button { Clicked = swap.UI_Switch } }, Children = { on, off } };
        // The order counts: the first page belongs to the first tab below, and so on. A new page
        // needs its tab at the same place and a higher _tabsCount.
        Node[] contents =
        [
            Page("Sound",
                Named("ui/settings_sound", Volume(settings => settings.SoundVolume)), Named("ui/settings_music", Volume(settings => settings.MusicVolume))),
            Page("Graphics", Parts.Part("Quality", [new QualitySettingsController(), level],
                Kit.IconButton(Icons.Previous, Tones.Neutral, level.UI_Decrease).At(Anchor.Left),
                quality.At(Anchor.Center),
                Kit.IconButton(Icons.Next, Tones.Neutral, level.UI_Increase).At(Anchor.Right)).Sized(800, 98)),
            Page("Game", Code, Named("Vibration", Parts.Part("Vibration", [new SwitchController(), swap], turn.Over()).Sized(90, 90))),
        ];
        var tabs = new[] { Tab("ui/settings_sound"), Tab("ui/settings_quality"), Tab("ui/settings_redeem") };
        // Pairs tabs and pages by index, through the TabController that Tab adds and the
        // SimpleView that Page puts on its node. Index 0 makes the sound page the first to be
        // seen.
        var view = new TabsPanelView
        {
            _tabControllers = [.. tabs.Select(tab => tab.Get<TabController>()!)],
            _tabContentViews = [.. contents.Select(content => content.Get<SimpleView>()!)],
            SelectIndexOnShow = 0,
            Focusable = true,
        };
        // inside the frame, so that the page keys turn the tabs only while the window is open
        frame.Body.Children.Add(Parts.Part("Tabs", [Tabs, view], [Kit.Tabs(tabs).At(Anchor.Top), .. contents]).Over());
        return Parts.Window(Quendal.Core.Windows.Settings, frame, new SimpleView { NestedViews = { view } });
    }

    private static Node Page(string name, params Node[] rows)
    {
        var page = Parts.Part(name, [new SimpleView()], Kit.Column(40, Align.Center, rows).Over());
        // Only the column inside starts switched off; the node that carries the SimpleView stays
        // active.
        page.Children[0].Active = false;
        // The margin of 110 holds the page clear of the tabs, which hang at the top of the same
        // body.
        return page.Over(new Margins(0, 110, 0, 0));
    }

    private static Node Tab(string title)
    {
        // Made first because the tab's click is its UI_Click. The look is tied back through
        // OnIsSelectedChanged, so IsChosen follows the selection and not the press itself.
        var view = new TabView();
        var tab = Kit.Tab(title, false, view.UI_Click);
        var control = tab.Get<TabControl>()!;
        view.OnIsSelectedChanged = chosen => control.IsChosen = chosen;
        tab.Components.Add([new TabController(), view]);
        return tab;
    }

    /// <summary>
    /// Takes a selector instead of the property, so that AppSettings.Instance is read when the
    /// slider reports a volume and not while the town is being built. With settings.MusicVolume as
    /// selector, a report of 0.4 writes 0.4 there.
    /// </summary>
    private static Node Volume(Func<AppSettings, ObservableProperty<float>> setting) =>
        Kit.Slider(1, volume => setting(AppSettings.Instance).Value = volume);

    private static Node Named(string title, Node control) =>
        new() { Components = { new RowLayout { Gap = 30, Align = Align.Center } }, Children = { Kit.Text(title), control } };
}
