namespace Quendal.Meta;

/// <summary>The index of a hint among those of a run. Saves hold these numbers.</summary>
public enum HintType
{
    Doors,
    AltarSkulls,
    Corruption,
    Curse,
    Cleanse,
    MovementAndAttack,
    Charge,
    AltarCorruption,
    Traps,
    Shields,
    Stars,
    Sparks,
    Abilities,
    Mistakes,
    Openings,
    DelverAbilities,
    BellringerAbilities,
    Retorts,

    /// <summary>In a fight, in place of <see cref="Corruption"/>.</summary>
    Murk,

    /// <summary>Nothing is said then, nor at the next: the player has done so a few times.</summary>
    OpeningsUsed = 90,

    /// <summary>The player has charged a shot and struck with a tap, and need not be told which is which.</summary>
    ChargeAndTapUsed,

    /// <summary>He has answered somebody's blow with an ability.</summary>
    RetortsUsed,
}
