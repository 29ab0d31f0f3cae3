namespace Quendal.Data;

/// <summary>What a hero's charged shot does. It decides where he wants to stand.</summary>
public enum ChargedShotKind
{
    /// <summary>Goes on through a row of creatures.</summary>
    Lance,

    /// <summary>Three that fly aside of each other: strongest at arm's length.</summary>
    Fan,

    /// <summary>Ends in the first creature and strikes all who stand around it.</summary>
    Toll,
}
