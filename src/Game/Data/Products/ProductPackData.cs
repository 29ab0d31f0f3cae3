namespace Quendal.Data;

/// <summary>A loot pack: what creatures, chests, quests and offers roll their products from.</summary>
internal sealed class ProductPackData
{
    /// <summary>Groups that take part in every roll, beside the one that is drawn.</summary>
    public static readonly IReadOnlyList<string> UNIQUE_GROUPS = ["XP"];

    public int ID { get; set; }
    public List<ProductPackEntry> Content { get; set; } = [];

    public void SetContent(List<ProductPackEntry> content) => Content = content;

    public static bool IsActiveUniqueGroup(string group) => UNIQUE_GROUPS.Contains(group);
}
