/*
 * Builds the templates for the bodies of the hero and of creatures. Hero and Creature wrap their
 * work in a lambda, so components are made when that lambda runs, not when the template is
 * declared. Both start with Dress, which joins model, animator, sound source and sound controller
 * in one scene object, and then add what differs: wardrobe and hand tags for the hero; collision
 * size, optional parts, weapon and shield for a creature. The lists of animation states are built
 * once and shared, while a list of sounds is built anew for each body.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>Puts a figure on a fighter, with its animation states, what it holds and its sounds.</summary>
internal static class Bodies
{
    /// <summary>The widest that a body may be: any wider, and the shortest bite would not reach the hero.</summary>
    private const float Widest = 0.66f, WidestBoss = 1.6f;

    /// <summary>The animation states of bodies. Those without a casting clip use their wind-up instead.</summary>
    private static readonly IReadOnlyList<AnimatorState> Casters = StatesOf("cast"), Others = StatesOf("windup");

    /// <summary>
    /// His death state plays the clip "fallen". Dress takes this list as given and does not look
    /// for a casting clip, so his rig needs one named "cast".
    /// </summary>
    private static readonly IReadOnlyList<AnimatorState> Heroes = StatesOf("cast", death: "fallen");

    /// <param name="shots">Null for a hero whose shots look as their lamp makes them.</param>
    public static Template Hero(HeroModel hero, Func<HeroShots>? shots = null) => new("Hero's body", () =>
    {
        // Strike and entrance are left out, so their slots hold a null clip, and the wind-up falls
        // back to Warn.
        var (body, model) = Dress(hero, 1.18f, Hurt(Sounds.HeroHurt, Sounds.HeroDeath), Heroes);
        body.Components.Add(new HeroWardrobe { _hero = hero, _body = model });
        model.Mount("handR").Tag = Tags.HandRight;
        model.Mount("handL").Tag = Tags.HandLeft;
        if (shots is not null)
            body.Components.Add(shots());
        return body;
    });

    /// <summary>A creature's body; its collision grows with its size.</summary>
    public static Template Creature(
        Func<Figure> figure, Nature nature, float size = 1, Func<Figure>? right = null, Func<Figure>? shield = null, bool isHeavy = false,
        float comesFrom = 0, Func<FloorLight>? light = null, Func<OpenTurn>? turn = null, Func<LastMoment>? last = null) =>
        new("Creature's body", () =>
        {
            var (body, model) = Dress(figure(), size, SoundsOf(nature));
            var bounds = model.Figure!.Bounds;
            // The bounds are those of the unscaled figure, while Dress scales the body, so size
            // has to be multiplied in here and again for Height.
            var half = bounds.Size * size / 2;
            // A figure 1 wide and 0.8 deep at size 1.5 has halves of 0.75 and 0.6: Radius takes
            // the smaller, 0.6, and Reach the mean, 0.675, which is cut to 0.66 unless it is a
            // boss. Math.Clamp throws when its lower bound exceeds the upper, so BodySize.Common
            // must not be greater than Widest. Height comes from the top of the bounds, not from
            // their extent.
            body.Components.Add(new BodySize
            {
                Radius = Math.Clamp(Math.Min(half.X, half.Z), 0.3f, 1.1f),
                Reach = Math.Clamp((half.X + half.Z) / 2, BodySize.Common, nature == Nature.Boss ? WidestBoss : Widest),
                Height = Math.Max(bounds.Max.Y * size, 0.8f),
                IsHeavy = isHeavy || nature == Nature.Boss,
                ComesFrom = comesFrom,
            });
            // The optional parts come as functions, so that each body built gets its own instance
            // instead of sharing one.
            if (light is not null)
                body.Components.Add(light());
            if (turn is not null)
                body.Components.Add(turn());
            if (last is not null)
                body.Components.Add(last());
            if (right is not null)
                model.Hold(right()).Tag = Tags.Weapon;
            // The shield is an object with a Model of its own, so it can be flashed or tilted
            // apart from the body.
            if (shield is not null)
                model.Mount("front").Children.Add(new SceneObject { Name = "Shield", Tag = Tags.Shield, Components = { new Model(shield()) } });
            return body;
        });

    private static (SceneObject Body, Model Model) Dress(
        Figure figure, float size, List<SoundData> sounds, IReadOnlyList<AnimatorState>? states = null)
    {
        var model = new Model(figure);
        // The same source must be a component of the body and the one that the controller plays
        // through; with two, the controller would use one that is not on the body.
        var source = new SoundSource { Output = Mixer.Main.Sound, InScene = true };
        // Without a rig the comparison is false, so such a body gets Others.
        states ??= model.Rig?.Has("cast") == true ? Casters : Others;
        var body = new SceneObject
        {
            Name = figure.Name,
            LocalScale = new Vector3(size),
            Components = { model, new Animator { Body = model.Rig, States = states }, source, new SoundController { _audioSource = source, _sounds = sounds } },
        };
        return (body, model);
    }

    /// <summary>
    /// Only "casting" and "death" take their clip from the parameters; with "windup" as casting, a
    /// caster without the clip repeats its wind-up. The names in While, On, SpeedBy and Until are
    /// plain strings, so a misspelt one still compiles.
    /// </summary>
    private static IReadOnlyList<AnimatorState> StatesOf(string casting, string death = "death") =>
    [
        new("idle"),
        new("cheer") { While = "Cheers" },
        new("run") { While = "IsRunning", SpeedBy = "SpeedMultiplier" },
        new("winded") { While = "Winded" },
        new("windup") { While = "WindUp" },
        new("casting") { Clip = casting, While = "Casting" },
        new("below") { While = "IsBelow" },
        new("spin") { While = "Whirlwind" },
        new("hit") { On = "Hit", Seconds = 0.2f },
        new("attack") { On = "MeleeAttack", Seconds = 0.42f },
        new("shoot") { On = "RangedAttack", Seconds = 0.36f },
        new("death") { Clip = death, On = "Death", Until = "Revive" },
    ];

    /// <summary>
    /// The fourth argument of Hurt is the entrance: Boss and Pocketer fill it and keep Warn as
    /// their wind-up. Eye names windUp to pass over the entrance, which stays null. A nature not
    /// listed sounds like flesh.
    /// </summary>
    private static List<SoundData> SoundsOf(Nature nature) => nature switch
    {
        Nature.Plated => Hurt(Sounds.HitArmor, Sounds.DeathLarge, Sounds.Blow),
        Nature.Stone => Hurt(Sounds.HitStone, Sounds.DeathLarge, Sounds.Blow),
        Nature.Wood => Hurt(Sounds.HitShield, Sounds.BarrelBreak, Sounds.Bite),
        Nature.Fish => Hurt(Sounds.HitFlesh, Sounds.Splash, Sounds.Bite),
        Nature.Eye => Hurt(Sounds.HitFlesh, Sounds.DeathSmall, Sounds.Bite, windUp: Sounds.Screech),
        Nature.Boss => Hurt(Sounds.HitArmor, Sounds.DeathLarge, Sounds.Blow, Sounds.BossRoar),
        Nature.Pocketer => Hurt(Sounds.HitFlesh, Sounds.DeathSmall, Sounds.Bite, Sounds.GoblinAlert),
        _ => Hurt(Sounds.HitFlesh, Sounds.DeathSmall, Sounds.Bite),
    };

    /// <summary>In the order of <see cref="BodySound"/>.</summary>
    private static List<SoundData> Hurt(SoundClip hit, SoundClip death, SoundClip? strike = null, SoundClip? entrance = null, SoundClip? windUp = null) =>
    [
        Sound(hit), Sound(Sounds.HitArmor), Sound(Sounds.Critical), Sound(Sounds.Headshot), Sound(death), Sound(windUp ?? Sounds.Warn),
        Sound(entrance), Sound(Sounds.Revive), Sound(Sounds.Heal), Sound(strike),
    ];

    /// <summary>
    /// A null clip still yields an entry. Hurt relies on that, as its list goes by position:
    /// dropping a missing entrance would move the strike from the tenth place to the ninth.
    /// </summary>
    public static SoundData Sound(SoundClip? clip) => new(new AudioClipSettings(clip));
}
