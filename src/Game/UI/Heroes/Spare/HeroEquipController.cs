using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A small overview of what the hero wears; it updates only on request.</summary>
internal sealed class HeroEquipController : BaseController
{
    [Inject] internal EquipService _equipService = null!;

    /// <summary>The item is null for an empty slot.</summary>
    public event Action<EquipLayer, EquipItem?>? OnEquipSlotChanged;

    public Action RefreshCommand => Refresh;

    private void Refresh()
    {
        foreach (var (layer, item) in _equipService.Slots)
            OnEquipSlotChanged?.Invoke(layer, item);
    }
}
