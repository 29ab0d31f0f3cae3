/*
 * A press on the wheel goes to the window's controller, which may refuse it or answer through
 * OnSpined with the reward's index; the wheel then turns and reports its start and finish through
 * the commands set here.
 */
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Joins the window's controller with the wheel.</summary>
internal sealed class DungeonRouletteView : BaseView
{
    internal required SceneObject _noAdsInfo;

    /// <summary>A spin that costs nothing starts by itself; else the player sets the wheel going.</summary>
    internal bool _spinsByItself = true;

    [Controller(localTransform: true)] internal DungeonRouletteController _controller = null!;
    [Controller(localTransform: true)] internal RouletteController _roulette = null!;

    public void UI_NoAdsInfoClick() => _controller.NoAdsInfoClickCommand();

    protected override void Initialize()
    {
        _roulette.SpinCommand = _controller.SpinCommand;
        _roulette.SpinStartedCommand = _controller.SpinStartedCommand;
        _roulette.SpinFinishedCommand = _controller.SpinFinishedCommand;
        // Only this answer turns the wheel, so a paid spin that the player can't afford leaves it
        // standing.
        Listen(_roulette.Spin, h => _controller.OnSpined += h, h => _controller.OnSpined -= h);
        Bind(_controller.Rewards, _roulette.SetItems);
        Bind(_controller.Price, _roulette.SetSpinPrice);
        Bind(_controller.SpinIndex, _roulette.SetSpinIndex);
        Bind(_controller.HideNoAdsInfo, hide => _noAdsInfo.Active = !hide);
    }

    protected override void Showed()
    {
        base.Showed();
        // InitializeToSpin has to set the price before this runs; while it is null no spin starts
        // here.
        if (_spinsByItself && IsShowed && _controller.Price.Value is { IsFree: true })
            _controller.SpinCommand(SpintType.Free);
    }
}
