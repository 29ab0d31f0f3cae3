namespace Quendal.UI;

/// <summary>The motions and sounds with which a crafting screen answers the player.</summary>
internal interface ICraftingEffects
{
    void Placed(ItemThumbnailController tile, int slot);

    /// <summary>The player has pressed a recipe or an item.</summary>
    /// <param name="canCreate">All that is needed lies on the bench.</param>
    void Chosen(ItemThumbnailController tile, bool canCreate);

    void Created();

    void Refused();
}
