/*
 * Builds the window of the daily gifts in one of two forms, chosen by IsWeek: seven tiles in a
 * row, or a single cloth with today's gift. Either way there is a DailyLoginSlotController for
 * each pack, and DailyLoginView gets them all along with the claim button and the text for
 * waiting. The slots differ only in their view's _state callback, which turns today and claimed
 * into a look. A claim from a slot or from the button ends in the same method of the view.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The daily gifts: a week of them in a row among notices, and otherwise the one that somebody in the town has put aside.</summary>
internal static class DailyLoginWindow
{
    public static string Title => IsWeek ? "ui/daily_login" : "ui/put_aside";

    /// <summary>
    /// Title, button, slots and window all ask this, so they agree on the form as long as it does
    /// not change between building them.
    /// </summary>
    private static bool IsWeek => GuildNotices.BringClocks;

    /// <summary>The button that opens it.</summary>
    public static ButtonNode Entry(Action open) => Kit.SideButton(IsWeek ? Icons.Daily : Icons.Gift, Title, open);

    public static Node Build()
    {
        // The slots keep the order of the packs, and the view receives them in that order; the
        // index counts from zero.
        var days = GiftPacks.DailyLogin.Select((_, day) => IsWeek ? Day() : PutAside(day)).ToList();
        var claim = Kit.Button(IsWeek ? "ui/claim" : "ui/take", Tones.Yes, null, 420, Sizes.LargeButton);
        Node wait = IsWeek
            ? Widgets.Countdown(new DailyResetCountdownController(), "ui/daily_login_next", 60)
            : Kit.Words("ui/put_aside_tomorrow", Fonts.Text, Tones.Quiet).Sized(840, 60);
        var view = new DailyLoginView
        {
            _dailyLoginSlotControllers = days.ConvertAll(day => day.Get<DailyLoginSlotController>()!),
            _claimLayer = claim,
            _waitLayer = wait,
        };
        claim.Control.Clicked = view.UI_ClaimClick;
        // The button and the slots share one way to claim, so neither can do more or less than the
        // other.
        view._dailyLoginSlotControllers.ForEach(slot => slot.OnClaimed = view.UI_ClaimClick);

        // In the second form all the slots lie on top of each other, which works because each
        // shows itself only on its own day.
        var frame = IsWeek ? Kit.Window(Title, (1856, 600), 940) : Kit.Window(Title, (960, 760), 760);
        frame.Body.Holding(
            IsWeek
                ? Kit.Cells(7, 4, 0, 320, days, 14, centred: true).At(Anchor.TopEdge).With(Motions.DealOut([.. days]))
                : Kit.Box(days.Select(day => day.Over())).Over(new Margins(0, 0, 0, 140)),
            claim.AsMain().At(Anchor.Bottom),
            wait.At(Anchor.Bottom, 0, 30));
        // Only the single gift flies to the purse; the week passes no callback.
        var controller = new DailyLoginController { _taken = IsWeek ? null : gift => Motions.FlyToPurse(gift.ProductID, gift.Count, frame.Body) };
        return Parts.Window(MainMenuWindows.DailyLogin, frame, controller, view);
    }

    /// <summary>On a cloth, with a word of who it is from. Once it is taken somebody else sits there. On the other days it is out of sight.</summary>
    private static Node PutAside(int day)
    {
        var gift = Widgets.Loose(240);
        var from = Kit.Words("", Fonts.Label with { LineHeight = 46 }, Color.White);
        var light = Kit.Halo("#ffd95a", 460, gift);
        var empty = Kit.Picture(Pictures.EmptyTable, 420);
        var cloth = Kit.Showcase(Tones.Ribbon).Holding(
            light.At(Anchor.Center, 0, 60),
            from.Sized(-80, 140).At(Anchor.BottomEdge, 0, 24),
            empty.At(Anchor.Center));
        // The keys count from one, so the slot with index 0 reads gifts/day_1.
        var view = new DailyLoginSlotView
        {
            _day = from.Label.Localized($"gifts/day_{day + 1}"),
            _reward = gift.Controller,
            _state = (isToday, isClaimed) =>
            {
                // The cloth carries everything else, so hiding it hides the slot. The gift hangs
                // in the halo and goes with it once claimed, when the empty table takes its place.
                cloth.Active = isToday;
                (light.Active, from.Active, empty.Active) = (!isClaimed, !isClaimed, isClaimed);
            },
        };
        return Parts.Part("Day", [new DailyLoginSlotController(), view], cloth.Over());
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
                // Claimed is asked first: today's gift is ready only until it is taken, and any
                // other day that is not claimed counts as locked. The name keeps today's colour
                // either way.
                gift.Look.State = isClaimed ? ClaimState.Taken : isToday ? ClaimState.Ready : ClaimState.Locked;
                name.Label.Color = isToday ? Tones.Coins : Tones.Quiet;
            },
        };
        gift.Look.Control!.Clicked = view.UI_Click;
        return Parts.Part("Day", [new DailyLoginSlotController(), view], name.Sized(0, 44).At(Anchor.TopEdge), gift.Over(new Margins(0, 48, 0, 0)));
    }
}
