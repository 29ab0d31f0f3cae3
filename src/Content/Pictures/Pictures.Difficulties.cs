/*
 * Composes the five difficulty pictures as recipes: StillLife.Of takes a lambda that lays the
 * Island first and then stands models and heaps on it. The five share a yaw of 12 degrees and
 * differ only in ground colour and company. Positions are x and z on a flat top of radius 1.5, so
 * a model placed further out than that hangs over the rim.
 */
namespace Quendal.Content;

/// <summary>The same crossroads on each difficulty. The lamp goes out, and ever more wait around it.</summary>
internal static partial class Pictures
{
    public static readonly Sprite Easy = StillLife.Of("Easy", 12, b => b.Island("#5d6f58")
        .Stand(PropModels.LampPost, -0.35f, -0.35f, 0, 1.2f)
        .Stand(CreatureModels.Puffcap, 0.6f, 0.4f, -20, 0.95f));

    public static readonly Sprite Medium = StillLife.Of("Medium", 12, b => b.Island("#66705a")
        .Stand(PropModels.LampPost, -0.3f, -0.5f, 0, 1.2f)
        .Stand(CreatureModels.Rootboar, 0.7f, 0.35f, -30, 0.9f)
        .Stand(CreatureModels.Picker, -0.75f, 0.6f, 20, 0.95f));

    public static readonly Sprite Hard = StillLife.Of("Hard", 12, b => b.Island("#6d6480")
        .Stand(PropModels.LampPost, 0, -0.7f, 0, 1.2f)
        .Stand(CreatureModels.Halberd, -0.75f, 0, 20, 1)
        .Stand(CreatureModels.Stumpwarden, 0.75f, -0.05f, -20, 0.95f)
        .Heap(PickupModels.SkullPick, 0, 0.85f, 5, 0.6f));

    public static readonly Sprite Nightmare1 = StillLife.Of("Nightmare 1", 12, b => b.Island("#54486e")
        .Stand(CreatureModels.HollowKeeper, 0, -0.45f, -6, 0.95f)
        .Stand(CreatureModels.Gloomwing, -1.05f, 0.3f, 25, 0.75f, 0.5f)
        .Stand(CreatureModels.Halberd, 1.05f, 0.2f, -25, 0.85f)
        .Heap(PickupModels.SkullPick, 0, 0.95f, 9, 0.6f));

    /// <summary>
    /// Twice the picks of the picture before. Heap moves its last piece sqrt(17) * 0.6 * 0.26 =
    /// 0.64 outwards, flattened to 0.45 along z, so from z 0.95 its centre still ends inside the
    /// rim at 1.5.
    /// </summary>
    public static readonly Sprite Nightmare2 = StillLife.Of("Nightmare 2", 12, b => b.Island("#43324f")
        .Stand(CreatureModels.LastLamp, 0, -0.4f, -6, 0.95f)
        .Stand(CreatureModels.Steward, -1.05f, 0.25f, 25, 0.7f)
        .Stand(CreatureModels.Stumpwarden, 1.1f, 0.2f, -25, 0.75f)
        .Heap(PickupModels.SkullPick, 0, 0.95f, 18, 0.6f));
}
