using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The card beside a perk, a talent or a power-up on which the pointer rests: what it gives by now, and what its next rank adds. A scene has one.
/// </summary>
internal sealed class GainTip : Component
{
    /// <summary>A perk whose ranks bring different things has one line for each.</summary>
    private const int MostLines = 6;

    private readonly TextNode _title = Kit.Words("", Fonts.Outlined(38), Color.White, Align.Left).Sized(0, 52);
    private readonly List<StatNode> _lines = [.. Enumerable.Range(0, MostLines).Select(_ => new StatNode(wraps: true))];
    private readonly HoverCard _card;

    private GainTip() => _card = new HoverCard("Gain card", 700).Holding([_title, .. _lines]);

    public static Node Build()
    {
        var tip = new GainTip();
        return HoverCard.Above("Gain tip", tip, tip._card);
    }

    public static Of Perk(ObservableProperty<Perk?> perk) => new(() => perk.Value is not { } shown
        ? null
        : new(shown.Title, Brief(Window<PerkDetailController>().GetLines(shown), line => PerkPropertyController.Write(BonusTable.Bonuses, line))));

    public static Of Talent(ObservableProperty<Talent?> talent) => new(() => talent.Value is not { } shown
        ? null
        : new(shown.Title, Brief(Window<TalentDetailController>().GetLines(shown), line => HeroTalentPropertyController.Write(BonusTable.Bonuses, line))));

    public static Of PowerUp(PowerUpController powerUp) => new(() =>
        new(powerUp.Name.Value, [new(powerUp.Sprite.Value, PowerUpCards.InWholePercent(powerUp.Description.Value), IsLocked: false)]));

    private static T Window<T>() where T : BaseController => Workflow.Instance.ControllerLocator.Get<T>()!;

    /// <summary>Of the ranks still to buy only the next one.</summary>
    private static IEnumerable<Line> Brief<T>(List<T> lines, Func<T, string> write) where T : BasePropertyData =>
        lines.Take(lines.FindIndex(line => line.Locked) is >= 0 and var next ? next + 1 : lines.Count)
            .Select(line => new Line(BonusTable.Bonuses.GetBonusIcon(line.Bonus), write(line), line.Locked));

    private HoverCard Show(Gain gain, Node beside)
    {
        _title.Label.Text = Localization.Get(gain.Title);
        var lines = gain.Lines.ToList();
        foreach (var (i, node) in _lines.Index())
        {
            node.Active = i < lines.Count;
            if (!node.Active)
                continue;
            (node.Icon.Sprite, node.IsLocked) = (lines[i].Icon, lines[i].IsLocked);
            node.Write(lines[i].Text);
        }

        _card.ShowBeside(beside);
        return _card;
    }

    internal sealed record Line(Sprite? Icon, string Text, bool IsLocked);

    /// <param name="Title">The key of a text.</param>
    internal sealed record Gain(string Title, IEnumerable<Line> Lines);

    internal sealed class Of(Func<Gain?> describe) : CardPointer
    {
        protected override HoverCard? ShowCard() => describe() is { } gain ? World.First<GainTip>()?.Show(gain, (Node)Object) : null;
    }
}
