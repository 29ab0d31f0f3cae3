using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Shows one hint before the first room, which waits for <see cref="Done"/>. A new player's first run has none.</summary>
internal sealed class HandleLoadingHint : Component
{
    internal required LoadingHintController _controller;
    internal required LoadingHintView _view;

    /// <summary>A new player comes straight from the game's start, and not from the town.</summary>
    public static bool IsFirstRun => DIContainer.Application?.Get<TutorialService>() is { } tutorials && !tutorials.Tutorial.ForestTutorialPart.IsDone();

    public bool Done { get; private set; }

    public void Handle()
    {
        var services = Workflow.Instance.DIContainer;
        if (Done || IsFirstRun || services.Get<HintService>()?.GetRandomLoadingHint() is not { } hint)
        {
            Done = true;
            return;
        }

        _controller.Preinitialize();
        _view.Preinitialize();
        _controller.SetHint(hint);
        _controller.OnCompletedCommand = () => Done = true;
        _view.Show();
    }
}
