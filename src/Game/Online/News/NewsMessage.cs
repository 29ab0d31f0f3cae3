using Quendal.Data;

namespace Quendal.Online;

/// <param name="Released">In UTC.</param>
/// <param name="RedeemCode">Null for a message without a gift.</param>
internal sealed record NewsMessage(string Title, string Message, DateTime Released, NewsMessageRedeemCode? RedeemCode = null);

/// <param name="Rewards">As the server lists them: for display, not rolled and not checked.</param>
/// <param name="RedeemCodeExpirationDate">In UTC; null for no end.</param>
internal sealed record NewsMessageRedeemCode(string Code, List<ProductStack> Rewards, DateTime? RedeemCodeExpirationDate);
