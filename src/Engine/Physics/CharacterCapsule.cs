using System.Numerics;

namespace Quendal.Engine;

/// <summary>The one solid collider of a character, on its root: it stands on the object's origin. With two, every region would be entered twice.</summary>
public sealed class CharacterCapsule : CapsuleCollider
{
    private protected override Vector3 Middle => Centre + new Vector3(0, MathF.Max(Height / 2, Radius), 0);
}
