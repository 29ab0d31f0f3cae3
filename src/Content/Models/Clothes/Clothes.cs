using Quendal.Characters;

namespace Quendal.Content;

/// <summary>
/// An outfit on its way onto a body. A hero's parts ask for what lies on them; the answer tells whether something does, so that what his skin has there can
/// be left out.
/// </summary>
internal sealed class Clothes(Outfit outfit, Measures measures)
{
    public bool HasHat => outfit.Helmet is not null;

    public bool HidesFace => outfit.Helmet is { } helmet && Garments.Of(helmet.Model)?.HidesFace == true;

    public bool OnHead(MeshBuilder b) => Put(b, outfit.Helmet, measures.Head, garment => garment.Head);

    /// <summary>Armour, with the amulet above it.</summary>
    public bool OnBody(MeshBuilder b)
    {
        var isArmoured = Put(b, outfit.Armor, measures.Body, garment => garment.Body);
        Put(b, outfit.Amulet, measures.Body, garment => garment.Body);
        return isArmoured;
    }

    public bool OnHips(MeshBuilder b) => Put(b, outfit.Armor, measures.Hips, garment => garment.Hips);

    public bool OnUpperArm(MeshBuilder b) => Put(b, outfit.Armor, measures.Arm, garment => garment.UpperArm);

    public bool OnForearm(MeshBuilder b) => Put(b, outfit.Armor, measures.Arm, garment => garment.Forearm);

    /// <param name="hip">How high the leg's pivot is above the ground.</param>
    public bool OnFoot(MeshBuilder b, float hip) =>
        Put(b, outfit.Boots, measures.Foot * Matrix4x4.CreateTranslation(0, -hip, 0), garment => garment.Foot);

    public void OnLeftHand(MeshBuilder b) => Put(b, outfit.RingLeft, measures.Arm, garment => garment.Hand);

    public void OnRightHand(MeshBuilder b) => Put(b, outfit.RingRight, measures.Arm, garment => garment.Hand);

    private static bool Put(MeshBuilder b, WornPiece? piece, Matrix4x4 place, Func<Garment, Action<MeshBuilder, Trim>?> part)
    {
        if (piece is not { } worn || Garments.Of(worn.Model) is not { } garment || part(garment) is not { } build)
            return false;
        b.Group(place, q => build(q, new Trim(worn.Rarity)));
        return true;
    }
}
