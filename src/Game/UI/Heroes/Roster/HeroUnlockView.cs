/*
 * Passes the unlock click on and names the dungeon where the hero's missing cards can be earned.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroUnlockView : BaseView
{
    /// <summary>Has the parameter "dungeon".</summary>
    internal LocalizeText? _way;

    [Controller(localTransform: true)] internal HeroUnlockController _controller = null!;

    public void UI_UnlockClick() => _controller.OnUnlockCommand();

    protected override void Initialize() => Bind(_controller.Way, ShowWay);

    private void ShowWay(string dungeon)
    {
        // An empty name hides the whole line, so the text never appears without its dungeon.
        _way?.Object.Active = dungeon != "";
        _way?.SetParam("dungeon", dungeon, translation: true);
    }
}
