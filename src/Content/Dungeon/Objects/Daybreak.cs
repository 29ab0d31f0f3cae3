using System.Collections;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The end of a long night: once its master has fallen it grows light, the sun falls through the trees, and birds sing.</summary>
internal sealed class Daybreak : Component
{
    /// <summary>Seconds until it is day. The night's result opens a little later.</summary>
    private const float Length = 3;

    private static readonly Color Sun = "#ffd890";

    private static readonly Lighting Day = new()
    {
        KeyColour = new Vector3(2.5f, 1.7f, 0.84f),
        Sky = new Vector3(0.82f, 0.62f, 0.44f),
        Ground = new Vector3(0.52f, 0.4f, 0.2f),
        RimColour = new Vector3(1.4f, 0.95f, 0.5f),
        Fog = "#e0a880",
    };

    /// <summary>Where the sun reaches the ground, from the middle of the clearing, and how many metres far.</summary>
    private static readonly Vector3[] Places =
        [new(-5.5f, 3, 2.6f), new(-1.5f, 5.5f, 2), new(2.8f, 1.2f, 3), new(6, 4.5f, 2.2f), new(-3, -3, 2.4f), new(4.5f, -4.5f, 2)];

    private readonly List<GroundMark> _pools =
        [.. Places.Select(place => new GroundMark { Shape = EffectShape.Glow, Color = default, Radius = place.Z, Add = 1 })];

    private readonly SceneObject _birds = new()
    {
        Name = "Birds",
        Active = false,
        Components = { new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Birdsong, PlaysWhenActive = true } },
    };

    private bool _hasCome;

    public static SceneObject Over(Vector2 middle)
    {
        var dawn = new Daybreak();
        return new SceneObject
        {
            Name = "Daybreak",
            Position = new Vector3(middle.X, 0, middle.Y),
            Components = { dawn },
            Children =
            {
                dawn._birds,
                dawn._pools.Zip(Places, (pool, place) => new SceneObject { Position = new Vector3(place.X, 0, place.Y), Components = { pool } }),
            },
        };
    }

    protected override void WhenCreated()
    {
        Character.OnCharacterDeath += HandleDeath;
        MapEventsModule.OnRoomCleared += Come;
    }

    protected override void WhenDestroyed()
    {
        Character.OnCharacterDeath -= HandleDeath;
        MapEventsModule.OnRoomCleared -= Come;
    }

    private void HandleDeath(Character dead)
    {
        if (dead is EnemyCharacter { Boss: true })
            Come();
    }

    private void Come()
    {
        if (_hasCome)
            return;
        _hasCome = _birds.Active = true;
        Run(IE_Brighten(Lighting.Current, World.First<PostEffects>()));
    }

    /// <summary>The next room brings its own light, so nothing has to be put back.</summary>
    private IEnumerator IE_Brighten(Lighting night, PostEffects? rim)
    {
        var (start, dark, grade) = (Clock.Time, rim?.VignetteAmount ?? 0, rim?.SourceLut ?? ColourTable.Plain);
        for (var share = 0f; share < 1;)
        {
            yield return null;
            share = Curve.Smooth.At(Math.Min(1, (Clock.Time - start) / Length));
            Lighting.Current = night.Towards(Day, share) with { Vignette = night.Vignette * (1 - share) };
            rim?.VignetteAmount = dark * (1 - share);
            rim?.SourceLut = new(grade.Shadows * (1 - share), Vector3.Lerp(grade.Lights, Vector3.One, share), float.Lerp(grade.Saturation, 1.1f, share));
            _pools.ForEach(pool => pool.Color = Sun.Fade(0.55f * share));
        }
    }
}
