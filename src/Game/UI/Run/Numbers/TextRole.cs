namespace Quendal.UI;

/// <summary>The texts of a fight of which there is one at a time.</summary>
internal enum TextRole
{
    None,

    /// <summary>That a charged shot leaves.</summary>
    Announcement,

    /// <summary>How many one shot has felled.</summary>
    Deed,
}
