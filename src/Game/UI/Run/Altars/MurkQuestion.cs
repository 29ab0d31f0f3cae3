using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Whoever is about to pay with murk is asked whether he knows what that means.</summary>
internal static class MurkQuestion
{
    /// <summary>The price fills the meter, and nobody has told the player yet what a full one does.</summary>
    public static bool LeavesFirstCurse(HintService? hints, CurseModule? curses, float price) =>
        hints?.VisitedHints.Contains((int)HintType.Curse) == false && curses?.LeavesCurse(price) == true;

    public static void Ask(WindowManager windows, string question, Action buy) => windows.OpenDialog(
        Localization.Get(question), Dialog.ResultType.YesOrNo, buy, null, Localization.Get("ui/yes"), Localization.Get("ui/no"),
        loses: Dialog.ButtonType.Positive);
}
