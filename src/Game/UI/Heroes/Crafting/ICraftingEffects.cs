namespace Quendal.UI;

/// <summary>The motions and sounds with which a crafting screen answers the player.</summary>
internal interface ICraftingEffects
{
    void Placed(ItemThumbnailController tile, int slot);

    void Created();

    void Refused();
}
