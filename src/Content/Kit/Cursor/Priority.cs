namespace Quendal.Content;

/// <summary>When the cursor comes to a marked control: what is new goes before everything, the rest before the screen's gold button or after it.</summary>
internal enum Priority { New, BeforeGold, AfterGold }
