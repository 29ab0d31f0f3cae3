namespace Quendal.Content;

/// <summary>The hero before the gate, weapon in hand.</summary>
internal sealed class GateHero : Component
{
    private static readonly Quaternion Upright = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.14f) * Turn.ByYaw(71);

    private SceneObject _bow = null!;

    public static SceneObject Build() => new()
    {
        Name = "Hero",
        Position = new Vector3(0, 0.16f, 0),
        Rotation = Turn.ByYaw(171),
        LocalScale = new Vector3(1.08f),
        Components =
        {
            new Model(HeroModels.Ranger), new GateHero(), new GroundMark { Shape = EffectShape.Blob, Color = "#12081f80", Radius = 0.5f, KeepsDown = false },
        },
    };

    protected override void WhenCreated()
    {
        var body = Object.Get<Model>()!;
        body.Rig!.Play("proud");
        _bow = body.Hold(WeaponModels.Bow(), left: true);
        _bow.LocalScale = new Vector3(1.06f);
    }

    /// <summary>However the hand moves, the bow stands beside him.</summary>
    protected override void EachFrameLate() => _bow.Rotation = Upright;
}
