using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>A hero of the town, dressed and armed as he goes into a run. He follows the player's choices by himself.</summary>
internal sealed class StandingHero : Component
{
    private const float HopTime = 0.4f, HopHeight = 0.28f;

    private static readonly Quaternion Upright = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.1f) * Turn.ByYaw(160);
    private static readonly Quaternion Raised = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.45f) * Turn.ByYaw(180);

    private (HeroSkin? Skin, EquipItem? Ranged, EquipItem? Melee) _shown;
    private SceneObject? _body, _ranged, _melee;

    /// <summary>The look to show; null for that of the selected hero.</summary>
    public HeroSkin? Skin { get; set; }

    /// <summary>For joy: he has been upgraded.</summary>
    public void Hop() => Gesture.Play(Object, nameof(Hop), HopTime, share => _body?.LocalPosition = new Vector3(0, 4 * HopHeight * share * (1 - share), 0));

    protected override void EachFrameLate()
    {
        Follow();
        // however his hands move, the weapons stand beside him
        _ranged?.Rotation = Upright;
        _melee?.Rotation = Raised;
    }

    private void Follow()
    {
        var services = Workflow.Instance.DIContainer;
        var skin = Skin ?? services.Get<HeroService>()?.SelectedHero.Value?.CurrentSkin;
        var slots = services.Get<EquipService>()?.Slots;
        var ranged = slots?.GetValueOrDefault(EquipLayer.RangedWeapon);
        var melee = slots?.GetValueOrDefault(EquipLayer.MeleeWeapon);
        if (skin is null || _shown == (skin, ranged, melee))
            return;
        _shown = (skin, ranged, melee);
        _body?.Destroy();
        _body = FighterBodies.Heroes.Get(skin.SkinData.BodyID, useMissingObject: true).Asset!.Create(Object);
        _body.Get<Animator>()!.Enabled = false;
        var model = _body.Get<Model>()!;
        model.Rig!.Play("proud");
        _ranged = Hold(ranged, model.Mount("handL"));
        _melee = Hold(melee, model.Mount("handR"));
        _body.SetLayerBelow(Object.Layer);
    }

    private static SceneObject? Hold(EquipItem? weapon, SceneObject hand) =>
        weapon is null ? null : EquipmentModels.All.Get(weapon.Data.EquipPrefabID, useMissingObject: true).Asset?.Create(hand);
}
