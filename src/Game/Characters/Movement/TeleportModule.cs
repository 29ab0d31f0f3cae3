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

    /// <returns>False if there is no ground: he stays where he is.</returns>
    public bool TeleportTo(Vector3 position, float yaw)
    {
        if (!Ground.Nearest(position, Tolerance, out var ground))
            return false;
        var (self, agent) = (Controller.Object, Controller.Object.Get<GroundAgent>());
        var walks = agent is { Enabled: true };
        agent?.Enabled = false;
        self.Position = ground;
        agent?.Enabled = walks;
        _movement?.Stay();
        _movement?.LookDirection(Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw)), instant: true);
        return true;
    }

    public static Vector3 ComputeBehindPosition(Character character) => character.Object.Position - character.Object.Forward;
}
