using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>The chosen hero before the gate, dressed and armed as he goes into a run.</summary>
internal sealed class GateHero : Component
{
    private static readonly Quaternion Upright = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.1f) * Turn.ByYaw(160);

    private HeroSkin? _worn;
    private EquipItem? _held;
    private SceneObject? _body, _weapon;

    public static SceneObject Build() => new()
    {
        Name = "Hero",
        Position = new Vector3(0, 0.16f, 0),
        Rotation = Turn.ByYaw(171),
        LocalScale = new Vector3(0.92f),
        Components = { new GateHero(), new GroundMark { Shape = EffectShape.Blob, Color = "#12081f80", Radius = 0.55f, KeepsDown = false } },
    };

    protected override void WhenStarted() => Follow();

    protected override void EachFrameLate()
    {
        Follow();
        // however the hand moves, the weapon stands beside him
        _weapon?.Rotation = Upright;
    }

    private void Follow()
    {
        var services = Workflow.Instance.DIContainer;
        var skin = services.Get<HeroService>()?.SelectedHero.Value?.CurrentSkin;
        var weapon = services.Get<EquipService>()?.Slots.GetValueOrDefault(EquipLayer.RangedWeapon);
        if (skin is null || (skin == _worn && weapon == _held))
            return;
        (_worn, _held) = (skin, weapon);
        _body?.Destroy();
        _body = FighterBodies.Heroes.Get(skin.SkinData.BodyID, useMissingObject: true).Asset!.Create(Object);
        _body.Get<Animator>()!.Enabled = false;
        var model = _body.Get<Model>()!;
        model.Rig!.Play("proud");
        _weapon = weapon is null ? null : EquipmentModels.All.Get(weapon.Data.EquipPrefabID, useMissingObject: true).Asset?.Create(model.Mount("handL"));
    }
}
