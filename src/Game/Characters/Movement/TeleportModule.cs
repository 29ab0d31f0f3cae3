using Quendal.Core;

namespace Quendal.Characters;

// unfinished
internal sealed class TeleportModule : BaseModule
{
    public void TeleportTo(Vector3 position, float yaw) { }

    public void TeleportBehind(Character character) { }

    public static Vector3 ComputeBehindPosition(Character character) => character.Object.Position - character.Object.Forward;
}
