using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Whoever leads a room and strikes at arm's length is not kept off for long: it tells him when to close the gap at one go.</summary>
internal sealed class PatienceModule : BaseModule
{
    /// <summary>From this share of his health on he loses it sooner: each second counts as so many. On Easy it counts less.</summary>
    private const float Wounded = 0.5f, Sooner = 1.5f, Later = 0.6f;

    [Inject] internal PlayerCharacter? _hero;

    private MeleeWeaponCombatModule? _weapon;
    private AttributesModule? _life;
    private DazeModule? _daze;

    /// <summary>The seconds since the hero was last within his reach or struck by him, as he feels them.</summary>
    public float KeptOff { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        _weapon = Controller.GetModule<MeleeWeaponCombatModule>();
        (_life, _daze) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<DazeModule>());
        Listen(_hero?.Controller.GetModule<HitableModule>(), HandleHit, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    protected override void EachFrame()
    {
        if (Controller.Object.Get<EnemyCharacter>() is not { LeadsTheRoom: true })
            return;
        if (_daze is { IsDazed: true } || _hero.OrNull() is not { IsAlive: true } hero || _weapon?.IsInAttackRange(hero.Object.Position) != false)
            KeptOff = 0;
        else
            KeptOff += Clock.Delta * (_life is { Hits.Progress: <= Wounded } ? Sooner : 1)
                * (Controller.GetModule<EliteModule>() is { Difficulty: GameDifficulty.Easy } ? Later : 1);
    }

    private void HandleHit(Hit hit)
    {
        if ((hit.hitter as IOwnable)?.Owner?.Object == Controller.Object)
            KeptOff = 0;
    }
}
