using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A perk's card: its name and what its present rank gives. One that is not owned shows its first rank.</summary>
internal sealed class PerkController : BaseController
{
    internal required SpriteStorage _perkIcons;

    /// <summary>Null for a card without <see cref="Effect"/>.</summary>
    internal BonusStorage? _bonuses;

    private readonly Subscriptions _perkSubscriptions = new();
    private Perk? _perk;

    /// <summary>This and the description are keys of texts.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<string> Description { get; } = new() { Value = "" };
    public ObservableProperty<Sprite?> Icon { get; } = new();
    public ObservableProperty<float> Value { get; } = new();

    /// <summary>The key of a few words for what its ranks raise.</summary>
    public ObservableProperty<string> Effect { get; } = new() { Value = "" };

    /// <summary>Counts from 0.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>Not bought yet.</summary>
    public ObservableProperty<bool> Inactive { get; } = new();

    public ObservableProperty<bool> Locked { get; } = new();

    /// <summary>Null leaves the last values in place.</summary>
    public void SetData(Perk? perk)
    {
        Preinitialize();
        _perkSubscriptions.End();
        _perk = perk;
        if (perk is null)
            return;
        _perkSubscriptions.Add(perk.CurrentLevel, _ => RefreshValues());
        _perkSubscriptions.Add(perk.Locked, _ => RefreshValues());
        Title.Value = perk.Title;
        Icon.Value = _perkIcons.Get(perk.IconID);
        Effect.Value = _bonuses?.GetBonusShortText(perk.GetLevelData(0).BonusType) ?? "";
        RefreshValues();
    }

    public void RefreshValues()
    {
        if (_perk is not { } perk)
            return;
        Description.Value = perk.Description;
        Value.Value = perk.GetCurrentLevelData().Value;
        Level.Value = Math.Clamp(perk.CurrentLevel.Value, 0, perk.MaxLevel);
        Inactive.Value = perk.CurrentLevel.Value < 0;
        Locked.Value = perk.Locked.Value;
    }

    protected override void Deinitialize() => _perkSubscriptions.End();
}
