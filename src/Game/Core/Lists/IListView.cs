namespace Quendal.Core;

/// <summary>Shows the entries of a <see cref="ListController"/>.</summary>
internal interface IListView
{
    /// <summary>Null for an entry that has no element at present.</summary>
    ListItemController? GetItemController(int index);
}
