/*
 * Lists the deeds an elite can have, each as a named recipe that builds a scene object with the
 * deed, its overhead sign and whatever else it shows. Where a deed is not for everybody, its Suits
 * predicate tests the creature's data: whether it keeps away, flies, bears a shield or knows a
 * certain ability. Many deeds are a LearnedDeed that only names an ability by number, while the
 * ring and the mirror have builders of their own because the deed must hold the object it shows.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>What elites do: each has one of these. They belong to whoever walks up to the hero, or to all, or to those who shoot.</summary>
internal static class EliteDeeds
{
    /// <summary>The abilities of the design sheets that only elites have.</summary>
    private const int Pounce = 81, Sparks = 82, RoundTheLight = 116;

    /// <summary>The abilities of kinds that have one idea of their own, which their elites do in earnest.</summary>
    private const int Gaze = 130, LampRefuge = 131, HalberdRefuge = 132, LineOfLight = 135, Parcel = 136, Fin = 12, Belly = 148;

    /// <summary>The same for kinds whose idea is a leap.</summary>
    private const int OutOfTheGround = 71, Hop = 76;

    /// <summary>
    /// Predicates may overlap, so one creature can suit several entries. A walker that does not
    /// keep away and knows Hop suits both Burning steps and Pounce.
    /// </summary>
    public static readonly List<Template<EliteDeed>> All =
    [
        new("Burning steps", () => Deed(new BurningSteps { Words = "elites/burning_steps", _sign = Sign(Icons.Fire), Suits = Walks })),
        new("Last burst", () => Deed(new LastBurst { Words = "elites/last_burst", _sign = Sign(Icons.Bomb) })),
        new("Slowing ring", SlowingRing),
        new("Call for help", () => HornCall.On(new CallForHelp
        {
            Words = "elites/call_for_help", _sign = Sign(Icons.Horn), _mark = HornCall.Mark, Suits = creature => !IsMoth(creature),
        })),
        new("Pounce", () => Deed(new LearnedDeed { Words = "elites/pounce", _sign = Sign(Icons.Claws), AbilityID = Pounce, Suits = Leaps })),
        new("Shots turned back", ShotsTurnedBack),
        new("Sparks", () => Deed(new LearnedDeed
        {
            Words = "elites/sparks", _sign = Sign(Icons.Lightning), AbilityID = Sparks, Suits = creature => Shoots(creature) && !creature.Flying,
        })),
        new("Round the light", () => Deed(new LearnedDeed
        {
            Words = "elites/round_the_light",
            _sign = Sign(Icons.Lantern),
            AbilityID = RoundTheLight,
            Suits = IsMoth,
        })),
        OfItsKind("Gaze", Icons.OpenEye, "elites/gaze", Gaze),
        OfItsKind("Refuge beside the lamps", Icons.Lantern, "elites/refuge", LampRefuge),
        OfItsKind("Refuge beside the halberd", Icons.Lantern, "elites/dance", HalberdRefuge),
        OfItsKind("Line of light", Icons.Hook, "elites/line_of_light", LineOfLight, isToldInTime: true),
        OfItsKind("Parcel", Icons.Bomb, "elites/parcel", Parcel, isToldInTime: true),
        OfItsKind("Belly", Icons.Bomb, "elites/belly", Belly),
        OfItsKind("Fin", Icons.Claws, "elites/fin", Fin),
    ];

    /// <summary>What all of one kind do, and whoever leads does more of.</summary>
    private static Template<EliteDeed> OfItsKind(string name, Sprite sign, string words, int ability, bool isToldInTime = false) =>
        new(name, () => Deed(new LearnedDeed
        {
            Words = words,
            IsToldInTime = isToldInTime,
            _sign = Sign(sign),
            AbilityID = ability,
            Suits = creature => Knows(creature, ability),
        }));

    /// <summary>
    /// The list may have empty entries: for one of them known?.ID is null, which equals no number.
    /// The list itself must exist.
    /// </summary>
    private static bool Knows(CreatureData creature, int ability) => creature.Abilities.Exists(known => known?.ID == ability);

    /// <summary>
    /// Decided by the flag for keeping its distance, not by looking at weapons or abilities.
    /// </summary>
    private static bool Shoots(CreatureData creature) => creature.KeepsAway;

    /// <summary>
    /// A flying shooter that knows Belly is left out, so it may still call for help and is not
    /// offered Round the light.
    /// </summary>
    private static bool IsMoth(CreatureData creature) => Shoots(creature) && creature.Flying && !Knows(creature, Belly);

    /// <summary>Everybody who did so would be the same creature in another skin.</summary>
    private static bool Leaps(CreatureData creature) => creature.Abilities.Exists(known => known?.ID is OutOfTheGround or Hop);

    /// <summary>
    /// Not the opposite of Shoots: a flyer that comes close is neither, and so gets no Burning
    /// steps but may have the slowing ring.
    /// </summary>
    private static bool Walks(CreatureData creature) => !Shoots(creature) && !creature.Flying;

    /// <summary>
    /// The deed's own sign must be set beforehand, as it is hung here as a child next to the
    /// further ones.
    /// </summary>
    private static SceneObject Deed(EliteDeed deed, params SceneObject[] signs) => new() { Components = { deed }, Children = { deed._sign, signs } };

    /// <summary>
    /// DeedSign looks upwards for the EnemyCharacter, so the sign finds out whether its bearer
    /// leads the room only once it hangs below him.
    /// </summary>
    private static SceneObject Sign(Sprite image)
    {
        var picture = new WorldSprite { Sprite = image, Height = 0.85f };
        return new()
        {
            Name = "Deed",
            Children = { new SceneObject { LocalPosition = new Vector3(0, 0.85f, 0), Components = { picture, new DeedSign { _picture = picture } } } },
        };
    }

    private static SceneObject SlowingRing()
    {
        // The namespace is needed here, since the bare name would mean the method. After new only
        // a type can be meant, so there it can be left out. Taking the deed's own radius keeps
        // picture and rule together.
        const float radius = Abilities.SlowingRing.Radius;
        // Rim and filling share the radius and both end at walls, so they cover the same floor.
        var ring = new SceneObject
        {
            Name = "Ring",
            Components =
            {
                new GroundMark { Shape = EffectShape.Ring, Color = "#9fdcffd0", Radius = radius, Add = 0.5f, EndsAtWalls = true, Order = 1 },
                new GroundMark { Shape = EffectShape.Disc, Color = "#6ab8ff30", Radius = radius, Add = 0.3f, EndsAtWalls = true },
            },
        };
        var deed = new SlowingRing
        {
            Words = "elites/slowing_ring",
            Suits = creature => !Shoots(creature) && !Knows(creature, Fin), // nobody could run from it
            _sign = Sign(Icons.Hourglass),
            _ring = ring,
        };
        // The deed only refers to the ring; handing it over here is what puts it into the scene.
        return Deed(deed, ring);
    }

    private static SceneObject ShotsTurnedBack()
    {
        // Forward is positive Z, as Recoil throws the body back along negative Z, so the mirror
        // stands 0.85 before the bearer and as much above his origin.
        var mirror = new SceneObject
        {
            Name = "Mirror",
            LocalPosition = new Vector3(0, 0.85f, 0.85f),
            Components = { new Model(CreatureModels.GreatDish) { Material = new Material { Outline = "#bfe8ffd0" } } },
        };
        // All conditions must hold: a walker with a shield is refused, as is a shooter, a flyer or
        // one that knows Fin.
        var deed = new ShotsTurnedBack
        {
            Words = "elites/shots_turned_back",
            Suits = creature => Walks(creature) && !creature.Shield && !Knows(creature, Fin), // such a shot is what brings it up
            _sign = Sign(Icons.Shield),
            _guard = mirror,
        };
        return Deed(deed, mirror);
    }
}
