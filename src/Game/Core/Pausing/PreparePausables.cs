using System.Collections;

namespace Quendal.Core;

/// <summary>Open windows stop game time from here on. For the game scene only: the main menu counts down on game time while windows are open.</summary>
internal sealed class PreparePausables : BaseWorkflowComponent
{
    private WindowPauseContextProvider? _provider;
    private TimeScalePausable? _pausable;

    public override IEnumerator IE_Execute()
    {
        _provider = new WindowPauseContextProvider(Workflow.DIContainer.Get<WindowManager>()!);
        _pausable = new TimeScalePausable();
        yield break;
    }

    protected override void WhenDestroyed()
    {
        _provider?.Destroy();
        _pausable?.Destroy();
        (_provider, _pausable) = (null, null);
    }
}
