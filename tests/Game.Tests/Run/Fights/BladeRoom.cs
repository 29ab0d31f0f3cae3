using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A quiet room in which the hero stands before one creature, and strikes only when he is told to.</summary>
public abstract class BladeRoom : QuietRoom
{
    private protected static List<Hit> HitsOn(EnemyCharacter creature)
    {
        List<Hit> hits = [];
        creature.Module<HitableModule>().OnAnyHit += hits.Add;
        return hits;
    }

    private protected EnemyCharacter Face(
        int hero, float distance, CreatureQuality quality = CreatureQuality.Common, GameDifficulty difficulty = GameDifficulty.Medium)
    {
        BeginAlone(new Outing(2, difficulty, hero) { Piece = "Ground 0" });
        LevelFloor();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll();
        foreach (var weapon in Hero.Controller.Modules.OfType<WeaponCombatModule>())
            weapon.BaseCriticalHitProbability = 0;
        Hero.Module<RootsModule>().Enabled = false; // he stands there for long
        Hero.At(0, 3);
        return Tame(Outing.Summon(Stumpwarden, Hero.Object.Position + Vector3.UnitZ * distance, quality));
    }
}
