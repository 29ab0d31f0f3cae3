namespace Quendal.Data;

/// <summary>What kind of price a button shows.</summary>
public enum PaymentType { Free, Ad, Product, IAP }

/// <summary>A price. Two product prices are equal only when they share the same stack instance.</summary>
internal readonly record struct PaymentData(PaymentType PaymentType, ProductStack? PriceAsStack = null, string? PriceAsText = null);
