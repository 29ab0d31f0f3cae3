/*
 * Shows the text about a hero and the card of his starting power-up, which is hidden when he has
 * none.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroDescriptionView : BaseView
{
    internal LocalizeText? _description;
    internal PowerUpController? _powerUpController;

    [Controller(localTransform: true)] internal HeroDescriptionController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Description, key => _description?.LocID = key);
        Bind(_controller.Powerup, UpdatePowerup);
    }

    private void UpdatePowerup(PowerUpID? powerUp)
    {
        // Null comes before the first hero is set; the card then stays as it is.
        if (powerUp is not { } known || _powerUpController is not { } card)
            return;
        card.SetData(known);
        // Identifier 0 stands for no power-up.
        card.Object.Active = known.ID != 0;
    }
}
