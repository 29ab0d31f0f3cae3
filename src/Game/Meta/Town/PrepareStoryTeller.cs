/*
 * Builds the story teller from the quest system and the hint service.
 */
namespace Quendal.Meta;

internal sealed class PrepareStoryTeller : PrepareService<StoryTeller>
{
    protected override StoryTeller Create() => new(Need<DungeonQuestService>().QuestSystem, Need<HintService>());
}
