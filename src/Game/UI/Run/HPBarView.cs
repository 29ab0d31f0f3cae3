using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

// unfinished
/// <summary>Draws a health bar and keeps it above its character.</summary>
internal sealed class HPBarView : BaseView
{
    internal Label? _hpText, _bonusTypes;
    internal ProgressBar? _healthProgressBar, _armorProgressBar, _holyShieldProgressBar;
    internal BonusStorage? _bonusHelper;
    internal bool _isEnemyHPBar;
}
