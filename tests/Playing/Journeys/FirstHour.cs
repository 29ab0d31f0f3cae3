using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Playing;

/// <summary>
/// A new player from the first start to his first perk, with one device. He wins the first dungeon, follows the hand and takes his gifts; in the runs
/// after that he lets himself be beaten, to be home sooner. With the quest before him he takes a break until the magic chest is full.
/// </summary>
/// <param name="sleep">Moves the clock on.</param>
internal sealed class FirstHour(InputDevice device, Action<TimeSpan> sleep)
{
    private readonly Player _player = new() { Device = device, TakesGifts = true };

    /// <summary>What he has met so far, each once and in order: hints by their title, windows, and what the hand pointed at.</summary>
    public List<string> Met { get; } = [];

    public static bool IsOver => Session.IsInTown && Session.Get<TutorialService>() is { CurrentPart: null, Tutorial.PerksTutorialPart.Done: true };

    /// <summary>Call once a frame; returns what is new before him, and null when nothing is.</summary>
    public string? Turn()
    {
        if (Sight() is { } sight && !Met.Contains(sight))
        {
            Met.Add(sight);
            _player.LetGo();
            if (sight == "MainStory-Quests")
                sleep(TimeSpan.FromSeconds(Session.Get<MagicChestService>().GetMaxTime()));
            return sight;
        }

        // he does not run out of the first room before he has read about its door
        if (Met is ["hint-movement"] && Session.Get<MapEnemiesModule>().RemainingEnemyCount == 0)
        {
            _player.LetGo();
            return null;
        }

        _player.IsTiredOfLife |= Session.IsInTown;
        _player.ClingsToLife = !_player.IsTiredOfLife;
        _player.Turn();
        return null;
    }

    private static string? Sight()
    {
        if (!Workflow.IsCreated || Workflow.Instance.State != WorkflowState.Done)
            return null;
        if (World.First<LoadingHintView>() is { IsShowed: true })
            return "loading";
        if (World.First<HintView>() is { IsShowed: true, _canvasGroup.Opacity: > 0 } hint)
            return hint._controller.Title.Value.Replace("hints/", "hint-");
        var window = Session.Get<WindowManager>().FocusedWindow?.ID;
        if (Player.Pointed is { } button && Session.Get<TutorialService>().CurrentPart is { } part)
        {
            var place = window ?? (button.Object.Get<FooterMenuButton>() is null ? "page" : "tab");
            return $"{part.GetType().Name.Replace("TutorialPart", "")}-{(part.Done ? "leave" : place)}";
        }

        return Session.IsInTown ? window : null;
    }
}
