/*
 * Passes the clicks on the home page to the controller's commands and shows the chosen dungeon.
 * The controller's Dungeon feeds the card, and the card's Locked in turn decides whether the play
 * button reacts. The controller checks for itself whether a run may start, so the button's state
 * is not the only guard.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class WorldPageView : BaseView
{
    /// <summary>The card of the dungeon that Play starts.</summary>
    internal required DungeonThumbnailController _selectedDungeon;

    internal Button? _playButton;

    [Controller] internal WorldPageController _controller = null!;

    /// <summary>
    /// An unfinished run is asked about first, and a new one starts only when there is none to ask
    /// about.
    /// </summary>
    public void UI_PlayClick() => _controller.PlayClickCommand();

    public void UI_ChangeDungeonClick() => _controller.ChangeDungeonCommand();

    public void UI_ChangeDifficultyClick() => _controller.ChangeDifficultyCommand();

    public void UI_DailyRewardClick() => _controller.DailyRewardClickCommand();

    public void UI_ParcelsClick() => _controller.ParcelsClickCommand();

    /// <summary>
    /// The controller picks the story tab before it opens the window.
    /// </summary>
    public void UI_QuestsClick() => _controller.QuestsClickCommand();

    public void UI_DungeonQuestsClick() => _controller.DungeonQuestsClickCommand();

    public void UI_MagicChestClick() => _controller.MagicChestClickCommand();

    public void UI_CraftingClick() => _controller.CraftingClickCommand();

    public void UI_SettingsClick() => _controller.SettingsClickCommand();

    public void UI_DiscordClick() => _controller.DiscordClickCommand();

    public void UI_BoosterHubClick() => _controller.BoosterHubClickCommand();

    public void UI_SeasonClick() => _controller.SeasonClickCommand();

    public void UI_NewsClick() => _controller.NewsClickCommand();

    public void UI_AdsStack() => _controller.AdsStackClickCommand();

    protected override void Initialize()
    {
        Bind(_controller.Dungeon, _selectedDungeon.SetData);
        // Without a play button the assignment is skipped.
        Bind(_selectedDungeon.Locked, locked => _playButton?.Interactable = !locked);
    }
}
