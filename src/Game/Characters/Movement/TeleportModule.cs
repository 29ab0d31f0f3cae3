using Quendal.Core;

namespace Quendal.Characters;

internal sealed class TeleportModule : BaseModule
{
    /// <summary>How far off walkable ground a target may be; the character then lands on the ground beside it.</summary>
    private const float Tolerance = 1;

    private MovementModule? _movement;

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
    }

    /// <summary>Without ground there he stays where he is.</summary>
    public void TeleportTo(Vector3 position, float yaw)
    {
        if (!Ground.Nearest(position, Tolerance, out var ground))
            return;
        var (self, agent) = (Controller.Object, Controller.Object.Get<GroundAgent>());
        var walks = agent is { Enabled: true };
        agent?.Enabled = false;
        self.Position = ground;
        agent?.Enabled = walks;
        _movement?.Stay();
        _movement?.LookDirection(Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw)), instant: true);
    }

    public void TeleportBehind(Character character) => TeleportTo(ComputeBehindPosition(character), character.Object.Yaw);

    public static Vector3 ComputeBehindPosition(Character character) => character.Object.Position - character.Object.Forward;
}
