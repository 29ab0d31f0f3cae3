using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Quests below one heading.</summary>
/// <param name="Title">A text key.</param>
internal sealed record QuestGroupData(string Title, List<Quest> Quests);
