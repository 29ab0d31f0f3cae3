/*
 * Adds the profession's offer to a crafting screen, shown or hidden as the controller's
 * ShowProfessionInfo changes.
 */
namespace Quendal.UI;

/// <summary>A crafting screen that offers its profession until the player has it.</summary>
internal abstract class ProfessionCraftingView<T> : BaseCraftingView<T> where T : ProfessionCraftingController
{
    internal SceneObject? _professionInfoParent;
    internal UnlockProfessionController? _unlockProfessionController;

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.ShowProfessionInfo, show => _professionInfoParent?.Active = show);
        Bind(_controller.Profession, perk =>
        {
            // SetProfession reads the perk at once, so null must not reach it.
            if (perk is not null)
                _unlockProfessionController?.SetProfession(perk);
        });
    }
}
