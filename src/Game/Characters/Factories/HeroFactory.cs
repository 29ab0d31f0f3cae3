using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

// unfinished
/// <summary>Makes the hero of a run out of skin, level, equipment and what the run has saved.</summary>
internal sealed class HeroFactory(
    Component routineHost, List<Template> templates, SceneObjectList bodies, AdventureService adventureService, ItemGraphicsFactory itemGraphicsFactory)
{
    static HeroFactory() => Statics.OnReset(() => AnalyticsOnPlayerHPChanged = null);

    public static event Action<int>? AnalyticsOnPlayerHPChanged;

    internal Component RoutineHost => routineHost;

    internal AdventureService AdventureService => adventureService;

    internal ItemGraphicsFactory ItemGraphicsFactory => itemGraphicsFactory;

    public IEnumerator IE_Create(
        HeroData hero, HeroSkinData skin, int level, Dictionary<EquipLayer, EquipItem> equipment, Vector3 position, Quaternion rotation,
        Action<PlayerCharacter> completed)
    {
        yield break;
    }

    public void CreateRenderAsync(HeroSkinData skin, Action<SceneObject> completed, Action<AssetHandle<SceneObject>>? handleInitialized = null) =>
        _ = (templates, bodies);

    public void CancelRenderAsync(AssetHandle<SceneObject> handle) => handle.Release();
}
