using Quendal.Characters;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// On the body of a boss whom no light guards as he becomes another for the first time: he can be hurt all the while, and what he has become is his answer.
/// </summary>
internal abstract class OpenTurn : Component
{
    /// <summary>Seconds for which that is worth to be said.</summary>
    private const float News = 5;

    /// <summary>What is said about it.</summary>
    public required string Words { get; init; }

    public void Begin(EnemyCharacter boss)
    {
        RunScreens.Get<CaptionController>()?.Tell(Words, CaptionWeight.Danger, boss, News);
        Change(boss);
    }

    /// <summary>The next part of his fight begins.</summary>
    public virtual void End() => RunScreens.Get<CaptionController>()?.TakeBack(Words);

    protected abstract void Change(EnemyCharacter boss);
}
