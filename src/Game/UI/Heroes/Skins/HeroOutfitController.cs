using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Keeps a figure armed and dressed as the player goes into a run.</summary>
internal sealed class HeroOutfitController : BaseController
{
    internal required HeroUIRenderController _render;

    /// <summary>Whether the figure shows the selected hero in his current skin. False where a screen chooses whom it shows.</summary>
    internal bool _showsSelectedHero;

    /// <summary>Null in a scene that makes a hero without the player's choice; nobody is shown then.</summary>
    [Inject] internal HeroService? _heroService;
    [Inject] internal EquipService? _equipService;

    private Hero? Selected => _heroService?.SelectedHero.Value;

    protected override void Initialize()
    {
        if (_heroService is null || _equipService is not { } equipment)
            return;
        Listen(_render.SetItem, h => equipment.OnSlotChanged += h, h => equipment.OnSlotChanged -= h);
        foreach (var (layer, item) in equipment.Slots)
            _render.SetItem(layer, item);
        // an item may also change while it is worn
        Listen(Dress, h => equipment.OnBonusesChanged += h, h => equipment.OnBonusesChanged -= h);
        Listen(_render.HeroSkin, _ => Dress());
        Listen(_heroService.SelectedHero, _ => Choose());
        Choose();
    }

    private void Choose()
    {
        if (_showsSelectedHero)
            _render.SetSkin(Selected?.CurrentSkin.SkinData);
        Dress();
    }

    /// <summary>A skin that is only looked at hides under no coat.</summary>
    private void Dress()
    {
        var isWorn = !_render._isAsHeCame && _render.HeroSkin.Value is { } skin && skin == Selected?.CurrentSkin.SkinData;
        _render.Outfit.Value = isWorn ? Outfit.Of(_equipService!.Slots.GetValueOrDefault) : Outfit.None;
    }
}
