using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Shows one hint before the first room, which waits for <see cref="Done"/>. A new player's first run has none.</summary>
internal sealed class HandleLoadingHint : Component
{
    internal required LoadingHintController _controller;
    internal required LoadingHintView _view;

    public bool Done { get; private set; }

    public void Handle()
    {
        var services = Workflow.Instance.DIContainer;
        var isFirstRun = services.Get<TutorialService>() is { } tutorials && !tutorials.Tutorial.ForestTutorialPart.IsDone();
        if (Done || isFirstRun || services.Get<HintService>()?.GetRandomLoadingHint() is not { } hint)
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
