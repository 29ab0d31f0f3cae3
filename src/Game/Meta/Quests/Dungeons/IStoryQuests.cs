namespace Quendal.Meta;

/// <summary>What tutorials ask about the quests of the dungeons; registered by whoever keeps them.</summary>
internal interface IStoryQuests
{
    QuestState GetState(int questID);
}
