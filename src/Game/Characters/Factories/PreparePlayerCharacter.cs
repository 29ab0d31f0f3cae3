/*
 * A workflow step that chooses hero, skin and level, collects the equipment and waits while
 * HeroFactory builds the hero at the origin. The factory calls HandleCreated at its end, which
 * fills the container and aims the camera, so both are done before the step ends. HeroFactory and
 * EquipService must be in the container beforehand. If the factory's template holds no
 * PlayerCharacter, nothing is registered.
 */
using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>Makes the hero whom the player chose, as he is dressed and armed, and registers him and his modules in the scene's container.</summary>
internal sealed class PreparePlayerCharacter : BaseWorkflowComponent
{
    /// <summary>The hero that is made in a scene without the heroes' service.</summary>
    internal int _debugHeroID = 1, _debugSkinID, _debugHeroLevel;

    internal LookAtCameraController? _lookAtController;

    public override IEnumerator IE_Execute()
    {
        var scene = Workflow.DIContainer;
        var (hero, skin, level) = Choose(scene);
        // Empty slots are left out, since the factory loads a model for each entry it gets.
        var equipment = scene.Get<EquipService>()!.Slots.Where(slot => slot.Value is not null).ToDictionary(slot => slot.Key, slot => slot.Value!);
        yield return scene.Get<HeroFactory>()!.IE_Create(hero, hero.Skins[skin], level, equipment, Vector3.Zero, Quaternion.Identity, HandleCreated);
    }

    /// <summary>
    /// The skin is returned as a key into the hero's Skins, not as the skin's data.
    /// </summary>
    private (HeroData Hero, int Skin, int Level) Choose(DIContainer scene)
    {
        if (scene.Get<HeroService>() is not { } heroes)
            return (scene.Get<GameDesignDatabase>()!.Heroes[_debugHeroID], _debugSkinID, _debugHeroLevel);
        var chosen = heroes.SelectedHeroID;
        // Without a value for the selected hero the skin falls back to 0, while hero and level
        // still follow the chosen ID.
        return (heroes.GetHeroData(chosen)!, heroes.SelectedHero.Value?.SkinID ?? 0, heroes.GetHeroLevel(chosen));
    }

    private void HandleCreated(PlayerCharacter hero)
    {
        Workflow.DIContainer.Set(hero);
        Register<PlayerLevelUpModule>();
        Register<SurvivorModule>();
        Register<PowerUpModule>();
        Register<DungeonInventory>();
        Register<CollectItemsModule>();
        Register<PlayerAbilitiesModule>();
        Register<AttributesModule>(DIConstants.Player);
        Register<ArmorModule>(DIConstants.Player);
        Register<HolyShieldModule>(DIConstants.Player);
        Register<ReviveModule>(DIConstants.Player);
        Register<SecondLifeModule>(DIConstants.Player);
        Register<TrainerModule>();
        // The same module as above, now also under the player's id, so that lookups with and
        // without that id both find it.
        Register<PowerUpModule>(DIConstants.Player);
        Register<BonusesModule>(DIConstants.Player);
        Register<ChargeAttackModule>(DIConstants.Player);
        Register<SparksModule>(DIConstants.Player);
        Register<PlayerChargeRangedWeaponCombatModule>(DIConstants.Player);
        Register<CurseModule>();
        Register<HealModule>();
        Register<AddaptiveDifficultyModule>();
        Register<HitableModule>(DIConstants.Player);
        AimCamera(hero);

        void Register<T>(string id = "") where T : BaseModule => Workflow.DIContainer.Set<T>(hero.Controller.GetModule<T>(), id);
    }

    /// <summary>In a run the camera follows the hero alone, also on a rig that could frame his enemies too.</summary>
    private void AimCamera(PlayerCharacter hero)
    {
        if (_lookAtController is not { } camera)
            return;
        // Set before the check below, so that a camera without framing follows the hero's own
        // object.
        camera.LookAtTransform = hero.Object;
        if (camera.Object.Get<MultiTargetLookAtCameraController>() is not { } framing)
            return;
        // With framing the target becomes the object of the movement module, or again the hero's
        // own if he has no such module.
        camera.LookAtTransform = hero.Controller.GetModule<MovementModule>()?.Object ?? hero.Object;
        framing.Enabled = false;
    }
}
