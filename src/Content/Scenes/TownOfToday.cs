using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>
/// Many machines ask for the right time only once they are up. Where the clock was days ahead until then, all that waits for a new day waits for that date.
/// Dates of a save are put right as it is read, so the game is read anew; but in no run, and behind no open window.
/// </summary>
internal sealed class TownOfToday : BaseController
{
    [Inject] internal TimeService _timeService = null!;
    [Inject] internal WindowManager _windowManager = null!;

    protected override void Initialize() => Run(IE_Watch());

    private IEnumerator IE_Watch()
    {
        // a new town is still being furnished, and needs its services for that; the curtain opens later
        yield return After.RealSeconds(0.3f);
        while (!WrongClock.Wrote(_timeService.GetNextDailyReset()) || _windowManager.FocusedWindow is not null)
            yield return null;
        SaveSystem.Save();
        if (SaveNotices.IsAllWritten())
            QuendalApp.ReloadApp();
    }
}
