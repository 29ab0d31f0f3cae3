namespace Quendal.UI;

/// <summary>Which sentence is read first. From <see cref="Boss"/> on it takes the place of a lighter one at once.</summary>
public enum CaptionWeight
{
    /// <summary>How something works. It waits for the end of the fight.</summary>
    Aside,

    /// <summary>What would help him in this fight.</summary>
    Advice,

    /// <summary>What somebody is, and how he is fought.</summary>
    Somebody,

    /// <summary>What the boss does from now on.</summary>
    Boss,

    /// <summary>What to do now.</summary>
    Danger,
}
