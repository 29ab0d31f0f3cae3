namespace Quendal.UI;

/// <summary>In the order of the window's tabs. It has none for weekly quests.</summary>
public enum QuestTabs { Story, SideStory, Daily, Weekly }
