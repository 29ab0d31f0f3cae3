using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Once in a run, for an advert, the cleansing altar offers to take an older curse in place of the newest.</summary>
internal sealed class CleanseRerollController() : BaseRerollController(AdPlacement.AltarCleanseReset)
{
    private const int Rerolls = 1;

    [Inject] internal CurseModule? _curseModule;
    [Controller] internal CleanseCurseController _altar = null!;
    [Controller] internal InfoMessageController? _infoMessage;

    private bool CanReroll => _curseModule is { Curses.Count: >= 2, RerollUseCount: < Rerolls };

    /// <summary>Its count is that of the rerolls used, so the button has no badge while it can be pressed.</summary>
    public override void Refresh() => Publish(CanReroll, _curseModule?.RerollUseCount ?? 0, Rerolls, PaymentType.Ad);

    public override void Reroll()
    {
        if (CanReroll)
            AfterAdvert(ShowOlderCurse);
    }

    private void ShowOlderCurse()
    {
        var curses = _curseModule!.Curses;
        if (curses.ElementAtOrDefault(Dice.Rules.Int(0, curses.Count - 1)) is not { } curse)
        {
            _infoMessage?.ShowMessage("You aren't cursed");
            return;
        }

        _curseModule.RerollUseCount++;
        _altar.SetCurse(curse.ID);
        Refresh();
    }
}
