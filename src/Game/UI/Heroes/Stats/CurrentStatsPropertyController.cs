/*
 * Turns one entry of the statistics sheet into an icon and a finished text. SetData chooses
 * between three forms: a bonus worded by BonusStorage, the experience line with its current and
 * highest number, and a plain number filled into a text. The first and the last may get an
 * addition for the current run, the experience line gets none.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One line of the statistics sheet.</summary>
internal sealed class CurrentStatsPropertyController : BaseController
{
    internal required BonusStorage _bonusHelper;

    /// <summary>A line that is no bonus keeps the one it was built with.</summary>
    public ObservableProperty<Sprite?> Icon { get; } = new();

    public ObservableProperty<string> Text { get; } = new() { Value = "" };

    public void SetData(CurrentStatsPropertyData line)
    {
        if (line.Bonus != BonusType.None)
        {
            Icon.Value = _bonusHelper.GetBonusIcon(line.Bonus);
            Text.Value = _bonusHelper.Describe(line.Bonus, line.Value, showOperand: true, line.OverridenDescription, line.LocPropertyName)
                + _bonusHelper.PerSecond(line.Bonus, line.SecondValue) + ValueInRun(line);
        }
        else if (line.OverridenDescription == CurrentStatsController.ExperienceKey)
        {
            // The casts drop the fraction, so 99.9 goes in as 99.
            Text.Value = BonusText.Fill(line.OverridenDescription, TextFormat.Number((int)line.Value), "current")
                .Replace("{max}", TextFormat.Number((int)line.SecondValue));
        }
        else
            Text.Value = BonusText.Fill(line.OverridenDescription ?? "", TextFormat.Number(line.Value), line.LocPropertyName) + TextInRun(line);
    }

    /// <summary>
    /// A run text with the same key as the line's own would only say it twice, so it is left out.
    /// </summary>
    private static string TextInRun(CurrentStatsPropertyData line) =>
        line.DescriptionInRun is { } key && key != line.OverridenDescription ? BonusText.InRun(Localization.Get(key)) : "";

    /// <summary>Empty where it would be written as the line's own number is.</summary>
    private string ValueInRun(CurrentStatsPropertyData line)
    {
        var isPerSecond = line.Bonus == BonusType.DamageIncrement;
        // The written forms are compared, not the floats, so a difference too small to show adds
        // nothing. DamageIncrement is set against SecondValue, its number per second.
        if (line.ValueInRun is not { } value || Written(value) == Written(isPerSecond ? line.SecondValue : line.Value))
            return "";
        return BonusText.InRun(isPerSecond ? $"DPS {Written(value)}" : Written(value));

        string Written(float number) => _bonusHelper.GetBonusValueString(line.Bonus, number, showOperands: false);
    }
}
