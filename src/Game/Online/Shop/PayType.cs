namespace Quendal.Online;

/// <summary>How something is paid for. Saves hold these names: renaming one loses purchases.</summary>
public enum PayType { IAP, Ads, PrimaryProduct, SecondaryProduct, Gift }
