using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// While the hero lies on the floor those who have felled him get their breath back. Whoever goes on standing where he fell takes root again at once, and from
/// Hard on sooner than before everywhere. So no fight is won by dying through it.
/// </summary>
internal sealed class RallyModule : BaseModule
{
    /// <summary>What each recovers of the health that it has lost, and the share of that on Easy.</summary>
    private const float Common = 1, Elite = 0.25f, Boss = 0.15f, OnEasy = 0.5f;

    /// <summary>Of a boss who has less than a tenth left this share of all his health comes back at most: nobody is robbed of a victory that near.</summary>
    private const float NearlyBeaten = 0.1f, MostOfNearlyBeaten = 0.03f;

    /// <summary>After each fall he takes root in that share of the time, and never in less than so many seconds.</summary>
    private const float Sooner = 0.75f, Soonest = 2;

    /// <summary>Seconds in which it is still news.</summary>
    private const float WorthTelling = 8;

    [Inject] internal MapDataModule? _map;
    [Inject] internal HitEffectFactory? _effects;

    /// <summary>The effect that is seen on whoever recovers.</summary>
    internal required int _effect;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<ReviveModule>(), Rally, (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
    }

    /// <summary>Whose wounds would close if he got up now: nobody's if their leader has fallen after him, since they fall with him.</summary>
    public List<EnemyCharacter> FindWounded() => Controller.GetModule<AttributesModule>() is { HasWon: true } ? []
        : World.All<EnemyCharacter>().FindAll(one => one is { IsAlive: true, IsTreasureGoblin: false } && GainOf(one) >= 1);

    /// <summary>The share of its wounds that closes.</summary>
    public float ShareOf(EnemyCharacter one)
    {
        var share = one.Quality switch { CreatureQuality.Boss => Boss, CreatureQuality.Elite => Elite, _ => Common }
            * (_map is { CurrentDifficulty: (int)GameDifficulty.Easy } ? OnEasy : 1);
        var left = one.Controller.GetModule<AttributesModule>()!.Hits.Progress;
        return one.Boss && left < NearlyBeaten ? Math.Min(share, MostOfNearlyBeaten / (1 - left)) : share;
    }

    private void Rally()
    {
        Tell(Controller, "combat/up_again");
        if (Controller.GetModule<RootsModule>() is { } roots)
            Punish(roots);
        var recovered = FindWounded();
        recovered.ForEach(Recover);
        if (recovered.Find(static one => one.Boss || one.LeadsTheRoom) is { } leader)
            RunScreens.Get<CaptionController>()?.Tell(
                leader.Boss ? "combat/boss_recovered" : "combat/captain_recovered", CaptionWeight.Boss, holds: WorthTelling);
        else if (recovered.MinBy(one => Vector3.Distance(one.Object.Position, Controller.Object.Position)) is { } nearest)
            Tell(nearest.Controller, "combat/recovered");
    }

    private void Punish(RootsModule roots)
    {
        if (_map is { CurrentDifficulty: >= (int)GameDifficulty.Hard })
            roots._long = Math.Max(roots._long * Sooner, Soonest);
        roots.Loosen();
    }

    private void Recover(EnemyCharacter one)
    {
        var (health, gain) = (one.Controller.GetModule<AttributesModule>()!.Hits, GainOf(one));
        health.Value += gain;
        // the hero throws them back as he gets up
        _effects?.CreateAsync(_effect, one.Object.Position, Quaternion.Identity, light => light.Get<BaseHitEffect>()?.Bearer = one.Object);
        RunScreens.Get<InjuriesController>()?.ShowHeal(AnchorOf(one.Controller), gain);
    }

    private float GainOf(EnemyCharacter one)
    {
        var health = one.Controller.GetModule<AttributesModule>()!.Hits;
        return (health.MaxValue - health.Value) * ShareOf(one);
    }

    private static void Tell(ModulesController who, string word) => RunScreens.Get<InjuriesController>()?.ShowWord(AnchorOf(who), word);

    private static SceneObject AnchorOf(ModulesController who) => who.GetModule<InjuryModule>()?.Anchor ?? who.Object;
}
