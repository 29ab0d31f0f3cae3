using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>The account's ladder: experience, rewards, and what grows with the level of account and room.</summary>
internal static class AccountLevels
{
    /// <summary>The first dungeon is short, and lifts a new player by a level.</summary>
    private const float FirstLevel = .5f;

    /// <summary>
    /// The trader's prices grow with this column, and so does every find that is counted by level. Half of it with twice the finds leaves the pay as it is and
    /// the trader within reach.
    /// </summary>
    private const float CoinShare = .5f;

    public static IEnumerable<SheetRow> Rows()
    {
        var experience = 0;
        for (var level = 0; level <= 100; level++)
        {
            yield return new SheetRow(0, level)
            {
                Cells =
                [
                    ("RequiredExperiences", experience),
                    ("RewardsProductPackID", level == 0 ? -1 : Reward(level + 1)),
                    ("HealOnLevel", 2.4f * Body(level)),
                    ("TrapDamageOnLevel", 11 * Sharp(level)),
                    ("CoinsMultiplier", CoinShare * Coin(level)),
                    ("XPMultiplier", Grow(level)),
                    ("UpgMatMultiplier", Grow(level)),
                    ("HeroShardMultiplier", Grow(level)),
                ],
            };
            experience += ToTens((1 + .024f * level) * RunExperience * Grow(level) * Difficulty(level) * (level == 0 ? FirstLevel : 1));
        }
    }

    /// <summary>Packs for the level as players count it, from 1.</summary>
    private static int Reward(int shown) => shown % 25 == 0 ? 443 : shown % 10 == 0 ? 442 : shown % 5 == 0 ? 441 : 440;

    /// <summary>
    /// Experience of the difficulty that is played at this level. On Easy it takes so little that nobody plays a dungeon more than twice to be ready for the
    /// next.
    /// </summary>
    private static float Difficulty(int level) => level switch { < 14 => .55f, < 39 => 1.1f, < 79 => 1.2f, _ => 1.3f };
}
