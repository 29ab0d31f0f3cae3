using Quendal.Core;

namespace Quendal.UI;

internal sealed class PerkRequiredButtonView : BaseView
{
    /// <summary>Grey while the perk is missing. A <see cref="DisabledButtonClick"/> beside it has to call <see cref="UI_Click"/> then.</summary>
    internal required Button _button;

    [Controller(localTransform: true)] internal PerkRequiredComponentController _controller = null!;

    public void UI_Click() => _controller.ClickCommand();

    protected override void Initialize() => Bind(_controller.IsPerkAvailable, isAvailable => _button.Interactable = isAvailable);
}
