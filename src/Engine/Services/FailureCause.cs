namespace Quendal.Engine;

/// <summary>Why the game cannot go on, as far as it changes what the player should do about it.</summary>
public enum FailureCause
{
    /// <summary>The program, or a file that came with it.</summary>
    Game,

    /// <summary>A file in the user folder is there but cannot be opened.</summary>
    UserFile,

    /// <summary>Another instance uses the user folder.</summary>
    SecondInstance,
}
