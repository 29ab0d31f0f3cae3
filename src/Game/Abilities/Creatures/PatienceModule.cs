using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Whoever leads a room and strikes at arm's length is not kept off for long: it tells him when to close the gap at one go.</summary>
internal sealed class PatienceModule : BaseModule
{
    /// <summary>From this share of his health on he loses patience sooner: each second counts as so many. On Easy it counts less.</summary>
    private const float Wounded = 0.5f, Sooner = 2, Later = 0.6f;

    /// <summary>Each second in which the hero is near enough to be struck makes up for so many. Running past him is no answer.</summary>
    private const float Calming = 2;

    [Inject] internal PlayerCharacter? _hero;

    private MeleeWeaponCombatModule? _weapon;
    private AttributesModule? _life;
    private DazeModule? _daze;

    /// <summary>The seconds for which the hero has been out of his reach, as he feels them. He forgets them once he strikes him, or sees stars.</summary>
    public float KeptOff { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        _weapon = Controller.GetModule<MeleeWeaponCombatModule>();
        (_life, _daze) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<DazeModule>());
        Listen(_hero?.Controller.GetModule<HitableModule>(), HandleHit, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    /// <summary>A charged shot that stops him does not calm him: he tries again at once, and then none stops him for a while.</summary>
    protected override void EachFrame()
    {
        if (Controller.Object.Get<EnemyCharacter>() is not { LeadsTheRoom: true } || _hero.OrNull() is not { IsAlive: true } hero)
            return;
        if (_daze is { Stumbles: true })
            KeptOff = 0;
        else if (_weapon?.IsInAttackRange(hero.Object.Position) != false)
            KeptOff = Math.Max(0, KeptOff - Calming * Clock.Delta);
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
