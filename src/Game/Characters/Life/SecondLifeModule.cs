using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Revives the hero once a run by itself, if a bonus grants it.</summary>
internal sealed class SecondLifeModule : BaseModule
{
    /// <summary>The perk that grants it, named as he gets up: else nobody knows why he does.</summary>
    private const string SecondCandle = "perks/second_candle";

    private BonusesModule? _bonusesModule;
    private ReviveModule? _reviveModule;

    /// <summary>Raised for a death without a second life: the player has to choose whether to revive.</summary>
    public event Action? OnFinalDeath;

    public override void Initialize()
    {
        base.Initialize();
        var attributesModule = Controller.GetModule<AttributesModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        if (_bonusesModule is not null && _reviveModule is not null)
            Listen(attributesModule, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    private void HandleDeath()
    {
        if (_bonusesModule!.GetBonusValue(BonusType.SecondLife) > 0 && !_reviveModule!.RevivedBySecondLife)
        {
            _reviveModule.Revive(ReviveModule.ReviveType.SecondLife);
            if (Controller.GetModule<InjuryModule>() is { } words)
                RunScreens.Get<InjuriesController>()?.ShowWord(words.Anchor, SecondCandle);
        }
        else
            OnFinalDeath?.Invoke();
    }
}
