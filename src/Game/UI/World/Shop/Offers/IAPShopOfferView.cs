/*
 * Binds the generic offer view to IAPShopOfferController, adding nothing itself.
 */
namespace Quendal.UI;

internal sealed class IAPShopOfferView : ShopOfferView<IAPShopOfferController>;
