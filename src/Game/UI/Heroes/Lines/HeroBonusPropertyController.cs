/*
 * Writes the line through the base class's Show, which calls Write only when there is a bonus to
 * describe.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A bonus that a hero gains with a level.</summary>
internal sealed class HeroBonusPropertyController : BonusLineController
{
    public void SetData(HeroBonusPropertyData line) => Show(line, line.Locked, () => Write(line));

    private string Write(HeroBonusPropertyData line)
    {
        var text = _bonusHelper.Describe(line.Bonus, line.Value);
        if (line.AllHeroes)
            text = BonusText.ForAllHeroes(text);
        // RequiredLevel counts from 0, so a stored 4 is announced as level 5.
        return line.Locked ? BonusText.Locked(text, BonusText.Fill("ui/level_unlock", TextFormat.Number(line.RequiredLevel + 1)), "\"grey\"") : text;
    }
}
