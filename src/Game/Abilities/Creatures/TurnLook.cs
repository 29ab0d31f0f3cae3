namespace Quendal.Abilities;

/// <summary>How a boss is seen while he becomes another.</summary>
internal enum TurnLook
{
    /// <summary>He stands in a ring of light.</summary>
    Ring,

    /// <summary>He has sunk halfway into the floor.</summary>
    Sunk,

    /// <summary>He has gone out.</summary>
    Out,

    /// <summary>The light of his hall is out, and he is a shadow in it.</summary>
    Dark,

    /// <summary>What he does is all there is to see.</summary>
    Plain,
}
