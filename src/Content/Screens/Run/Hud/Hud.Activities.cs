/*
 * Builds what the HUD shows of a room's activity: a banner with its text, and a column that holds
 * the gauges for time and rewards and the notices handed in. Each builder makes its nodes first,
 * stores references to them in a view, and passes that view with its controller to Parts.Part. The
 * banner and both gauges start out of sight. The Shaped callbacks set the sizes and places that
 * differ between a wide and a tall window.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>
    /// The gauge width leaves 8 on either side of the column.
    /// </summary>
    private const float GaugeWidth = SideColumn.Width - 16, GaugeHeight = 44, GoalHeight = 132, LowGoalHeight = 84;

    /// <summary>Says what the room asks for, until the activity starts. Then two gauges tell the time that is left and the way to the next reward.</summary>
    private static Node ActivityBanner(SideColumn side)
    {
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var icon = Kit.Picture(Icons.Hourglass, 116);
        var notice = new NoticeNode([icon]).AsCard(Tones.Coins);
        var view = new RoomActivityInfoView { _icon = icon.Image, _title = notice.Title, _description = notice.Text, _canvasGroup = fade };
        return Parts.Part("Activity", [new RoomActivityInfoController(), view, fade], side.Seat(notice.At(Anchor.Top))).Unshown();
    }

    /// <summary>One below the other, or in a tall window side by side: below them are the doors.</summary>
    private static Node Gauges(Node notices)
    {
        var (rewards, aside) = (ActivityRewards(), new LayoutSize());
        rewards.With(aside).Shaped(isWide =>
        {
            aside.Free = !isWide;
            // In a tall window the node is free of the column's layout, so it has to be moved a
            // whole column and a gap to the right here. In a wide one the column places it and
            // both offsets are zero.
            rewards.At(Anchor.BottomLeft, isWide ? 0 : SideColumn.Width + SideColumn.Gap, isWide ? 0 : SideColumn.Gap);
        });
        return Kit.Column(SideColumn.Gap, Align.TopLeft, ActivityTime(), rewards, notices).Named("Gauges");
    }

    /// <summary>The activity switches it on, and so the next.</summary>
    private static Node ActivityTime()
    {
        var bar = Kit.Bar(Tones.Other, GaugeWidth, GaugeHeight, icon: Icons.Hourglass, iconSize: 64);
        bar.Label.Font = Fonts.Outlined(28);
        var time = new LocalizeText { _text = bar.Label, _locID = "ui/countdown" };
        var tick = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Countdown };
        var lastSecond = Motions.Pop(bar);
        // Hung on the pop, the tick needs no field in the view: playing _lastSecondEffect gives
        // both.
        lastSecond.Effects.Add(new CallEffect { Call = tick.Play });
        var goal = Kit.Words("", Fonts.Outlined(24) with { LineHeight = 26 }, Color.White, Align.BottomLeft);
        var view = new RoomActivityLifetimeView
        {
            _time = time,
            _goal = goal.Label.Localized(),
            _progress = bar.Progress,
            _lastSecondEffect = lastSecond,
        };
        var gauge = Parts.Part("Activity time", [new RoomActivityLifetimeController(), view, time, lastSecond, tick], goal, bar.At(Anchor.Bottom, 0, 6));
        return gauge.Hidden().Shaped(isWide =>
        {
            var height = isWide ? GoalHeight : LowGoalHeight;
            // In a tall window the goal is lower but twice as wide, so it reaches over the column
            // beside it. The gauge's height follows: 132 + 44 + 16 = 192 when wide, 84 + 44 + 16 =
            // 144 otherwise.
            goal.Sized(isWide ? GaugeWidth : 2 * GaugeWidth, height).At(Anchor.TopLeft, 8);
            gauge.Sized(SideColumn.Width, height + GaugeHeight + 16);
        });
    }

    private static Node ActivityRewards()
    {
        var bar = Kit.Bar(Tones.Gold, GaugeWidth, GaugeHeight);
        bar.Label.Font = Fonts.Outlined(28);
        var reward = Kit.Picture(Icons.Chest, 68);
        var steps = new LocalizeText { _text = bar.Label, _locID = "ui/chests_earned" };
        bar.Label.Shrinks = true;
        var loss = Motions.Pop(bar);
        loss.Effects.Add(new CallEffect { Call = () => Foreground.Play(Sounds.Error) });
        var view = new RoomActivityRewardsView { _reward = reward.Image, _text = steps, _progress = bar.Progress, _lossEffect = loss };
        // At 68 against the bar's 44, the chest stands out above and below it.
        bar.Children.Add(reward.At(Anchor.Right, 14));
        return Parts.Part("Activity rewards", [new RoomActivityRewardsController(), view, steps, loss],
            bar.At(Anchor.Center)).Sized(SideColumn.Width, GaugeHeight + 12).Hidden();
    }
}
