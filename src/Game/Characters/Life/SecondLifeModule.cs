using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Revives the hero once a run by itself, if a bonus grants it.</summary>
internal sealed class SecondLifeModule : BaseModule
{
    private BonusesModule? _bonusesModule;
    private ReviveModule? _reviveModule;

    /// <summary>Raised for a death without a second life: the player has to choose whether to revive.</summary>
    public event Action? OnFinalDeath;

    /// <summary>He has fallen, and is going to get up.</summary>
    public event Action? OnSecondLife;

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
            OnSecondLife?.Invoke();
        }
        else
            OnFinalDeath?.Invoke();
    }
}
