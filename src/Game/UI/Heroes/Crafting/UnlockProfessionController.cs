using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Sells the first rank of a profession at its workbench, whatever the account's level. The purchase is saved with the next save.</summary>
internal sealed class UnlockProfessionController : BaseController
{
    [Inject] internal PlayerPerksService _perksService = null!;

    public ObservableProperty<Perk?> Profession { get; } = new();

    /// <summary>This and the description are keys of texts.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public ObservableProperty<PaymentData> UnlockPrice { get; } = new();

    public Action UnlockCommand => Unlock;

    public void SetProfession(Perk perk)
    {
        Profession.Value = perk;
        Title.Value = perk.Title;
        Description.Value = perk.GetCurrentLevelData().Description;
        UnlockPrice.Value = new PaymentData(PaymentType.Product, _perksService.GetUpgradeCosts(perk).FirstOrDefault());
    }

    private void Unlock()
    {
        if (Profession.Value is { } perk && _perksService.CanUpgrade(perk))
            _perksService.UpgradePerk(perk);
    }
}
