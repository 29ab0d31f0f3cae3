/*
 * Shows the two bonuses of a skin, each through its own pair of controller and view, and hides the
 * line of a missing one.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroSkinInfoView : BaseView
{
    /// <summary>
    /// Left unset, a pair holds two nulls and its SetData does nothing.
    /// </summary>
    internal HeroBonusComponent _primaryBonus, _secondaryBonus;

    [Controller(localTransform: true)] internal HeroSkinInfoController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.PrimaryBonus, _primaryBonus.SetData);
        Bind(_controller.SecondaryBonus, _secondaryBonus.SetData);
    }

    /// <summary>The line of one bonus, seen only while there is one.</summary>
    internal readonly record struct HeroBonusComponent(HeroBonusController? Controler, HeroBonusView? View)
    {
        public void SetData(HeroBonusData? bonus)
        {
            // Null is handed on as well, before the line is hidden.
            Controler?.SetData(bonus);
            View?.Object.Active = bonus is not null;
        }
    }
}
