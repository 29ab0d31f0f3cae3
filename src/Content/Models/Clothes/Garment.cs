namespace Quendal.Content;

/// <summary>
/// A piece of equipment as it is worn: for each part of a body what lies on it, in the Lamplighter's measures. <see cref="Clothes"/> fits it to the others.
/// </summary>
internal sealed class Garment
{
    public Action<MeshBuilder, Trim>? Head, Body, Hips, UpperArm, Forearm, Hand;

    /// <summary>Built on the ground, below the leg.</summary>
    public Action<MeshBuilder, Trim>? Foot;

    /// <summary>Nothing is left to see of his face.</summary>
    public bool HidesFace;

    /// <summary>Played when it is put on.</summary>
    public SoundEffect Sound = Sounds.WearCloth;
}
