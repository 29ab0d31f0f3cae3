namespace Quendal.UI;

/// <summary>Which word of a moment is seen.</summary>
internal enum WordWeight
{
    /// <summary>Tells that a charged shot leaves: what becomes of it is told next.</summary>
    Announcement,

    /// <summary>Tells in small letters that chance has spared the hero. It is no longer true as soon as something costs him health.</summary>
    Luck,

    /// <summary>It comes often, in small letters, and says less than a number.</summary>
    Aside,

    /// <summary>Why the hero strikes nobody. It is no longer true as soon as something of his hurts somebody.</summary>
    Excuse,

    Remark,

    /// <summary>He has stepped out of a blow. Whoever stands in the next one would take it for a promise.</summary>
    Dodge,

    /// <summary>What the player has dared it for.</summary>
    Feat,

    /// <summary>What he is bidden to do at once.</summary>
    Order,
}
