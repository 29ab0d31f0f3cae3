using Quendal.Core;

namespace Quendal.UI;

// unfinished
/// <summary>Shows the numbers of a fight, each over its target until its time is up.</summary>
internal sealed class InjuriesView : BaseView
{
    internal required Template<InjuryController> _template;
    internal required Node _objectPoolLimbo, _content;
    internal Color _healColor, _corruptionColor, _criticalDamageColor;
    internal float _showDuration = 1;
    internal Sprite? _corruptionIcon, _armorIcon, _shieldIcon, _holyShieldIcon;
}
