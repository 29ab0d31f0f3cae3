/*
 * Pages through the shop's bundles. Changes of the bundle list and the three commands all end in
 * Select, which alone sets the index, the arrows and the shown offer, so that these agree with
 * each other.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The bundles, one at a time. The shown one stays while others come and go.</summary>
internal sealed class ShopOffersCarouselController : BaseController
{
    [Inject] internal ShopService _shopService = null!;

    public ObservableProperty<ShopOffer?> Offer { get; } = new();

    /// <summary>The pages; null for a single bundle.</summary>
    public ObservableProperty<List<ShopOffer>?> Offers { get; } = new();

    public ObservableProperty<int> SelectedIndex { get; } = new();

    public ObservableProperty<bool> ShowPrevious { get; } = new();

    public ObservableProperty<bool> ShowNext { get; } = new();

    public Action PreviousCommand => () => Select(SelectedIndex.Value - 1);

    public Action NextCommand => () => Select(SelectedIndex.Value + 1);

    public Action<int> SelectCommand => Select;

    private ObservableProperty<List<ShopOffer>> Bundles => _shopService.BundlesProvider.Bundles;

    protected override void Initialize()
    {
        Listen(Bundles, UpdateBundles);
        UpdateBundles(Bundles.Value);
    }

    private void UpdateBundles(List<ShopOffer> bundles)
    {
        // Set before Select, so that the pages are there when the index arrives.
        Offers.Value = bundles.Count > 1 ? bundles : null;
        // The shown bundle is looked up in the new list, as its index may have moved. If it is
        // gone, IndexOf gives -1, which Select turns into the first page.
        Select(Offer.Value is { } shown ? bundles.IndexOf(shown) : 0);
    }

    private void Select(int index)
    {
        // At least 0, because Clamp throws when its upper bound is below the lower one. With no
        // bundles the index is 0, both arrows are off and the offer is null; with three, last is 2
        // and index 3 becomes 2.
        var last = Math.Max(0, Bundles.Value.Count - 1);
        index = Math.Clamp(index, 0, last);
        SelectedIndex.Value = index;
        ShowPrevious.Value = index > 0;
        ShowNext.Value = index < last;
        Offer.Value = Bundles.Value.ElementAtOrDefault(index);
    }
}
