using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A bonus that a hero gains with a level.</summary>
internal sealed class HeroBonusPropertyController : BonusLineController
{
    /// <summary>Stays false: the text itself says when a bonus serves all heroes.</summary>
    public ObservableProperty<bool> AllHeroes { get; } = new();

    public void SetData(HeroBonusPropertyData line) => Show(line, line.Locked, () => Write(line));

    private string Write(HeroBonusPropertyData line)
    {
        var text = _bonusHelper.Describe(line.Bonus, line.Value);
        if (line.AllHeroes)
            text = BonusText.ForAllHeroes(text);
        return line.Locked ? BonusText.Locked(text, BonusText.Fill("ui/level_unlock", TextFormat.Number(line.RequiredLevel + 1)), "\"grey\"") : text;
    }
}
