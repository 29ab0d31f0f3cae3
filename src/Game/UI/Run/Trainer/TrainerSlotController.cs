/*
 * Holds what one card shows, for its view to bind to. The trainer's view fills it through SetData
 * or SetHeal, and both end in Set, which writes all the properties together.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One of the trainer's cards: a power-up, or the rest that heals.</summary>
internal sealed class TrainerSlotController : BaseController
{
    internal required Sprite _healIcon;

    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal GameAssetDatabase _assets = null!;
    [Inject] internal BonusStorage _bonusStorage = null!;

    public ObservableProperty<Sprite?> Sprite { get; } = new();

    /// <summary>Translated already, and so is the description.</summary>
    public ObservableProperty<string> Name { get; } = new() { Value = "" };

    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    /// <summary>Counts from 0.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>False for the card that heals.</summary>
    public ObservableProperty<bool> ShowLevel { get; } = new();

    public void SetData(PowerUpID powerUp)
    {
        // Comes before the injected databases are read; SetHeal reads none of them and does
        // without it.
        Preinitialize();
        // An ID without interface data changes nothing on the card.
        if (_gdd.PowerUpUIData.GetValueOrDefault(powerUp.ID) is { } data)
            Set(_assets.GetSprite(data.IconAssetID), data.Name, data.GetDescriptionForLevel(powerUp.Level, _bonusStorage), powerUp.Level);
    }

    public void SetHeal() => Set(_healIcon, "powerups/trainer_heal", Localization.Get("powerups/trainer_heal_description"), level: null);

    /// <summary>
    /// The name comes as a key and is translated here, the description as finished text. A null
    /// level hides the level, while 0 is a real one and shown.
    /// </summary>
    private void Set(Sprite? icon, string nameKey, string description, int? level)
    {
        Sprite.Value = icon;
        Name.Value = Localization.Get(nameKey);
        Description.Value = description;
        Level.Value = level ?? 0;
        ShowLevel.Value = level is not null;
    }
}
