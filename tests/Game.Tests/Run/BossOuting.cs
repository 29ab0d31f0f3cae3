using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Game.Tests.Run;

/// <summary>The fight with the boss of a dungeon, in his own room.</summary>
public abstract class BossOuting : RealOuting
{
    private protected const int OldGate = 1, Lanternwood = 2, NearWorkings = 3, DeepWorkings = 4, Court = 5, LowestLamp = 6;

    private protected static EnemyCharacter Boss => Living.Single(one => one.Boss);

    private protected static CreatureAbilitiesModule Abilities => Boss.Module<CreatureAbilitiesModule>();

    /// <summary>The hero endures all, and does not strike back.</summary>
    private protected void Meet(int dungeon, GameDifficulty difficulty = GameDifficulty.Easy)
    {
        Begin(new Outing(dungeon, difficulty, Room: Outing.Arena));
        LetTheHeroEndureAll();
    }

    private protected static void Wound(float left)
    {
        var life = Boss.Module<AttributesModule>().Hits;
        life.Value = left * life.MaxValue;
    }

    /// <summary>While servants bear his light the bell of the last lamp rests.</summary>
    private protected static void FellServants() => Living.FindAll(static one => !one.Boss).ForEach(Kill);
}
