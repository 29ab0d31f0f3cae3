/*
 * Builds the season's banner with title, progress bar and level number, all filled through one
 * SeasonInfoView. The level goes by way of a SeasonLevelController that the view and the inner
 * "Level" part share. The rays behind the lantern are given to the view as what to show if there
 * is anything to claim.
 */
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The season on the world page: its name and the level in progress. It is there only while one runs.</summary>
internal static class SeasonBanner
{
    public static Node Build(Action open)
    {
        var title = Kit.Words("", Fonts.Outlined(32), Color.White, Align.Left);
        var bar = Kit.Progress(Tones.Gold, 270, height: 44);
        var number = Kit.Tag("", Tones.Other, 48);
        var level = new SeasonLevelController();
        var rays = Kit.Halo("#ffd95a", 190);
        var view = new SeasonInfoView
        {
            _canShowAutomatically = true,
            _title = title.Label.Localized(),
            _currentlevel = level,
            _progress = bar.Progress,
            _points = bar.Label,
            _showIfAnyClaim = [rays],
        };
        var mark = new TownMark("ui/season", new SeasonBadgeController()) { Worth = 3 };
        // The two actions are joined into one delegate that runs in order: the mark's Look first,
        // then open. The cast is needed because a method group can't be added to a delegate by
        // itself.
        return Parts.Part("Season", [new SeasonInfoController(), view],
            mark.On(Kit.Showcase(Tones.Of(ItemRarity.Epic), 28).Named("ui/season").Pressable((Action)mark.Look + open).Over().Holding(
                Kit.Box(rays, Kit.Icon(Icons.Lantern, 116)).Sized(190, 190).At(Anchor.Left, -28, 6),
                title.Put(132, 14, 320, 46),
                bar.At(Anchor.BottomRight, -22, 17),
                Parts.Part("Level", [level, new SeasonLevelView { _level = number.Label }], number).Sized(64, 48).At(Anchor.BottomLeft, 128, 15))))
            .Sized(480, 124);
    }
}
