/*
 * Turns the clicks of the home page into calls on its controller, which starts a run, opens the
 * community link or opens a window by its ID. Initialize ties the dungeon card to the current
 * dungeon, and the card's lock to the play button.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class WorldPageView : BaseView
{
    /// <summary>The card of the dungeon that Play starts.</summary>
    internal required DungeonThumbnailController _selectedDungeon;

    internal Button? _playButton;

    [Controller] internal WorldPageController _controller = null!;

    public void UI_PlayClick() => _controller.Play();

    public void UI_ChangeDungeonClick() => _controller.Open(MainMenuWindows.Dungeons);

    public void UI_ChangeDifficultyClick() => _controller.Open(MainMenuWindows.GameDifficulty);

    public void UI_DailyRewardClick() => _controller.Open(MainMenuWindows.DailyLogin);

    public void UI_QuestsClick() => _controller.Open(MainMenuWindows.Quests);

    public void UI_DungeonQuestsClick() => _controller.Open(MainMenuWindows.DungeonQuests);

    public void UI_MagicChestClick() => _controller.Open(MainMenuWindows.MagicChest);

    public void UI_SettingsClick() => _controller.Open(MainMenuWindows.Settings);

    public void UI_DiscordClick() => _controller.OpenCommunity();

    public void UI_BoosterHubClick() => _controller.Open(MainMenuWindows.BoosterHub);

    public void UI_SeasonClick() => _controller.Open(MainMenuWindows.Season);

    public void UI_NewsClick() => _controller.Open(MainMenuWindows.News);

    public void UI_AdsStack() => _controller.Open(Windows.AdsStack);

    protected override void Initialize()
    {
        // The controller replaces its Dungeon property with the service's in its own Initialize,
        // so this follows the service only if that has run before.
        Bind(_controller.Dungeon, _selectedDungeon.SetData);
        // Skipped without a play button. The controller asks CanPlay itself, so the button's state
        // is not what keeps a locked dungeon shut.
        Bind(_selectedDungeon.Locked, locked => _playButton?.Interactable = !locked);
    }
}
