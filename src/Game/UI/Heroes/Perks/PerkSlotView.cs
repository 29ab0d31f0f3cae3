using Quendal.Core;

namespace Quendal.UI;

internal sealed class PerkSlotView : BaseView
{
    internal required PerkController _perkController;
    internal SceneObject? _levelUp;

    [Controller(localTransform: true)] internal PerkSlotController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Perk, _perkController.SetData);
        Bind(_controller.LevelUpShowed, show => _levelUp?.Active = show);
    }
}
