using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Every quest of its table, anew each day. A reward that was not claimed by midnight is lost.</summary>
internal sealed class DailyQuestSystem(
    string id, Dictionary<int, QuestData> questsData, DailyQuestSystemSaveData? loadedData, DailyLoginService dailyLoginService)
    : QuestSystem<DailyQuestSystemSaveData>(id, questsData, loadedData)
{
    private DateTime _generatedDate;

    public event Action? OnNewQuestGenerated;

    protected override bool AutomaticActiovationOfLoadedQuests => true;

    public override DailyQuestSystemSaveData GetSaveData()
    {
        var record = base.GetSaveData();
        record.GeneratedDate = _generatedDate;
        return record;
    }

    /// <summary>A clock that was set back brings no new quests until it has passed the day of the last ones.</summary>
    public void TryGenerateNewQuests()
    {
        if (_generatedDate < dailyLoginService.LastLoginDate)
            GenerateNewQuests();
    }

    public void GenerateNewQuests()
    {
        foreach (var quest in GetQuests())
            DeactivateQuest(quest, claimed: false, completed: true);
        RemoveAllQuests();
        foreach (var questID in QuestIDs)
            ActivateQuest(GetQuest(questID), refreshAvailableQuests: true);

        _generatedDate = Clock.UtcNow.Date;
        SaveSystem.Save();
        OnNewQuestGenerated?.Invoke();
    }

    protected override void InitializeLoadedData(DailyQuestSystemSaveData saved)
    {
        base.InitializeLoadedData(saved);
        _generatedDate = saved.GeneratedDate;
    }

    protected override void PrepareQuests()
    {
        dailyLoginService.OnLastLoginDateChanged += TryGenerateNewQuests;
        TryGenerateNewQuests();
    }
}
