using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

// unfinished
/// <summary>Makes creatures; the same seed makes the same creature.</summary>
internal sealed class CreatureFactory(Component routineHost, List<Template> templates, SceneObjectList bodies, Template? bossChestEffect)
{
    private const int FirstSpecialID = 1000000;

    static CreatureFactory() => Statics.OnReset(() => (OnEnemyHPChanged, OnEnemyArmorChanged) = (null, null));

    public static event Action<int>? OnEnemyHPChanged;

    public static event Action<int>? OnEnemyArmorChanged;

    public Template GetTemplate(CreatureData creature) => templates[creature.ID >= FirstSpecialID ? 2 : creature.Flying ? 1 : 0];

    public void CreateAsync(
        CreatureData creature, int level, GameDifficulty difficulty, int seed, Vector3 position, Quaternion rotation, Action<EnemyCharacter>? completed,
        CreatureQuality quality = CreatureQuality.Common, bool qualityDrop = false, bool stayOnPosition = false, bool ignoreLootDecorator = false) =>
        routineHost.Run(IE_Create(
            creature, level, difficulty, seed, position, rotation, completed, quality, qualityDrop, stayOnPosition, ignoreLootDecorator));

    public IEnumerator IE_Create(
        CreatureData creature, int level, GameDifficulty difficulty, int seed, Vector3 position, Quaternion rotation, Action<EnemyCharacter>? completed,
        CreatureQuality quality = CreatureQuality.Common, bool qualityDrop = false, bool stayOnPosition = false, bool ignoreLootDecorator = false)
    {
        _ = (bodies, bossChestEffect);
        yield break;
    }
}
