namespace Quendal.Online;

/// <summary>How something is paid for.</summary>
public enum PayType { IAP, Ads, PrimaryProduct, SecondaryProduct, Gift }
