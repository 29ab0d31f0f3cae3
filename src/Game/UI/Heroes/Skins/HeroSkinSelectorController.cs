using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The list of a hero's skins. A skin's identifier is its index: hidden ones are filtered, never taken out.</summary>
internal sealed class HeroSkinSelectorController : BaseController
{
    public event Action<int>? OnSkinChanged;

    public ObservableProperty<List<HeroSkin>> Skins { get; } = new() { Value = [] };
    public ObservableProperty<int> SelectedIndex { get; } = new();
    public Action<int> SelectSkinCommand => SelectSkin;

    public void SetData(List<HeroSkin> skins, int selectedSkinID)
    {
        // a hidden skin of the same list may be owned by now
        Skins.SetValueLaudly(skins);
        SelectedIndex.SetValueLaudly(selectedSkinID);
    }

    private void SelectSkin(int skinID)
    {
        SelectedIndex.Value = skinID;
        OnSkinChanged?.Invoke(skinID);
    }
}
