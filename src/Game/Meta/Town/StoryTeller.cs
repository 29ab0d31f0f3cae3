/*
 * Picks the one tale that the town tells after quests have been finished, and remembers which
 * quests it has dealt with. TakeLatest asks for the quests whose reward is waiting, keeps those
 * that have a tale and are not yet in VisitedHints, and looks up the tale by the quest's title.
 * The titles here must therefore match those of the quests exactly: a quest without an entry is
 * passed over and not marked. Two entries with one title would make ToDictionary throw when the
 * class is first used.
 */
namespace Quendal.Meta;

/// <summary>The story, as the town tells it to whoever comes home: a line for each of its quests, spoken by somebody who knows.</summary>
internal sealed class StoryTeller(DungeonQuestSystem quests, HintService hints)
{
    /// <summary>By the titles of the quests. The miner and the baker are there by then.</summary>
    private static readonly Dictionary<string, TownTale> Tales = ((TownTale[])
    [
        new(TownVoice.Smith, "quests/old_gate_kill", "town/tale_old_gate_kill"),
        new(TownVoice.OldLamplighter, "quests/old_gate_finish", "town/tale_old_gate_finish"),
        new(TownVoice.Child, "quests/old_gate_medium", "town/tale_old_gate_medium"),
        new(TownVoice.Smith, "quests/old_gate_hard", "town/tale_old_gate_hard"),
        new(TownVoice.OldLamplighter, "quests/lanternwood_enter", "town/tale_lanternwood_enter"),
        new(TownVoice.Smith, "quests/lanternwood_kill", "town/tale_lanternwood_kill"),
        new(TownVoice.OldLamplighter, "quests/lanternwood_boss", "town/tale_lanternwood_boss"),
        new(TownVoice.Child, "quests/lanternwood_finish", "town/tale_lanternwood_finish"),
        new(TownVoice.Child, "quests/lanternwood_medium", "town/tale_lanternwood_medium"),
        new(TownVoice.OldLamplighter, "quests/lanternwood_hard", "town/tale_lanternwood_hard"),
        new(TownVoice.OldLamplighter, "quests/near_workings_enter", "town/tale_near_workings_enter"),
        new(TownVoice.Smith, "quests/near_workings_kill", "town/tale_near_workings_kill"),
        new(TownVoice.Smith, "quests/near_workings_boss", "town/tale_near_workings_boss"),
        new(TownVoice.Miner, "quests/near_workings_finish", "town/tale_near_workings_finish"),
        new(TownVoice.Miner, "quests/near_workings_medium", "town/tale_near_workings_medium"),
        new(TownVoice.Miner, "quests/near_workings_hard", "town/tale_near_workings_hard"),
        new(TownVoice.Miner, "quests/deep_workings_enter", "town/tale_deep_workings_enter"),
        new(TownVoice.Miner, "quests/deep_workings_kill", "town/tale_deep_workings_kill"),
        new(TownVoice.Miner, "quests/deep_workings_boss", "town/tale_deep_workings_boss"),
        new(TownVoice.OldLamplighter, "quests/deep_workings_finish", "town/tale_deep_workings_finish"),
        new(TownVoice.Miner, "quests/deep_workings_medium", "town/tale_deep_workings_medium"),
        new(TownVoice.Miner, "quests/deep_workings_hard", "town/tale_deep_workings_hard"),
        new(TownVoice.OldLamplighter, "quests/sunk_court_enter", "town/tale_sunk_court_enter"),
        new(TownVoice.Child, "quests/sunk_court_kill", "town/tale_sunk_court_kill"),
        new(TownVoice.OldLamplighter, "quests/sunk_court_boss", "town/tale_sunk_court_boss"),
        new(TownVoice.Smith, "quests/sunk_court_finish", "town/tale_sunk_court_finish"),
        new(TownVoice.Baker, "quests/sunk_court_medium", "town/tale_sunk_court_medium"),
        new(TownVoice.OldLamplighter, "quests/sunk_court_hard", "town/tale_sunk_court_hard"),
        new(TownVoice.OldLamplighter, "quests/lowest_lamp_enter", "town/tale_lowest_lamp_enter"),
        new(TownVoice.Baker, "quests/lowest_lamp_kill", "town/tale_lowest_lamp_kill"),
        new(TownVoice.OldLamplighter, "quests/lowest_lamp_boss", "town/tale_lowest_lamp_boss"),
        new(TownVoice.OldLamplighter, "quests/lowest_lamp_finish", "town/tale_lowest_lamp_finish"),
        new(TownVoice.Child, "quests/lowest_lamp_medium", "town/tale_lowest_lamp_medium"),
        new(TownVoice.OldLamplighter, "quests/lowest_lamp_hard", "town/tale_lowest_lamp_hard"),
    ]).ToDictionary(tale => tale.Title);

    /// <summary>The latest that has come to light since the town last told something; null for nothing. The rest can be read among the quests.</summary>
    public TownTale? TakeLatest()
    {
        // The list is filled before anything is marked, because the filter itself reads
        // VisitedHints: a query left lazy would find nothing when it is run again below. Sorting
        // by QuestID puts the highest number last, and that is what counts as the latest here, not
        // the moment at which a quest was finished.
        List<Quest> finished =
        [
            .. quests.GetWaitingForRewardQuests(includeCurrentDungeon: true)
                .Where(quest => Tales.ContainsKey(quest.Title) && !hints.VisitedHints.Contains(quest.QuestID))
                .OrderBy(quest => quest.QuestID),
        ];
        // the save's list holds what was shown once, each kind with numbers of its own
        hints.VisitedHints.AddRange(finished.Select(quest => quest.QuestID));
        // Reading it uses it up, since all the quests found were marked above and not just the one
        // that is told. If 1002 and 1003 are waiting and both have tales, both numbers are stored,
        // the tale of 1003 is returned, and that of 1002 will not come later. A second call with
        // no newly finished quest returns null.
        return finished.Count > 0 ? Tales[finished[^1].Title] : null;
    }
}
