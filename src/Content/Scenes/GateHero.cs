namespace Quendal.Content;

/// <summary>The hero before the gate, weapon in hand.</summary>
internal sealed class GateHero : Component
{
    private static readonly Quaternion Upright = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.1f) * Turn.ByYaw(160);

    private SceneObject _weapon = null!;

    public static SceneObject Build() => new()
    {
        Name = "Hero",
        Position = new Vector3(0, 0.16f, 0),
        Rotation = Turn.ByYaw(171),
        LocalScale = new Vector3(1.08f),
        Components =
        {
            new Model(HeroModels.Lamplighter), new GateHero(), new GroundMark { Shape = EffectShape.Blob, Color = "#12081f80", Radius = 0.5f, KeepsDown = false },
        },
    };

    protected override void WhenCreated()
    {
        var body = Object.Get<Model>()!;
        body.Rig!.Play("proud");
        _weapon = body.Hold(WeaponModels.LampStaff, left: true);
        _weapon.LocalScale = new Vector3(1.06f);
    }

    /// <summary>However the hand moves, the staff stands beside him.</summary>
    protected override void EachFrameLate() => _weapon.Rotation = Upright;
}
