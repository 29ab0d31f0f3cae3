namespace Quendal.UI;

/// <summary>A window that has currencies of its own, which stand beside the purse while it is open.</summary>
internal interface ICurrenciesBarSource
{
    /// <summary>Products; null for none.</summary>
    List<int>? ShowedCurrenciesBarIDs { get; }
}
