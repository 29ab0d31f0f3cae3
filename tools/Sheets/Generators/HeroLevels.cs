using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>Level rows of the heroes.</summary>
internal static class HeroLevels
{
    private const float Health = 130, Melee = 14, Ranged = 10;

    /// <summary>Seconds of an attack without a weapon, before the hero's own pace.</summary>
    private const float BareHanded = .65f;

    /// <summary>The level from which nobody hardens any more.</summary>
    private const int LastHardening = 45;

    /// <summary>
    /// The Lamplighter reaches far and breaks easily, the Delver is quick and must get near, the Bellringer is slow and hard to fell. With a common weapon
    /// all three deal about the same damage per second; who strikes seldom strikes hard.
    /// </summary>
    private static readonly Hero[] Heroes =
    [
        new(1, "Fire", Health: 1.11f, Melee: .9f, Ranged: 1.2f) { Walks = 5, Shoots = 9.4f, Strikes = 2.2f, Dodges = .09f, Crits = .05f },
        new(2, "Poison", Health: 1.3f, Melee: 1.2f, Ranged: .3f)
        {
            Hardens = -.004f, Pace = .6f, Walks = 6.2f, Shoots = 7.15f, Strikes = 2.2f, Dodges = .08f, Crits = .1f,
        },
        new(3, "Dark", Health: 1.62f, Melee: 3.2f, Ranged: 2.8f)
        {
            Hardens = .025f, Pace = -.5f, Walks = 4.35f, Shoots = 8.2f, Strikes = 3, Crits = .03f,
        },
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
                ("Health", Rounded(h.Health * (1 + h.Hardens * Math.Min(level, LastHardening)) * Health * Body(level))),
                ("MeleeDamage", Rounded(h.Melee * Melee * Power(level))),
                ("RangedDamage", Rounded(h.Ranged * Ranged * Power(level))),
                ("MovementSpeed", h.Walks),
                ("MeleeAttackTime", BareHanded), ("RangedAttackTime", BareHanded), ("AttackSpeed", h.Pace),
                ("MeleeAttackRange", h.Strikes), ("RangedAttackRange", h.Shoots),
                ("DodgeProbability", h.Dodges), ("CriticalHitProbability", h.Crits),
            ],
        };
        foreach (var element in (string[])["Physical", "Fire", "Freeze", "Lightning", "Poison", "Dark"])
            row.Add($"DamageReduction{element}", element == h.Resists ? .1f : 0);
        return row;
    }

    /// <summary>Health and damage beside the common ones.</summary>
    private sealed record Hero(int ID, string Resists, float Health, float Melee, float Ranged)
    {
        /// <summary>
        /// By this share each level adds to his health beside the others'. The deeper down, the more of them get at somebody slow, and the less of so great
        /// a health comes back with a potion. Somebody quick gets away from most of them, and may harden less.
        /// </summary>
        public float Hardens { get; init; }

        /// <summary>1 halves the time of each attack, -1 doubles it.</summary>
        public float Pace { get; init; }

        /// <summary>Metres a second.</summary>
        public float Walks { get; init; }

        /// <summary>Metres that his shots and his blade reach.</summary>
        public float Shoots { get; init; }

        public float Strikes { get; init; }
        public float Dodges { get; init; }
        public float Crits { get; init; }
    }
}
