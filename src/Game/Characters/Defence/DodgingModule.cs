using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

internal sealed class DodgingModule : BaseModule, IDodging
{
    /// <summary>0 to 1.</summary>
    internal float _dodgeProbability;

    /// <summary>Where the text that announces a dodge appears.</summary>
    internal SceneObject? _dodgeTransform;

    private readonly HashSet<IHitter> _met = [];
    private BonusesModule? _bonusesModule;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
    }

    public void SetDodgeProbability(float probability) => _dodgeProbability = probability;

    public override void RoundStarted()
    {
        base.RoundStarted();
        _met.Clear();
    }

    /// <summary>Nobody is lucky the first time that he stands in one of a boss's marks: he would learn that it does no harm.</summary>
    public bool TryDodge(Hit hit)
    {
        if (hit.hitter is { } deed and IOwnable { Owner: EnemyCharacter { Boss: true } } && _met.Add(deed))
            return false;
        var chance = _dodgeProbability + (_bonusesModule?.GetBonusValue(BonusType.Dodge) ?? 0);
        if (Dice.Rules.Unit() >= chance)
            return false;
        RunScreens.Get<InjuriesController>()?.ShowDodge(_dodgeTransform ?? Controller.Object);
        return true;
    }
}
