/*
 * Builds the objects that give a creature its part in a wave: a shield before it, or an emblem
 * behind its head together with the module that does the deed. FighterFactories hands the list to
 * PrepareCreatureFactory. Mender and Drummer look different in certain dungeons, and that is
 * decided when their function runs, not when the list is built.
 */
using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>What one of a wave does for the others. The column Role of the sheet Creature says who may do what.</summary>
internal static class WaveRoles
{
    /// <summary>Metres behind a bearer's head, so that his own shape stays whole.</summary>
    private const float AtHisBack = -0.3f;

    /// <summary>
    /// Compared with CurrentDungeon.ID. In any other dungeon the mender bears the crook and the
    /// drummer the war drum.
    /// </summary>
    private const int Lanternwood = 2, SunkCourt = 5;

    /// <summary>It is seen before its bearer is.</summary>
    private const float Size = 1.35f;

    public static readonly List<Template<WaveRole>> All =
    [
        new("Shield", Shield),
        new("Mender", () =>
        {
            // Without a map the pattern does not match, so the mender simply gets his crook.
            var isSung = RunDepth.Map is { CurrentDungeon.ID: SunkCourt };
            var emblem = Emblem(isSung ? CreatureModels.Lyre : CreatureModels.MendersCrook);
            var light = new Halo { Color = "#5dffa0a0", Size = 0.7f, Pulse = 0.12f };
            // The light hangs on the emblem, not on the pole, so Size does not scale its place.
            // Its height of 0.67 is (0.67 - 0.1) / 1.35, or about 0.42, in the figure's own
            // measure; whoever changes Size must move the light too.
            emblem.Children.Add(new SceneObject { Name = "Light", LocalPosition = new Vector3(0.07f, 0.67f, AtHisBack), Components = { light } });
            // Gets the same Halo that already hangs on the emblem, not a second one.
            return MendingThread.On(new Mender { Words = "combat/role_mender", _emblem = emblem }, light, isSung);
        }),
        new("Drummer", () => DrumRings.On(new Drummer { Words = "combat/role_drummer", _emblem = Emblem(Drum) })),
    ];

    /// <summary>
    /// A property, so that each new drummer asks for the dungeon again; a static field would keep
    /// the first answer for later runs.
    /// </summary>
    private static Figure Drum => RunDepth.Map is { CurrentDungeon.ID: Lanternwood } ? CreatureModels.HollowLog : CreatureModels.WarDrum;

    /// <summary>
    /// The guard is both a child of Hands and the object that ShieldBearer holds. Place and scale
    /// are set on Hands, so the guard's own transform is left as it is.
    /// </summary>
    private static SceneObject Shield()
    {
        var guard = new SceneObject { Name = "Shield", Components = { new Model(CreatureModels.Pavise) } };
        return new SceneObject
        {
            Components = { new ShieldBearer { Words = "combat/role_shield", _guard = guard } },
            Children = { new SceneObject { Name = "Hands", LocalPosition = new Vector3(0, 0, 0.8f), LocalScale = new Vector3(1.2f), Children = { guard } } },
        };
    }

    private static SceneObject Emblem(Figure figure) => new()
    {
        Name = "Emblem",
        Children =
        {
            new SceneObject
            {
                Name = "Pole",
                LocalPosition = new Vector3(0, 0.1f, AtHisBack),
                LocalScale = new Vector3(Size),
                Components = { new Model(figure) },
            },
        },
    };
}
