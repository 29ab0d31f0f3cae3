using Quendal.Data;

namespace Quendal.UI;

/// <summary>What a rank of a talent gives.</summary>
internal sealed class HeroTalentPropertyController : BonusLineController
{
    public void SetData(HeroTalentPropertyData line) => Show(line, line.Locked || line.LockedByLevel, () => Write(line));

    private string Write(HeroTalentPropertyData line) =>
        WithRankNote(_bonusHelper.Describe(line.Bonus, line.Value), line, line.RequiredRank, line.LockedByLevel ? line.RequiredLevel : null);
}
