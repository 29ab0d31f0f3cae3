/*
 * Builds the strip that stands over the day's quests: a medal with the point count, a progress bar
 * and a row of chests along it. Build creates the pieces and hands them to DailyQuestChestsView
 * through the fields and callbacks set here. Slot makes one chest with its own controller and
 * view, and Build gathers those controllers for the strip's view. How a chest looks is decided in
 * Paint, which the chest's view holds as its _state callback.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The day's quest points, and the bar that leads past five chests. 230 high.</summary>
internal static class DailyChestsTrack
{
    /// <summary>
    /// Divides a gain into flying medals: 9 new points make 9 / 3 = 3.
    /// </summary>
    private const int PointsPerMedal = 3;

    /// <summary>Products that each chest looks like, on the track and when it opens. The last one is the shop's dearest.</summary>
    private static readonly int[] Chests = [1021, 1021, 1021, 1021, 1023];

    /// <param name="quests">Where the medals of new points fly from.</param>
    public static Node Build(Node quests)
    {
        var plate = Kit.Showcase(Tones.Other);
        var bar = Kit.Progress(Tones.Gold, 0, height: 34);
        var medal = Kit.Icon(Icons.Medal, 116);
        var points = Kit.Words("0", Fonts.Title, Color.White);
        var sparkle = Kit.Halo(Tones.Gold.Upper, 240).Hidden();
        // The list is walked twice, for the controllers and for the layout. Without ToList each
        // walk would run Slot again, and the view would hold controllers of chests that are not on
        // the track.
        var slots = Chests.Select(Slot).ToList();
        var view = new DailyQuestChestsView
        {
            _progress = bar.Progress,
            _chests = slots.ConvertAll(slot => slot.Get<DailyQuestChestController>()!),
            _count = points.Label,
            _particleSystem = sparkle,
            _delayedUpdated = true,
            _updateDelay = 0.5f,
            _updateDuration = 0.5f,
            _gained = gain => Motions.Shower(Icons.Medal, gain / PointsPerMedal, quests, medal, Sounds.CounterTick),
        };
        plate.Holding(
            Kit.Box(sparkle.At(Anchor.Center, 0, 30), medal.At(Anchor.Top, 0, -2), points.Sized(160, 70).At(Anchor.Bottom))
                .Named("items/quest_points").Put(22, 20, 160, 190).Touchable(view.UI_DoublonClick).Tip("items/quest_points"),
            Kit.Box([bar.At(Anchor.BottomEdge, 0, 36), .. slots]).Over(new Margins(190, 0, 100, 0)));
        return Parts.Part("Daily chests", [new DailyQuestChestsController { _looks = Chests }, view], plate.Over());
    }

    private static Node Slot(int look, int index)
    {
        var chest = TownChest.Of(look)!;
        var light = Kit.Halo("#ffe08a", 300);
        var resting = Kit.Picture(chest.Picture, 132);
        var hopping = Kit.Icon(chest.Picture, 156);
        var ready = Kit.Box(
            light.At(Anchor.Center, 0, 30),
            hopping.With(Motions.Hop(hopping)).At(Anchor.Bottom, 0, 62),
            Kit.Lit().At(Anchor.TopRight, 0, -14));
        var tick = Kit.Icon(Icons.Tick, 64).Hidden();
        var points = Kit.Tag("", Tones.Neutral, 48);
        var canOpen = new ObservableProperty<bool>();
        var view = new DailyQuestChestView { _points = points.Label, _state = Paint };
        // Five chests stand at 0.2, 0.4 and so on up to 1, the right end of the bar. The 1f
        // matters: whole-number division would put the first four at 0.
        var place = new Vector2((index + 1f) / Chests.Length, 0);
        var button = Kit.Box(ready.Over(), resting.At(Anchor.Bottom, 0, 66), tick.At(Anchor.Center, 30), points.At(Anchor.Bottom, 0, 29));
        var controller = new DailyQuestChestController { _picture = chest.Picture };
        return Parts.Part("Chest", [controller, view], button.Named($"Chest {index + 1}").Over().Touchable(view.UI_Open).AsMain(canOpen))
            .Sized(130, 220).At(new Anchor(place, place, new Vector2(0.5f, 0)));

        void Paint(bool isReady, bool isOpened)
        {
            canOpen.Value = isReady;
            // Read before the next line overwrites it, so that the tick is stamped on the change
            // to opened and not on each repeated paint.
            var wasOpened = tick.Active;
            (ready.Active, resting.Active, tick.Active) = (isReady, !isReady, isOpened);
            resting.Image.Sprite = isOpened ? chest.Emptied : chest.Picture;
            points.Tone = isReady || isOpened ? Tones.Main : Tones.Neutral;
            if (isOpened && !wasOpened)
                Motions.Stamp(tick);
        }
    }
}
