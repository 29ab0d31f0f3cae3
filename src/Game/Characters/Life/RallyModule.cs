using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>While the hero lies on the floor those who have felled him get their breath back. So no fight is won by dying through it.</summary>
internal sealed class RallyModule : BaseModule
{
    /// <summary>What each recovers of the health that it has lost, and the share of that on Easy.</summary>
    private const float Common = 1, Elite = 0.5f, Boss = 0.15f, OnEasy = 0.5f;

    [Inject] internal MapDataModule? _map;
    [Inject] internal HitEffectFactory? _effects;

    /// <summary>The light in which it happens.</summary>
    internal required int _effect;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<ReviveModule>(), Rally, (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
    }

    private void Rally()
    {
        Tell(Controller, "combat/up_again");
        EnemyCharacter? strongest = null;
        foreach (var one in World.All<EnemyCharacter>())
            if (one is { IsAlive: true, IsTreasureGoblin: false } && TryRecover(one) && !(strongest?.Quality >= one.Quality))
                strongest = one;
        if (strongest is not null)
            Tell(strongest.Controller, "combat/recovered");
    }

    private bool TryRecover(EnemyCharacter one)
    {
        var health = one.Controller.GetModule<AttributesModule>()!.Hits;
        var share = one.Quality switch { CreatureQuality.Boss => Boss, CreatureQuality.Elite => Elite, _ => Common };
        var gain = (health.MaxValue - health.Value) * share * (_map is { CurrentDifficulty: (int)GameDifficulty.Easy } ? OnEasy : 1);
        if (gain < 1)
            return false;
        health.Value += gain;
        _effects?.CreateAsync(_effect, one.Object.Position, Quaternion.Identity, null);
        RunScreens.Get<InjuriesController>()?.ShowHeal(AnchorOf(one.Controller), gain);
        return true;
    }

    private static void Tell(ModulesController who, string word) => RunScreens.Get<InjuriesController>()?.ShowWord(AnchorOf(who), word);

    private static SceneObject AnchorOf(ModulesController who) => who.GetModule<InjuryModule>()?.Anchor ?? who.Object;
}
