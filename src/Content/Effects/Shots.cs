/*
 * Joins the bare looks from ShotLooks with what lets a shot strike: a trigger sphere and, for some
 * kinds, a voice and a projectile component. The table pairs a number with a Template, whose
 * lambda calls the look and builds a new object. Shot, Heard and Charged pass through Flying for
 * body and shadow, while Meteor puts its own parts together. RunEffects hands the table to the
 * ProjectileFactory.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Everything that flies, by the number that the design sheets give it. Which way it flies follows from the sheets too.</summary>
internal static class Shots
{
    /// <summary>
    /// The numbers are set through the indexer, so the compiler does not object to one used twice.
    /// A third argument is a striking radius for Shot, but an impact effect for Meteor.
    /// </summary>
    public static readonly SceneObjectStorage All = new()
    {
        [1] = Heard("Lamp bolt", ShotLooks.LampBolt),
        [2] = Charged("Charged bolt", ShotLooks.ChargedBolt),
        [3] = Shot("Thorn arrow", ShotLooks.ThornArrow),
        [4] = Shot("Peel knife", ShotLooks.PeelKnife),
        [5] = Shot("Hatchet", ShotLooks.Hatchet, 0.2f),
        [6] = Shot("Peal", ShotLooks.Peal),
        [11] = Shot("Thorn", ShotLooks.Thorn),
        [12] = Shot("Spore pod", ShotLooks.SporePod),
        [13] = Shot("Fuse bomb", ShotLooks.FuseBomb),
        [14] = Shot("Glint ray", ShotLooks.GlintRay),
        [15] = Shot("Weaving dust", ShotLooks.WeavingDust),
        [16] = Shot("Tray", ShotLooks.Tray, 0.25f),
        [17] = Meteor("Cinder", ShotLooks.Cinder),
        [18] = Shot("Ring spark", ShotLooks.RingSpark),
        [19] = Meteor("Rubble", ShotLooks.Rubble),
        [20] = Shot("Shard", ShotLooks.Shard),
        [21] = Meteor("Fire meteor", ShotLooks.FireMeteor, HitEffects.Fire),
        [22] = Meteor("Frost meteor", ShotLooks.FrostMeteor, HitEffects.Frost),
        [23] = Meteor("Lightning meteor", ShotLooks.LightningMeteor, HitEffects.Lightning),
        [24] = Shot("Tart", ShotLooks.Tart),
        [27] = Shot("Counterweight", ShotLooks.Counterweight, 0.3f),
        [32] = Shot("Thrown pick", ShotLooks.Pick, 0.25f),
        [31] = Shot("Trap dart", ShotLooks.Dart),
        [33] = Shot("Shot sent back", ShotLooks.SentBack, 0.25f),
        [34] = Shot("Cold breath", ShotLooks.ColdBreath, 0.3f),
        [35] = Shot("Served plate", ShotLooks.Plate, 0.3f),
    };

    /// <summary>
    /// The radius is independent of the look: a tray's bead has 0.34, yet its body only 0.25.
    /// Whoever resizes one must think of the other.
    /// </summary>
    private static Template Shot(string name, Func<SceneObject> look, float radius = 0.15f) => new(name, () => Flying(look(), radius, Layers.All));

    private static Template Heard(string name, Func<SceneObject> look) => new(name, () =>
    {
        var (voice, shot) = (FighterParts.Source(), look());
        shot.Components.Add([voice, new Projectile { _audioSource = voice, _hitImpactClip = Sounds.BoltHit }]);
        return Flying(shot, 0.15f, Layers.All);
    });

    /// <summary>
    /// Heard at everybody it hits, beside the sound of whoever is hit. For them it is as wide as its light, with which it grows, and slim for what stands
    /// about.
    /// </summary>
    private static Template Charged(string name, Func<SceneObject> look) => new(name, () =>
    {
        var (voice, core) = (FighterParts.Source(), Body(LineOfSight.ChargedRadius, GameLayers.Walls));
        var shot = look();
        shot.Components.Add([voice, new Projectile { _audioSource = voice, _hitImpactClip = Sounds.ChargedHit, _core = core }]);
        // The wide body must be added before the core, because ShotDress lets only the first
        // sphere grow with the shot. It divides the core's radius by the size, so at size 2 the
        // core is halved and the scale makes up for it.
        Flying(shot, ShotLooks.ChargedWidth, ~GameLayers.Walls).Components.Add(core);
        return shot;
    });

    /// <summary>Its shadow on the floor tells where it is.</summary>
    private static SceneObject Flying(SceneObject shot, float radius, Layers hears)
    {
        shot.Components.Add([Body(radius, hears), new GroundMark { Shape = EffectShape.Blob, Color = "#12081f70", Radius = 0.24f }]);
        return shot;
    }

    private static SphereCollider Body(float radius, Layers hears) => new() { IsTrigger = true, Swept = true, Radius = radius, Hears = hears };

    /// <summary>
    /// An impact of -1 stands for an entry that names no effect, as with Cinder and Rubble.
    /// </summary>
    private static Template Meteor(string name, Func<SceneObject> look, int impact = -1) => new(name, () =>
    {
        var meteor = look();
        var voice = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.MeteorFall, PlaysWhenActive = true, InScene = true };
        meteor.Components.Add([new SphereCollider { IsTrigger = true, Swept = true, Radius = 0.35f }, voice]);
        meteor.Components.Add(new MeteorProjectile { _audioSource = voice, _hitImpactClip = Sounds.MeteorHit, _impactID = impact });
        return meteor;
    });
}
