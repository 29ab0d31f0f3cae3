namespace Quendal.Dungeon;

/// <summary>How those who live in a room come to the fight.</summary>
internal enum FightShape
{
    /// <summary>Three waves, each more dangerous than the one before. A leader comes after all others, and the fight ends with him.</summary>
    Rising,

    /// <summary>Small waves, each of which waits for the one before it. A run begins with them.</summary>
    Steps,

    /// <summary>Waves quickly one after the other, each of another kind and from another side.</summary>
    Storm,

    /// <summary>Most of them are there, and have not noticed the hero: he chooses where to begin.</summary>
    Host,

    /// <summary>The leader stands behind his guard, who keep blows from him. Once they have fallen he is alone for a while, and then others come.</summary>
    Captain,

    /// <summary>The leader comes alone, while his company sleeps in camps that wake one after the other. The hero may strike them in their sleep.</summary>
    Muster,

    /// <summary>Two parties fight each other, and have not noticed the hero. The one that he strikes first has two enemies for a while.</summary>
    Feud,

    /// <summary>The leader runs from the hero, and calls pack after pack until he is caught.</summary>
    Chase,
}
