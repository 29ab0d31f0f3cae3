using Quendal.Core;

namespace Quendal.UI;

/// <summary>Another offer in place of the one that is shown, a few times in a run.</summary>
internal abstract class BaseRerollController : BaseController
{
    public ObservableProperty<bool> IsAvailable { get; } = new();

    public ObservableProperty<PaymentData> Price { get; } = new();

    public ObservableProperty<int> AvailableCount { get; } = new();

    public Action? RerollCommand { get; private set; }

    public Action? RefreshCommand { get; private set; }

    public abstract void Refresh();

    public abstract void Reroll();

    protected override void Initialize() => (RerollCommand, RefreshCommand) = (Reroll, Refresh);
}
