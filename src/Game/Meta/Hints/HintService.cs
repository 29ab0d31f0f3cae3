using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>Explains each thing of a run when the player first meets it, and has something to read while a run loads.</summary>
/// <param name="hints">In the order of <see cref="HintType"/>.</param>
internal sealed class HintService(HintStorage hints, List<int> visitedHints, HintStorage loadingHints)
{
    /// <summary>It may choose a difficulty: its first lessons are over.</summary>
    public static bool IsGuildPractised => Workflow.CurrentServices is var services
        && services.Get<DungeonService>()?.GetHighestDifficulty(services.Get<UserProfileService>()?.LevelSystem.CurrentLevel ?? 0) > 0;

    /// <summary>Heard by scenes that can show hints. In others none is marked as seen.</summary>
    public event Action<HintData>? OnShow;

    /// <summary>One that is a line is to be said, about somebody, and perhaps again. It counts as seen once it is read.</summary>
    public event Action<HintData, Character?, bool>? OnSay;

    /// <summary>That line need not be said any more.</summary>
    public event Action<string>? OnSkip;

    /// <summary>The save record's own list, in the order of showing.</summary>
    public List<int> VisitedHints => visitedHints;

    public bool EmptyVisited => visitedHints.Count == 0;

    /// <summary>While it is not null, nothing else is explained: these wait for another occasion.</summary>
    public HintType[]? Lessons { get; set; }

    public void Show(HintType type, bool ignoreIfVisited = true, Character? about = null)
    {
        if (OnShow is null || Lessons?.Contains(type) == false || (ignoreIfVisited && HasSeen(type))
            || hints.Hints.ElementAtOrDefault((int)type) is not { } hint)
            return;
        if (hint.IsLine)
        {
            OnSay?.Invoke(hint, about, HasSeen(type));
            return;
        }

        OnShow(hint);
        visitedHints.Add((int)type);
    }

    /// <summary>That text is read now; it need not be a hint.</summary>
    public void Read(string line)
    {
        if (hints.Hints.FindIndex(hint => hint.IsLine && hint.Text == line) is >= 0 and var type)
            See((HintType)type);
    }

    public bool HasSeen(HintType type) => visitedHints.Contains((int)type);

    /// <summary>Whoever does unasked what a hint tells need not read it.</summary>
    public void Skip(HintType type)
    {
        See(type);
        if (hints.Hints.ElementAtOrDefault((int)type) is { IsLine: true } hint)
            OnSkip?.Invoke(hint.Text);
    }

    private void See(HintType type)
    {
        if (!HasSeen(type))
            visitedHints.Add((int)type);
    }

    /// <summary>Null when there is none.</summary>
    public HintData? GetRandomLoadingHint()
    {
        var isPractised = IsGuildPractised;
        var known = loadingHints.Hints.FindAll(hint => !(isPractised && hint.IsFirstLesson) && (hint.Of is not { } place || visitedHints.Contains((int)place)));
        return known.Count > 0 ? known[Dice.Looks.Int(0, known.Count)] : null;
    }
}
