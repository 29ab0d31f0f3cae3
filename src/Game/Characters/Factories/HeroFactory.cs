/*
 * Builds a hero in a coroutine: it creates the character from the first template, loads his body
 * and then the models of his equipment, sets his modules up, initializes him and hands him to the
 * callback. CreateAsync and CreateRenderAsync run these coroutines on routineHost, while a caller
 * with a coroutine of its own can wait for IE_Create directly. The loading of a body serves both a
 * whole hero and a render alone.
 */
using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>Makes the hero of a run out of skin, level, equipment and what the run has saved.</summary>
internal sealed partial class HeroFactory(
    Component routineHost, List<Template> templates, SceneObjectList bodies, AdventureService adventureService, ItemGraphicsFactory itemGraphicsFactory)
{
    private bool _ignoreHealthChangesForAnalytics;

    /// <summary>
    /// A static event keeps its subscribers from one run to the next unless the reset drops them.
    /// </summary>
    static HeroFactory() => Statics.OnReset(() => AnalyticsOnPlayerHPChanged = null);

    /// <summary>Passes the change of the hero's health; not raised for his starting health.</summary>
    public static event Action<int>? AnalyticsOnPlayerHPChanged;

    public void CreateAsync(
        HeroData hero, HeroSkinData skin, int level, Dictionary<EquipLayer, EquipItem> equipment, Vector3 position, Quaternion rotation,
        Action<PlayerCharacter> completed) =>
        routineHost.Run(IE_Create(hero, skin, level, equipment, position, rotation, completed));

    public IEnumerator IE_Create(
        HeroData hero, HeroSkinData skin, int level, Dictionary<EquipLayer, EquipItem> equipment, Vector3 position, Quaternion rotation,
        Action<PlayerCharacter> completed)
    {
        if (templates[0].Create(null, position, rotation).Get<PlayerCharacter>() is not { } character)
        {
            Log.Error("Wrong prefab");
            yield break;
        }

        character.Controller.FindModules();
        if (character.Controller.GetModule<PlayerGraphicsModule>() is { } graphics)
        {
            // If the body fails to load, SetBody is not called, but the hero is still finished and
            // passed on.
            yield return IE_CreateRender(skin, graphics.SetBody);
            graphics.Dress(Outfit.Of(equipment.GetValueOrDefault));
            foreach (var (layer, item) in equipment)
                yield return itemGraphicsFactory.IE_CreateRender(item.Data, model => graphics.SetEquipItem(layer, model));
        }

        SetUp(character.Controller, hero, hero.GetLevelData(level), equipment);
        character.Initialize();
        // Comes last, so that the receiver finds the modules set up and the character initialized.
        completed(character);
    }

    public void CreateRenderAsync(HeroSkinData skin, Action<SceneObject> completed, Action<AssetHandle<SceneObject>>? handleInitialized = null) =>
        routineHost.Run(IE_CreateRender(skin, completed, handleInitialized));

    /// <summary>
    /// Once the handle is no longer valid, the waiting loop in IE_CreateRender ends without calling
    /// completed.
    /// </summary>
    public void CancelRenderAsync(AssetHandle<SceneObject> handle) => handle.Release();

    /// <summary><paramref name="completed"/> is called only if the body was loaded.</summary>
    private IEnumerator IE_CreateRender(HeroSkinData skin, Action<SceneObject> completed, Action<AssetHandle<SceneObject>>? handleInitialized = null)
    {
        var handle = Assets.Create(bodies.Get(skin.BodyID, useMissingObject: true));
        // Handed out before the wait, so that the caller can cancel while the body is still
        // loading.
        handleInitialized?.Invoke(handle);
        while (handle is { IsValid: true, IsDone: false })
            yield return null;

        if (!handle.IsValid)
            yield break;
        if (handle.Result is { } body)
            completed(body);
        else
            handle.Release();
    }
}
