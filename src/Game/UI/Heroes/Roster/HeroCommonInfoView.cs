/*
 * Shows a hero's name beside his level and the highest level open to him, on widgets that may each
 * be absent.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroCommonInfoView : BaseView
{
    internal LocalizeText? _name;
    internal TraitController? _currentLevel;
    internal TraitController? _maxLevel;

    [Controller(localTransform: true)] internal HeroCommonInfoController _controller = null!;

    protected override void Initialize()
    {
        _controller.Preinitialize();
        Bind(_controller.Name, key => _name?.LocID = key);
        // Levels count from 0 in the controller and from 1 on the screen, so 0 is shown as 1.
        Bind(_controller.CurrentLevel, level => _currentLevel?.Value.Value = level + 1);
        Bind(_controller.MaxLevel, level => _maxLevel?.Value.Value = level + 1);
    }
}
