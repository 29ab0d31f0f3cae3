using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>What the hero wears, slot by slot.</summary>
internal sealed class EquipInventoryController : BaseController
{
    [Inject] internal EquipService _equipService = null!;

    /// <summary>Passes a slot and what it holds now; null for nothing.</summary>
    public event Action<EquipLayer, EquipItem?>? OnSlotChanged;

    /// <summary>Raises <see cref="OnSlotChanged"/> for every slot again.</summary>
    public Action RefreshCommand => Refresh;

    protected override void Initialize() => Listen(Tell, h => _equipService.OnSlotChanged += h, h => _equipService.OnSlotChanged -= h);

    private void Refresh()
    {
        foreach (var (layer, item) in _equipService.Slots)
            Tell(layer, item);
    }

    private void Tell(EquipLayer layer, EquipItem? item) => OnSlotChanged?.Invoke(layer, item);
}
