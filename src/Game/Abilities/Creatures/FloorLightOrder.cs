namespace Quendal.Abilities;

/// <summary>Where a <see cref="FloorLight"/> lies.</summary>
internal enum FloorLightOrder
{
    /// <summary>Behind the boss and a little aside, so that the hero can run past him.</summary>
    BehindBoss,

    /// <summary>At the hero's side: he has to leave his place.</summary>
    BesideHero,

    /// <summary>On the other side of the room: he leads the boss there.</summary>
    AcrossRoom,

    /// <summary>Three, from one to the next round the boss, where he hides none of them.</summary>
    Bow,
}
