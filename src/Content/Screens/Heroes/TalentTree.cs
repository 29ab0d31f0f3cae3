/*
 * Builds the talent tree of the hero window, and the talent medal that the talent window uses too.
 * Build makes the columns, Line fills a column with places, and Place puts a Thumbnail with lock
 * and badge in each of them; the controllers are gathered on the way back up, so each view holds
 * those one level below. The canGrow value is handed down through all these steps because a place
 * needs it to decide whether it is the main button.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A hero's talents: a column for each level that opens some, joined by a bar that tells how far he has come.</summary>
internal static class TalentTree
{
    /// <summary>
    /// These fix how many columns and places are built, whatever the hero; the views get lists of
    /// exactly this length.
    /// </summary>
    private const int Lines = 6, Places = 3;
    private const float LineWidth = 150, Gap = 10, MedalSide = 128;

    /// <param name="canGrow">Whether the hero's next level can be paid. Once it cannot, keys and pad go on to a talent that can.</param>
    public static Widget<TalentTreeController, Node> Build(ObservableProperty<bool> canGrow)
    {
        var lines = Enumerable.Range(0, Lines).Select(_ => Line(canGrow)).ToList();
        // Reaches from the middle of the first column to the middle of the last: 5 * (150 + 10) =
        // 800, while the whole row is 6 * 150 + 5 * 10 = 950 wide. Both hang from the same anchor
        // without a sideways shift, so the ends meet the columns' centres.
        var bar = Kit.Progress(Tones.Gold, (Lines - 1) * (LineWidth + Gap), height: 26);
        var next = Kit.Chip(Icons.Lock, "", Tones.Quiet);
        var well = Kit.Well(0, 0, 32).Holding(
            Kit.Heading("ui/hero_talents", next, AllHeroes()).Sized(-56, 68).At(Anchor.TopEdge, 0, -12),
            bar.At(Anchor.Top, 0, -142),
            Kit.Row(Gap, lines).At(Anchor.Top, 0, -112));
        return new("Talents", new TalentTreeController(), well,
            new TalentTreeView
            {
                _lines = lines.ConvertAll(line => line.Controller),
                _progress = bar.Progress,
                _nextLevel = next.Label.Localized("ui/next_talents"),
            });
    }

    /// <summary>Tells what the crown on a talent means.</summary>
    public static TextNode AllHeroes() => Kit.Chip(Icons.Crown, "ui/for_all_heroes", Tones.Coins);

    /// <param name="showsRank">On a tag at its foot, once the hero's level has opened the talent.</param>
    /// <param name="painted">Called with the medal's colour.</param>
    public static Widget<TalentThumbnailController, MedalNode> Thumbnail(float side, bool showsRank, Action<Tone>? painted = null)
    {
        var medal = Kit.Medal(null, Tones.Teal, side);
        // Null when no rank is wanted. The callbacks below reach it through ?. and then skip the
        // assignment, so the medal works with or without the tag.
        var rank = showsRank ? Kit.Tag("", Tones.Neutral, 42) : null;
        var crown = Kit.Icon(Icons.Crown, side * 0.34f);
        medal.Holding(rank?.At(Anchor.Bottom, 0, -18), crown.At(Anchor.TopLeft, -4, 8));
        if (rank is not null)
            medal.With(new FramedPart { Part = rank });
        return new("Talent", new TalentThumbnailController { _icons = SheetIcons.Talents }, medal, new TalentThumbnailView
        {
            _icon = medal.Icon,
            _levels = rank?.Label.Localized("ui/current_max"),
            _complete = isComplete => rank?.Tone = isComplete ? Tones.Main : Tones.Neutral,
            _inactive = isInactive =>
            {
                medal.IsGrey = isInactive;
                rank?.Active = !isInactive;
            },
            _allHeroBorder = isShared =>
            {
                (medal.Tone, crown.Active) = (isShared ? Tones.Gold : Tones.Teal, isShared);
                // Comes after the new tone is set, so the listener hears the current colour and
                // not the last one.
                painted?.Invoke(medal.Tone);
            },
        });
    }

    private static Widget<TalentTreeLineController, Node> Line(ObservableProperty<bool> canGrow)
    {
        var plate = Kit.Plate(Tones.Raised);
        var milestone = Kit.Milestone(0, isReached: false);
        // Wraps the milestone as a trait, so that the level is written straight into the
        // milestone's own label.
        var level = new Widget<TraitController, MilestoneNode>("Level", new TraitController(), milestone, new TraitView { _value = milestone.Label });
        var places = Enumerable.Range(0, Places).Select(_ => Place(canGrow)).ToList();
        var look = Kit.Box(
            plate.Over(new Margins(0, 42, 0, 0)),
            Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge.Fade(0.5f))).Over(new Margins(84, 60, 84, 120)),
            level.At(Anchor.Top, 0, -5),
            Kit.Column(0, places.Select(place => place.Growing())).Over(new Margins(0, 92, 0, 16)));
        var line = new Widget<TalentTreeLineController, Node>("Line", new TalentTreeLineController(), look, new TalentTreeLineView
        {
            _level = level.Controller,
            _nodes = places.ConvertAll(place => place.Controller),
            _overlay = isLocked =>
            {
                // A locked column sinks and its milestone counts as not reached; both are set from
                // the one flag and so cannot disagree.
                plate.Paint(isLocked ? Tones.Sunk : Tones.Raised);
                milestone.IsReached = !isLocked;
            },
        });
        return line.Shaped(isWide => line.Sized(LineWidth, isWide ? 790 : 630));
    }

    private static Widget<TalentTreeNodeController, Node> Place(ObservableProperty<bool> canGrow)
    {
        var thumbnail = Thumbnail(MedalSide, showsRank: true);
        var padlock = Kit.Lock(52);
        var badge = new SimpleBadgeController();
        var view = new TalentTreeNodeView { _thumbnail = thumbnail.Controller, _badgeController = badge, _lockParent = padlock };
        var place = new TalentTreeNodeController();
        var begin = new MainButton { Enabled = false };
        // The answer depends on two values, so a change in either one works it out anew. Until the
        // first change the button stays disabled, as it was made.
        place.ShowLevelUp.OnValueChanged += _ => Mark();
        canGrow.OnValueChanged += _ => Mark();
        // The press belongs to the medal and goes to the node view, while the lock and the badge
        // are laid on top as its children.
        thumbnail.Look.Pressable(view.UI_Click).With(begin).With(GainTip.Talent(place.Talent))
            .Holding(padlock.At(Anchor.Bottom, 0, -18), Widgets.Badge(badge).At(Anchor.TopRight, 6, 6));
        return new("Place", place, Kit.Box(thumbnail), view);

        // True when this talent can grow and the hero's next level cannot be paid. If ShowLevelUp
        // is true, a payable level gives false, and true follows as soon as the coins no longer
        // suffice.
        void Mark() => begin.Enabled = place.ShowLevelUp.Value && !canGrow.Value;
    }
}
