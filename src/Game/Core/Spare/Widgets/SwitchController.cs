/*
 * Keeps the state that SwapView and SwitchView bind to and flip.
 */
namespace Quendal.Core;

/// <summary>Something with two states.</summary>
internal sealed class SwitchController : BaseController
{
    public ObservableProperty<bool> IsSwitched { get; } = new();

    public void Switch() => IsSwitched.Value = !IsSwitched.Value;
}
