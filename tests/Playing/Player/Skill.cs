namespace Playing;

/// <summary>How well somebody plays. Fights are to press the second, and to be won by the third.</summary>
internal enum Skill
{
    /// <summary>He decides ten times a second, as no hand could.</summary>
    Quick,

    /// <summary>He knows all that the first one does, and walks and stops in turns of a third of a second.</summary>
    Practised,

    /// <summary>
    /// He sees danger late, takes in one warning after the other, and decides slowly. He knows neither how far the hero shoots nor that a boss wants more room.
    /// </summary>
    Novice,
}
