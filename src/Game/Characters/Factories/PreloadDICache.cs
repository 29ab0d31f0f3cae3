using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Finds the injected members of creatures' modules while the scene starts, so that the first wave does not have to.</summary>
internal sealed class PreloadDICache : Component
{
    private static readonly Type[] Modules =
    [
        typeof(EnemyGraphicsModule), typeof(EnemyBehaviourTreeModule), typeof(ShieldModule), typeof(EnemyFleeModule), typeof(PatrolModule),
        typeof(BreakupCreatureModule), typeof(FrostBurnModule), typeof(CreatureAbilitiesModule), typeof(SkinableModule), typeof(MinionModule),
        typeof(EliteModule), typeof(AdventureBoostersModule), typeof(MeleeWeaponCombatModule), typeof(RangedWeaponCombatModule), typeof(AttackAreaModule),
    ];

    protected override void WhenStarted() => Array.ForEach(Modules, DI.PreloadCache);
}
