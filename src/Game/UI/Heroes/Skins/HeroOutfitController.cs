using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Keeps a figure armed as the player goes into a run.</summary>
internal sealed class HeroOutfitController : BaseController
{
    internal required HeroUIRenderController _render;

    /// <summary>Whether the figure shows the selected hero in his current skin. False where a screen chooses whom it shows.</summary>
    internal bool _showsSelectedHero;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal EquipService _equipService = null!;

    protected override void Initialize()
    {
        Listen(_render.SetItem, h => _equipService.OnSlotChanged += h, h => _equipService.OnSlotChanged -= h);
        foreach (var (layer, item) in _equipService.Slots)
            _render.SetItem(layer, item);
        if (!_showsSelectedHero)
            return;
        Listen(_heroService.SelectedHero, _ => Dress());
        Dress();
    }

    private void Dress() => _render.SetSkin(_heroService.SelectedHero.Value?.CurrentSkin.SkinData);
}
