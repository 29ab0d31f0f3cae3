using Quendal.UI;

namespace Quendal.Content;

/// <summary>A chest and everything that may be in it.</summary>
internal static class ChestContentWindow
{
    public static Node Build()
    {
        var (chest, content) = (Widgets.Thumbnail(220), Widgets.Stacks(860, 350));
        var frame = Kit.Window("ui/rewards", 760, SceneParts.CloseWindow);
        frame.Body.Children.Add([chest.At(Anchor.Top, 0, -8), content.At(Anchor.Bottom, 0, 8)]);
        var view = new ChestContentView { _itemThumbnail = chest.Controller, _productStacksController = content.Controller };
        return Parts.Window(MainMenuWindows.ChestContent, frame, new ChestContentController(), view);
    }
}
