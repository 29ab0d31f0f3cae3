namespace Quendal.Online;

/// <summary>Something sold in the store.</summary>
/// <param name="ID">What offers and the rest of the game call it.</param>
/// <param name="StoreProductID">What the store calls it.</param>
/// <param name="TestPriceInUSD">What the simulated store asks for it.</param>
internal sealed record IAPData(string ID, StoreProductType ProductType, string StoreProductID, float TestPriceInUSD);

internal sealed record IAPStorage(List<IAPData> IAPs);
