using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Sells the first rank of a profession at its workbench, whatever the account's level. The purchase is saved with the next save.</summary>
internal sealed class UnlockProfessionController : BaseController
{
    [Inject] internal PlayerPerksService _perksService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal WindowManager _windowManager = null!;

    public ObservableProperty<Perk?> Profession { get; } = new();

    /// <summary>This and the description are keys of texts.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public ObservableProperty<PaymentData> UnlockPrice { get; } = new();

    public Action UnlockCommand => Unlock;

    /// <summary>Asks before it unlocks: the price may be nearly all that a beginner has.</summary>
    public Action AskCommand => Ask;

    public void SetProfession(Perk perk)
    {
        Profession.Value = perk;
        Title.Value = perk.Title;
        Description.Value = perk.GetCurrentLevelData().Description;
        UnlockPrice.Value = new PaymentData(PaymentType.Product, _perksService.GetUpgradeCosts(perk).FirstOrDefault());
    }

    private void Ask()
    {
        if (UnlockPrice.Value.PriceAsStack is not { } price)
            return;
        var question = BonusText.Fill("ui/learn_trade", TextFormat.Number(price.Count))
            .Replace("{owned}", TextFormat.Number(_productService.GetProductCount(price.ProductID)));
        _windowManager.OpenDialog(
            question,
            Dialog.ResultType.YesOrNo,
            Unlock,
            positiveText: Localization.Get("ui/yes"),
            negativeText: Localization.Get("ui/no"),
            title: Localization.Get(Title.Value),
            loses: Dialog.ButtonType.Positive);
    }

    private void Unlock()
    {
        if (Profession.Value is { } perk && _perksService.CanUpgrade(perk))
            _perksService.UpgradePerk(perk);
    }
}
