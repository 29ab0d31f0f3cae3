using Quendal.Core;

namespace Quendal.UI;

/// <summary>A row of counters whose products can change.</summary>
internal class CurrenciesBarController : BaseController
{
    /// <summary>Null hides all.</summary>
    public ObservableProperty<List<int>?> CurrencyIDs { get; } = new();

    public void SetCurrencies(List<int>? productIDs) => CurrencyIDs.Value = productIDs;
}
