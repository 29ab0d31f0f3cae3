/*
 * Builds destructible props as scene objects for the caller to place. Each public method picks a
 * look, a loot pack, a spot and a turn and hands them to Make, which puts together the modules for
 * hits, breaking, loot and sound. PowderKeg then looks up modules in what Make returned and hangs
 * a blast on the death event. The class itself keeps no state between calls.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Things that a blow breaks, and what falls out of them.</summary>
internal static class Breakables
{
    public const int SkullUrnPack = 142;

    /// <summary>
    /// CratePack also fills the barrels, the palette's own kinds and the powder keg, so new loot
    /// there reaches them all.
    /// </summary>
    private const int CratePack = 140, TutorialCratePack = 141, MaterialCratePack = 143;

    public static SceneObject Crate(float x, float z) => Make("Crate", Breakable.Crate, CratePack, x, z, 180);

    public static SceneObject Barrel(float x, float z) => Make("Barrel", Breakable.Barrel, CratePack, x, z, 180);

    /// <summary>What a place has for crates, and for barrels.</summary>
    public static SceneObject Of(Palette palette, int number, float x, float z, float yaw = 180) =>
        Make(number % 2 == 0 ? "Crate" : "Barrel", palette.Breakables[number % 2], CratePack, x, z, yaw);

    /// <summary>Holds the skulls that the first altar takes. Breaking it is a lesson, so nothing else does that for the player.</summary>
    public static SceneObject TutorialCrate(float x, float z) =>
        Make("Tutorial crate", Breakable.Crate, TutorialCratePack, x, z, 172, 1.5f, isLesson: true);

    public static SceneObject SkullUrn(float x, float z) => Make("Skull urn", new(() => PropModels.Urn, Sounds.CrateBreak, "#a4672f"), SkullUrnPack, x, z);

    /// <summary>
    /// The copy made by "with" swaps only the look; sound and splinters stay the crate's, and the
    /// shared Breakable.Crate is unchanged.
    /// </summary>
    public static SceneObject MaterialCrate(float x, float z, float yaw = 180) =>
        Make("Material crate", Breakable.Crate with { Look = () => PropModels.MaterialCrate }, MaterialCratePack, x, z, yaw);

    /// <summary>
    /// Hurts the creatures around it when it goes off, and breaks crates and other kegs. That is the player's choice: it takes a charged shot or the blade. The
    /// hero meets it in his first dungeon, and is spared.
    /// </summary>
    /// <param name="isTouchy">Any blow will do.</param>
    public static SceneObject PowderKeg(float x, float z, bool isTouchy = false)
    {
        // Used for both the trigger and the drawn wave, so that what is seen and what is hit
        // change together.
        const float Reach = 3;
        var keg = Make("Powder keg", Breakable.Crate with { Look = () => PropModels.PowderKeg }, CratePack, x, z, 205);
        var trigger = new SphereCollider { IsTrigger = true, Enabled = false, Radius = Reach, Centre = new Vector3(0, 0.5f, 0) };
        Particles[] blast = [Bursts.Billow("#17121a80", 8, 1.8f), .. Bursts.Blast("#ff8a1e", 1.6f), Bursts.Wave("#ffd08a", Reach)];
        // Burst alone shall start them, when the keg dies.
        foreach (var part in blast)
            part.PlaysAtOnce = false;
        var sound = RoomSounds.Only(Sounds.Explosion, 0.7f);
        // The trigger is on only for the short while between Burst and the last callback; left on,
        // it would go on catching whoever walks in.
        var bang = TrapParts.Strike(() => sound.Play(0), 0, Burst, 0.2f, () => trigger.Enabled = false);
        // A plain shot matches none of these types and is ignored unless the keg is touchy.
        // TrapCombatModule is among them because a keg carries one itself: that is how one blast
        // sets off the next.
        keg.Get<MapObjectHitableModule>()!._feels = hitter =>
            isTouchy || hitter is PlayerChargeRangedWeaponCombatModule or PlayerMeleeWeaponCombatModule or TrapCombatModule;
        keg.Get<AttributesModule>()!.OnDeath += bang.Play;
        keg.Components.Add([new TrapCombatModule { _trapDamageMultiplier = 5 }, bang]);
        // The tags decide who is caught: kegs and crates bear Destructible from Make, and the hero
        // is spared because no tag of his is listed.
        keg.Children.Add(
        [
            TrapParts.Edge(trigger, Tags.Enemy, Tags.Destructible),
            new SceneObject { Name = "Blast", Position = new Vector3(0, 0.6f, 0), Components = { blast } },
            FighterParts.Voice(sound),
        ]);
        return keg;

        void Burst()
        {
            trigger.Enabled = true;
            Array.ForEach(blast, part => part.Play());
        }
    }

    private static SceneObject Make(
        string name, Breakable kind, int lootPack, float x, float z, float yaw = 180, float scale = 1, bool isLesson = false)
    {
        // Look and splinters are separate children because DestroyModule takes them as the whole
        // and the broken state. The splinters begin inactive, so nothing bursts while the thing
        // still stands.
        var look = new SceneObject { Name = "Look", Components = { new Model(kind.Look()), new Obstacle { Size = new Vector2(0.84f) } } };
        var splinters = new SceneObject
        {
            Name = "Splinters",
            Active = false,
            Position = new Vector3(0, 0.4f, 0),
            Components = { new Particles { Burst = 16, Speed = (1.5f, 4), Size = (0.05f, 0.12f), Life = (0.25f, 0.6f), Color = kind.Splinters } },
        };
        var loot = new LootModule { LootProductPackID = lootPack, _applyHealPotionDropChangeFromDestructibles = true };
        var sound = RoomSounds.Only(kind.Sound);
        // One capsule goes to the hit module, the destroy module and the component list, and must
        // stay the same instance in all three. Its radius is half the obstacle's width, 0.84 / 2 =
        // 0.42, and with its centre at 0.5 it stands on the floor, from 0 to 1.
        var capsule = new CapsuleCollider { Radius = 0.42f, Height = 1, Centre = new Vector3(0, 0.5f, 0) };
        return new SceneObject
        {
            Name = name,
            Tag = Tags.Destructible,
            Position = new Vector3(x, 0, z),
            Rotation = Turn.ByYaw(yaw),
            LocalScale = new Vector3(scale),
            Components =
            {
                new DestructibleMapObject { IgnoreLightningStrikes = isLesson },
                new ModulesController(),
                new AttributesModule { Hits = new Trait(1, 1) },
                new MapObjectHitableModule { _collider = capsule },
                new DestroyModule { _undestroyed = look, _destroyed = splinters, _collider = capsule, _soundController = sound },
                loot,
                sound,
                sound._audioSource,
                capsule,
            },
            Children = { look, splinters },
        };
    }
}
