using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>What one health bar shows.</summary>
internal sealed class HPBarController : BaseController
{
    /// <summary>Passes the layer, its fill from 0 to 1, and whether the bar jumps there.</summary>
    public event Action<BarType, float, bool>? OnProgressChanged;

    public ObservableProperty<float> Number { get; } = new();

    /// <summary>The share of health that is gone for a while only, and that of the time until it comes back.</summary>
    public ObservableProperty<(float Share, float Left)> Lent { get; } = new();

    /// <summary>The key of its character's name.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>The key of what comes before them: what this elite does and others do not.</summary>
    public ObservableProperty<string> Deed { get; } = new() { Value = "" };

    /// <summary>Whether it is to be read now.</summary>
    public ObservableProperty<bool> TellsDeed { get; } = new() { Value = true };

    /// <summary>The key of what he is called for that, after his name: two of a kind may do different things. Empty for whoever is the only one.</summary>
    public ObservableProperty<string> Trait { get; } = new() { Value = "" };

    /// <summary>The sign that this elite bears over its head.</summary>
    public ObservableProperty<Sprite?> Sign { get; } = new();

    /// <summary>How many others keep blows from him.</summary>
    public ObservableProperty<int> Guards { get; } = new();

    /// <summary>The bonuses that are listed under the bar.</summary>
    public ObservableProperty<List<BonusType>?> Bonuses { get; } = new();

    /// <summary>Of bars over creatures that lie on each other the one with the highest weight is seen whole. 0 for one that keeps out of this.</summary>
    public float Weight { get; set; }

    public void SetNumber(float value) => Number.Value = value;

    public void SetProgress(BarType type, float progress, bool instant) => OnProgressChanged?.Invoke(type, progress, instant);

    public void SetBonuses(List<BonusType>? bonuses) => Bonuses.Value = bonuses;
}
