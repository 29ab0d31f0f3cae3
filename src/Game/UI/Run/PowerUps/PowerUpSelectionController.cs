using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>The power-ups that the player may choose from, and his choice. Call <see cref="SetData"/> before the window opens.</summary>
internal sealed class PowerUpSelectionController : BaseController
{
    public ObservableProperty<List<PowerUpID>> PowerUps { get; } = new() { Value = [] };

    /// <summary>How many power-ups are to be picked.</summary>
    public ObservableProperty<int> SelectCount { get; } = new();

    /// <summary>Shown as it is, not translated.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>Indices into the offer, in the order of picking.</summary>
    public List<int> SelectedIndexes { get; } = [];

    /// <summary>Called once, when all are picked.</summary>
    public Action<List<int>>? PowerUpSelectedCommand { get; set; }

    public void SetData(List<PowerUpID> powerUps, int selectCount, string title)
    {
        SelectedIndexes.Clear();
        SelectCount.Value = selectCount;
        PowerUps.SetValueLaudly(powerUps);
        Title.Value = title;
    }

    /// <summary>A power-up that was picked cannot be put back.</summary>
    public bool CanSelect(int index, bool select) => select && !SelectedIndexes.Contains(index) && SelectedIndexes.Count < SelectCount.Value;

    public void Select(int index)
    {
        SelectedIndexes.Add(index);
        if (SelectedIndexes.Count == SelectCount.Value || SelectedIndexes.Count == PowerUps.Value.Count)
            PowerUpSelectedCommand?.Invoke(SelectedIndexes);
    }
}
