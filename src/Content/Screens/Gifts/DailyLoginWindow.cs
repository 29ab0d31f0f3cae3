using Quendal.UI;

namespace Quendal.Content;

/// <summary>The week of daily gifts.</summary>
internal static class DailyLoginWindow
{
    public static Node Build()
    {
        var days = GiftPacks.DailyLogin.ConvertAll(_ => Day());
        var claim = Kit.Button("ui/claim", Tones.Yes, null, 420, Sizes.LargeButton);
        var wait = Widgets.Countdown(new DailyResetCountdownController(), "ui/daily_login_next", 60);
        var view = new DailyLoginView
        {
            _dailyLoginSlotControllers = days.ConvertAll(day => day.Get<DailyLoginSlotController>()!),
            _claimLayer = claim,
            _waitLayer = wait,
        };
        claim.Control.Clicked = view.UI_ClaimClick;
        view._dailyLoginSlotControllers.ForEach(slot => slot.OnClaimed = view.UI_ClaimClick);

        return Parts.Window(MainMenuWindows.DailyLogin, Kit.Window("ui/daily_login", (1856, 600), 940,
            Kit.Cells(7, 4, 0, 320, days, 14, centred: true).At(Anchor.TopEdge).With(Motions.DealOut([.. days])),
            claim.AsMain().At(Anchor.Bottom),
            wait.At(Anchor.Bottom, 0, 30)), new DailyLoginController(), view);
    }

    private static Node Day()
    {
        var name = Kit.Words("", Fonts.Outlined(32), Tones.Quiet);
        var gift = Widgets.Reward();
        var view = new DailyLoginSlotView
        {
            _day = name.Label.Localized("ui/daily_login_day"),
            _reward = gift.Controller,
            _state = (isToday, isClaimed) =>
            {
                gift.Look.State = isClaimed ? ClaimState.Taken : isToday ? ClaimState.Ready : ClaimState.Locked;
                name.Label.Color = isToday ? Tones.Coins : Tones.Quiet;
            },
        };
        gift.Look.Control!.Clicked = view.UI_Click;
        return Parts.Part("Day", [new DailyLoginSlotController(), view], name.Sized(0, 44).At(Anchor.TopEdge), gift.Over(new Margins(0, 48, 0, 0)));
    }
}
