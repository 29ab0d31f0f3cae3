namespace Quendal.Characters;

/// <summary>How those of one kind move when there are several of them. The design sheet names it.</summary>
public enum Formation
{
    /// <summary>Each for itself.</summary>
    None,

    /// <summary>They run round their enemy out of his reach, and all go in at once.</summary>
    Ring,

    /// <summary>They come on side by side.</summary>
    Row,
}
