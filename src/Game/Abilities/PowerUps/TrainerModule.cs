using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>Teaches one power-up, or heals.</summary>
internal sealed class TrainerModule : BaseModule
{
    public const int UsualHealPercent = 30;

    /// <summary>With more than this share of his health the hero has no use for a rest.</summary>
    private const float Rested = 0.9f;

    /// <summary>Late in a run there may be nothing else left.</summary>
    private const int MostDraws = 20;

    [Inject] internal PowerUpModule? _powerupModule;
    [Inject] internal HealModule? _healModule;
    [Inject] internal MapDataModule? _mapDataModule;

    public int HealPercentOfMax { get; set; } = UsualHealPercent;

    public bool NeedsRest => Controller.GetModule<AttributesModule>() is not { Hits.Progress: > Rested };

    /// <summary>
    /// At most one power-up: none that the last altar has offered in vain, and seldom that of the lesson before, which may have been in another run.
    /// </summary>
    public List<PowerUpID> GetPowerupIDs()
    {
        var refused = RunScreens.Get<AltarController>(Windows.AttributeAltar)?.Powerups.Value ?? []; // what was taken there comes with its next level
        for (var drawsLeft = MostDraws; ; drawsLeft--)
            if (Draw() is var lesson && (drawsLeft == 0 || lesson is not [var card] || IsNews(card)))
                return lesson;

        bool IsNews(PowerUpID card) => !refused.Contains(card) && !GuaranteedRandom.HasComeAgain("Last lesson", card.ID);
    }

    /// <summary>A slot beyond the last power-up means healing.</summary>
    public void SetSlot(int slot, List<PowerUpID> powerUps)
    {
        if (slot >= powerUps.Count)
            _healModule?.HealPercentOfMax(HealPercentOfMax / 100f);
        else
            _powerupModule?.AddPowerUp(powerUps[slot], ignoreAnalytics: false);
    }

    private List<PowerUpID> Draw() =>
        DIContainer.Get<PowerUpGenerator>()!.DrawRandom(
            _mapDataModule?.CurrentDungeon.ID ?? 0, _mapDataModule?.CurrentDifficulty ?? 0, 1, PowerUpRarity.Common, _powerupModule?.ActiveIDs ?? []);
}
