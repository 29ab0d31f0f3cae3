/*
 * Maps the numbers of the design sheets to templates, each given a function that builds a small
 * tree of objects. In most trees an outer object carries a controller with a lifetime, and the
 * visible part is its child; the controller holds a reference to that same child, so both places
 * have to name one object. The longer or shared trees come from the private builders below, while
 * some entries hand over to the Build methods of other classes.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What abilities show at a muzzle, by the numbers of the design sheets.</summary>
internal static class VisualEffects
{
    /// <summary>
    /// The number in brackets is the key, so the order of the entries has no meaning: 9 stands
    /// last, and 14 to 16 have no entry. Whoever adds an effect has to look through the whole list
    /// for its number.
    /// </summary>
    public static readonly SceneObjectStorage All = new()
    {
        [1] = new Template("Muzzle flash", () =>
        {
            var flash = new SceneObject { Components = { Bursts.Spark("#ffd98a") } };
            return new SceneObject { Components = { new SceneObjectVFXController { _sceneObject = flash, _lifetime = 0.5f } }, Children = { flash } };
        }),
        [2] = new Template("Toll", Toll),
        [3] = new Template("Thrown earth", () =>
        {
            var earth = new SceneObject { Components = { Bursts.Chips(7, 1.3f), Bursts.Billow("#b4a48c", 4, 1.6f) } };
            return new SceneObject { Components = { new SceneObjectVFXController { _sceneObject = earth, _lifetime = 0.8f } }, Children = { earth } };
        }),
        [4] = new Template("Stars", () =>
        {
            // The sign is added to the outer object that Stars returns, not to the circle inside
            // it. Only the circle has a Spin, so the sign stands still while the five stars go
            // round it.
            var (stars, shot) = (Stars(5), new WorldSprite { Sprite = Icons.Volley, Height = 1.4f });
            stars.Children.Add(new SceneObject { LocalPosition = new Vector3(0, 0.3f, 0), Components = { shot } });
            return stars;
        }),
        [5] = new Template("First star", FirstStar),
        [6] = new Template("Small stars", () => Stars(3, radius: 0.5f, size: 0.36f)),
        [7] = new Template("Line of light", ChainLook.Build),
        [8] = new Template("Parcel", ParcelLook.Build),
        [10] = new Template("Splash", () => Water(Sounds.Splash, [.. Bursts.Splash(), Bursts.Wave("#c8f0ff", 2)])),
        [11] = new Template("Wake", () => Water(null, Bursts.Ripple("#d8f6ff60", 1.1f))),
        [12] = new Template("Mine door", () =>
        {
            // Dust and light are components of the door's own object, so the one controller holds
            // all three, with a single lifetime of 2.2 seconds.
            var (dust, light) = (Bursts.Billow("#b4a48c", 6, 1.8f), new Light { Color = "#ffb45a", Range = 6, Intensity = 2 });
            var door = new SceneObject { Components = { new Model(PropModels.MineDoor), dust, light } };
            return new SceneObject { Components = { new SceneObjectVFXController { _sceneObject = door, _lifetime = 2.2f } }, Children = { door } };
        }),
        [13] = new Template("Gust", GustLook.Build),
        [17] = new Template("Gaze", BiddingLights.Gaze),
        [18] = new Template("Refuge", BiddingLights.Refuge),
        [9] = new Template("Sliding floor", () =>
        {
            var floor = new SceneObject { Components = { Bursts.Sink("#d8b0ff60", 10) }, Children = { Bursts.Inflow("#e8d0ff", 7) } };
            return new SceneObject { Components = { new SceneObjectVFXController { _sceneObject = floor, _lifetime = 0.95f } }, Children = { floor } };
        }),
    };

    /// <summary>
    /// Shared by the splash, which brings a sound, and the wake, which passes null for it. Both
    /// last for Bursts.RippleTime, so a change of that value reaches both.
    /// </summary>
    private static SceneObject Water(SoundClip? sound, params Particles[] drops)
    {
        // Nothing here starts the sound: PlaysWhenActive leaves that to the moment when the object
        // becomes active.
        var voice = new SoundSource { Output = Mixer.Main.Sound, Clip = sound, PlaysWhenActive = true, InScene = true };
        var water = new SceneObject { Components = { drops, voice } };
        return new SceneObject { Components = { new SceneObjectVFXController { _sceneObject = water, _lifetime = Bursts.RippleTime } }, Children = { water } };
    }

    /// <summary>
    /// They circle over whoever is dazed, and all of them around the sign of the charged shot that he is open to.
    /// </summary>
    private static SceneObject Stars(int count, float radius = 0.9f, float size = 0.58f)
    {
        // It has to be an array: the same halos go into the children below and to the controller,
        // and a lazy query would make new ones each time it is read. Each star stands at its
        // number times 360 / count degrees, so five are 72 degrees apart and three are 120.
        Halo[] stars = [.. Enumerable.Range(0, count).Select(_ => new Halo { Shape = EffectShape.Star, Size = size, Pulse = 0.1f })];
        var circle = new SceneObject
        {
            LocalRotation = Turn.ByYaw(-90),
            Components = { new Spin { Speed = new Vector3(0, 260, 0) } },
            Children =
            {
                stars.Select((star, number) => new SceneObject
                {
                    LocalPosition = Vector3.Transform(new Vector3(0, 0, radius), Turn.ByYaw(number * 360f / count)),
                    Components = { star },
                }),
            },
        };
        return new SceneObject { Components = { new StarsVFXController { _circle = circle, _stars = stars, Left = 1 } }, Children = { circle } };
    }

    /// <summary>Half of one, beside his ailments: with the next miss it is full, and he is dazed. Until then nothing circles over him.</summary>
    private static SceneObject FirstStar()
    {
        var half = new WorldSprite { Sprite = Icons.HalfStar, Height = 1.25f, Nearer = 3 };
        var place = new SceneObject { Children = { new SceneObject { LocalPosition = new Vector3(-1.2f, 0.3f, 0), Components = { half } } } };
        // It uses the controller of the full stars, but with an empty list of halos and a place
        // that has no Spin.
        return new SceneObject { Components = { new StarsVFXController { _circle = place, _stars = [] } }, Children = { place } };
    }

    /// <summary>The sound of a bell runs over the floor in three rings, each a little later and wider than the last.</summary>
    private static SceneObject Toll()
    {
        // With these numbers the rings appear at 0, 0.11 and 0.22 seconds, and all go at 0.7.
        // Their height of 0.05 - 1 = -0.95 is counted from the muzzle, which puts them just above
        // a floor that lies one metre below it.
        const float apart = 0.11f, end = 0.7f, muzzleHeight = 1;
        // They begin inactive, so that the timeline alone decides when each is seen. Counting from
        // 1 gives the waves 1.4, 2.8 and 4.2; from 0 the first would have no size.
        SceneObject[] rings = [.. Enumerable.Range(1, 3).Select(ring => new SceneObject
        {
            Active = false,
            LocalPosition = new Vector3(0, 0.05f - muzzleHeight, 0),
            Components = { Bursts.Wave("#ffe08a", 1.4f * ring) },
        })];
        var toll = new Timeline
        {
            Effects =
            [
                .. rings.Index().Select(ring => new SwitchEffect { Target = ring.Item, At = ring.Index * apart }),
                .. rings.Select(ring => new SwitchEffect { Target = ring, On = false, At = end }),
            ],
        };
        // The lifetime is 0.7 + 0.11 = 0.81 seconds, longer than the timeline needs, so the rings
        // are switched off before it runs out.
        return new SceneObject { Components = { toll, new PlayableVFXController { _director = toll, _lifetime = end + apart } }, Children = { rings } };
    }
}
