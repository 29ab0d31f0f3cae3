using System.Diagnostics.CodeAnalysis;
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>Gives the hero his body, his clothes and the weapons in his hands.</summary>
internal sealed class PlayerGraphicsModule : BaseGraphicsModule
{
    /// <summary>Goes where the hero goes, without turning.</summary>
    public SceneObject? FollowedGraphicsParent { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        FollowedGraphicsParent = World.Add(new SceneObject { Name = "FollowedPlayerGraphicsParent", Position = _graphicsParent.Position });
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        FollowedGraphicsParent.OrNull()?.Destroy();
    }

    public void SetBody(SceneObject body)
    {
        AttachBody(body);
        (body.LocalPosition, body.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    public void Dress(Outfit outfit) => _graphicsParent.FirstBelow<Wardrobe>()?.Wear(outfit);

    /// <summary>Only weapons are models of their own; they keep the local position and rotation of their template.</summary>
    public void SetEquipItem(EquipLayer layer, SceneObject? item)
    {
        var hand = layer switch { EquipLayer.MeleeWeapon => Tags.HandRight, EquipLayer.RangedWeapon => Tags.HandLeft, _ => "" };
        if (item is not null && hand != "" && TryGetChildObject(_graphicsParent, hand, out var holder))
            item.AttachTo(holder, Keep.Local);
    }

    /// <summary>Finds the first object with the tag below the parent, active or not.</summary>
    public static bool TryGetChildObject(SceneObject parent, string tag, [NotNullWhen(true)] out SceneObject? result) =>
        (result = parent.Children.Select(child => child.FindBelow(tag, inactiveToo: true)).FirstOrDefault(found => found is not null)) is not null;

    protected override void EachFrame() => FollowedGraphicsParent?.Position = _graphicsParent.Position;
}
