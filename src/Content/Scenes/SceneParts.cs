using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>What every scene of the game is made of.</summary>
internal static class SceneParts
{
    /// <summary>The object with the scene's workflow, its steps, and the scene's singletons.</summary>
    public static SceneObject Start(Workflow workflow, params Component[] others) =>
        new() { Name = "Workflow", Components = { workflow, workflow.Steps, new FocusManager { _useInternalFocusCloser = false }, others } };

    public static Node Screens(params Node[] screens) =>
        new() { Name = "Canvas", Components = { new Canvas(), new SafeAreaBannerOffset() }, Children = { SafeArea(screens) } };

    /// <summary>Covers the window except for the advert banner.</summary>
    public static Node SafeArea(params Node[] content)
    {
        var area = Kit.Box(content).Named("Safe area").Over();
        return area.With(new SafeAreaContent { _content = area });
    }

    /// <summary>
    /// The game's own pointer, in front of everything. Pad and keyboard move it through the menus; in a run it is seen while the mouse moves.
    /// </summary>
    public static Node Cursor()
    {
        var (mouse, arrow) = (new VirtualMouse(), new Image { Sprite = Icons.Pointer, TakesInput = false });
        var cursor = new VirtualCursor { _mouse = mouse, _graphic = arrow, _hide = true };
        var steering = new VirtualCursorExtensions { _cursor = cursor, _onSteered = () => Foreground.Play(Sounds.Cursor) };
        var home = new CursorHome { _cursor = cursor };
        var rest = new HideCursor { _cursor = cursor, _graphic = arrow, _isFighting = IsFighting };
        var tip = new Vector2(7, 60) / 64;
        return new Node
        {
            Name = "Cursor",
            Components = { new Canvas { Order = 2000 }, new LastDevice() },
            Children =
            {
                CursorFrame.Build(cursor, home),
                new Node
                {
                    Components = { cursor, steering, home, rest, mouse, arrow },
                    Pivot = tip,
                }.Sized(60, 60),
            },
        }.Translated();
    }

    private static bool IsFighting() => Workflow.IsCreated && Workflow.Instance.DIContainer.Get<MapEventsModule>() is { IsRoomCleared: false };

    /// <summary>Covers everything until the scene opens it.</summary>
    public static Node Fader(ScreenFader cover) => new Node { Name = "Fader", Components = { new FadeGroup(), Kit.Ground(null, Tones.Dark), cover } }.Over();

    /// <summary>A fader with the game's name on it, until it opens for the first time.</summary>
    /// <param name="isTitled">If false, the name waits for the way out of the scene.</param>
    public static Node TitleFader(ScreenFader cover, bool isTitled = true)
    {
        var (fader, title) = (Fader(cover), Splash());
        title.Active = isTitled;
        cover._loading = title;
        fader.Children.Add(title);
        return fader;
    }

    /// <summary>What is seen while the game starts.</summary>
    public static Node Splash(params Node[] below) => new Node
    {
        Name = "Splash",
        Components = { Kit.Layer(null, ("#2a1f4a", "#120a22")) },
        Children =
        {
            Kit.Glow("#b45cff50", 1300, 700).At(Anchor.Center, 0, 60),
            Kit.Icon(Icons.Lantern, 210).At(Anchor.Center, 0, 210),
            Kit.Text("QUENDAL", Fonts.PageTitle with { Size = 150, LineHeight = 170 }).At(Anchor.Center, 0, 20),
            below,
        },
    }.Over();
}
