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
                + _bonusHelper.PerSecond(line.Bonus, line.SecondValue);
        }
        else if (line.OverridenDescription == CurrentStatsController.ExperienceKey)
        {
            Text.Value = BonusText.Fill(line.OverridenDescription, TextFormat.Number((int)line.Value), "current")
                .Replace("{max}", TextFormat.Number((int)line.SecondValue));
        }
        else
            Text.Value = BonusText.Fill(line.OverridenDescription ?? "", TextFormat.Number(line.Value), line.LocPropertyName);
    }
}
