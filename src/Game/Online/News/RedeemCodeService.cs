using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>Has the game's server turn a code into rewards, once for each save. The caller grants them and saves in its callback.</summary>
/// <param name="serverUrl">Without a closing slash; empty where there is no server.</param>
internal sealed class RedeemCodeService(List<string> usedRedeems, string serverUrl, ProductService productService)
{
    private const int MostStacks = 20, HighestLevel = 99;

    /// <summary>The request under way, which blocks further ones. It ends with its scene at the latest.</summary>
    private Routine? _request;

    public enum ErrorCode
    {
        Unkown,
        AlreadyUsed,
        ConnectionError,

        /// <summary>It gives only what this version does not know, and can still be redeemed after an update.</summary>
        NewerGame,
    }

    /// <summary>The save's own list.</summary>
    public List<string> UsedRedeems => usedRedeems;

    public bool HasServer => serverUrl != "";

    /// <summary>A code is on its way, and no other is taken.</summary>
    public bool IsWaiting => _request is { IsRunning: true };

    /// <summary>Only the letters a to z and the digits count, in whatever case.</summary>
    public static string ValidateCode(string code) => string.Concat(code.ToLowerInvariant().Where(char.IsAsciiLetterOrDigit));

    public bool IsUsedCode(string code) => UsedRedeems.Contains(KeyOf(code));

    /// <summary>Calls back exactly once, unless the scene ends first. While another request runs it does nothing at all.</summary>
    public void HandleRedeemCode(string code, Action<List<ProductStack>> onSuccess, Action<ErrorCode> onFailed)
    {
        if (IsWaiting)
            return;
        if (IsUsedCode(code))
            onFailed(ErrorCode.AlreadyUsed);
        else
            _request = Workflow.Instance.Run(IE_HttpHandle(code, onSuccess, onFailed));
    }

    /// <summary>The server's stacks that the game knows, in amounts that neither overflow a count nor take long to hand out.</summary>
    public List<ProductStack> Acceptable(List<ProductStack> stacks) =>
    [
        .. stacks
            .Where(stack => stack.Count > 0 && Enum.IsDefined(stack.Rarity) && productService.GetProductData(stack.ProductID) is not null)
            .Take(MostStacks)
            .Select(stack => new ProductStack(
                stack.ProductID, Math.Min(stack.Count, MostOf(stack.ProductID)), stack.Rarity, Math.Clamp(stack.Level, 0, HighestLevel))),
    ];

    private static string KeyOf(string code) => "REDEEM_" + ValidateCode(code);

    /// <summary>The largest accepted amount: the count of a hero is his level, and each piece of equipment becomes an item of its own.</summary>
    private int MostOf(int productID) => productService.GetProductData(productID)!.ProductType switch
    {
        ProductType.Hero or ProductType.HeroSkin => 1,
        ProductType.EquipItem or ProductType.RandomEquipItem => 100,
        ProductType.ShopChestCommon or ProductType.ShopChestUncommon or ProductType.ShopChestEpic => 100,
        ProductType.Currency or ProductType.AccountExperience => 1_000_000,
        _ => 10_000,
    };

    private IEnumerator IE_HttpHandle(string code, Action<List<ProductStack>> onSuccess, Action<ErrorCode> onFailed)
    {
        List<ProductStack>? gift = null;
        var request = Http.Get($"{serverUrl}/redeem/code/velmora/{ValidateCode(code)}", answer => gift = ServerAnswers.ReadGift(answer));
        yield return request;
        _request = null;
        if (gift is null)
            onFailed(request.Outcome == HttpOutcome.ConnectionError ? ErrorCode.ConnectionError : ErrorCode.Unkown);
        else if (gift.Count > 0 && Acceptable(gift).Count == 0)
            onFailed(ErrorCode.NewerGame);
        else
        {
            // the server may give it only once: the caller's save holds both
            UsedRedeems.Add(KeyOf(code));
            onSuccess(ContentOf(gift));
        }
    }

    private List<ProductStack> ContentOf(List<ProductStack> gift)
    {
        List<ProductStack> content = [];
        foreach (var stack in Acceptable(gift))
            productService.GenerateProductContent(stack, content, ItemRarity.Common, ItemRarity.Common);
        return content;
    }
}
