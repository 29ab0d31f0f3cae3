using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>Level rows of the heroes.</summary>
internal static class HeroLevels
{
    private const float Health = 130, Melee = 14, Ranged = 10;

    private static readonly Hero[] Heroes =
    [
        new(1, 1, 1, 1, 5, .7f, .6f, 2.2f, 8, .02f, .05f, "Fire"),
        new(2, 1.12f, 1.25f, 1, 5.4f, .6f, .65f, 2.2f, 7.6f, .1f, .08f, "Poison"),
        new(3, 1.27f, 1.1f, 1, 4.7f, .8f, .7f, 2.6f, 7.5f, 0, .03f, "Dark"),
    ];

    public static IEnumerable<SheetRow> Rows() =>
        from hero in Heroes
        from level in KeyLevels
        select Row(hero, level);

    private static SheetRow Row(Hero h, int level)
    {
        SheetRow row = new(h.ID, level / 10)
        {
            Cells =
            [
                ("Rank", level),
                ("Health", Rounded(h.Health * Health * Body(level))),
                ("MeleeDamage", Rounded(h.Melee * Melee * Power(level))),
                ("RangedDamage", Rounded(h.Ranged * Ranged * Power(level))),
                ("MovementSpeed", h.Speed),
                ("MeleeAttackTime", h.MeleeTime), ("RangedAttackTime", h.RangedTime),
                ("MeleeAttackRange", h.MeleeReach), ("RangedAttackRange", h.RangedReach),
                ("DodgeProbability", h.Dodge), ("CriticalHitProbability", h.Critical),
            ],
        };
        foreach (var element in (string[])["Physical", "Fire", "Freeze", "Lightning", "Poison", "Dark"])
            row.Add($"DamageReduction{element}", element == h.Resists ? .1f : 0);
        return row;
    }

    private sealed record Hero(
        int ID, float Health, float Melee, float Ranged, float Speed, float MeleeTime, float RangedTime, float MeleeReach, float RangedReach,
        float Dodge, float Critical, string Resists);
}
