using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>The dead lamp at the far end of an arena. When the boss has fallen it lights, and warms the whole room.</summary>
internal sealed class GreatLamp : Component
{
    public const float Radius = 1.05f;

    /// <summary>Seconds for which the camera shows the boss's end. Then the room is cleared.</summary>
    private const float EndTime = 1.5f;

    /// <summary>How many metres beyond the hero the camera may look: towards the boss, who may still be in company, and then towards the lamp.</summary>
    private const float MostAhead = 3, MostAheadInPeace = 5;

    private const float GlideTime = 0.6f, RelightingTime = 1.4f;

    /// <summary>Seconds in which the hall goes dark for a while, and is bright again.</summary>
    private const float DimmingTime = 0.7f;

    /// <summary>So long after that the camera stays with the lamp, and then goes back to the hero.</summary>
    private const float Admiration = 1.5f, WayBack = 1.2f;

    /// <summary>How many metres in front of the lamp the camera looks, and at most for the sake of the chest.</summary>
    private const float SeenFrom = 4, SeenFromAfar = 8;

    /// <summary>Real seconds for which everything stands still as the boss falls.</summary>
    private const float StandsStill = 0.12f;

    /// <summary>Real seconds in which time flows slowly after that, and how slowly at first.</summary>
    private const float SlowTime = 1.6f, Slowest = 0.3f;

    /// <summary>How strong the hero's own lamp is in the dark, and how many metres it reaches. It hangs so high that his colours stay.</summary>
    private const float Carried = 4.5f;

    private static readonly Color Flame = "#ffb45a";

    private readonly Model _model = new(PropModels.DeadGreatLamp);
    private readonly Light _light = new() { Color = Flame, Range = 15, Intensity = 0, Flicker = 0.15f };
    private readonly GroundMark _pool = new() { Shape = EffectShape.Glow, Color = Flame.Fade(0.3f), Radius = 0, Add = 1 };
    private readonly SceneObject _flame = new() { Name = "Flame", Active = false, Position = new Vector3(0, 1.8f, -0.6f) };

    private readonly Light _carriedLight = new() { Color = Flame, Range = 8, Intensity = 0, Flicker = 0.15f };
    private readonly GroundMark _carriedPool = new() { Shape = EffectShape.Glow, Color = Flame.Fade(0.6f), Radius = 0, Add = 1 };

    /// <summary>What the hero's own lamp gives once all other light is taken.</summary>
    private readonly SceneObject _carried = new() { Name = "Lamp in the dark", Position = new Vector3(0, 3.8f, -1.4f) };

    /// <summary>The boss has fallen in this session, and the camera comes here.</summary>
    private bool _isShown;

    public bool IsLit => _flame.Active;

    public static SceneObject Place(Vector2 at)
    {
        var lamp = new GreatLamp();
        lamp._flame.Components.Add(
        [
            lamp._light,
            lamp._pool,
            new Fire { Size = 2, Color = Flame },
            new Halo { Shape = EffectShape.Rays, Color = Flame.Fade(0.35f), Size = 3.4f, Pulse = 0.03f },
            new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Revive, PlaysWhenActive = true },
            new Particles { Burst = 48, Speed = (2, 7), Life = (0.7f, 1.6f), Size = (0.06f, 0.14f), Drag = 1.6f, Pull = new Vector3(0, 0.6f, 0) },
        ]);
        lamp._carried.Components.Add([lamp._carriedLight, lamp._carriedPool]);
        return new SceneObject
        {
            Name = "Great lamp",
            Position = new Vector3(at.X, 0, at.Y),
            Components = { lamp, lamp._model },
            Children = { lamp._flame },
        };
    }

    /// <summary>Only the first call counts.</summary>
    public void Light()
    {
        if (IsLit)
            return;
        _flame.Active = true;
        _model.Figure = PropModels.LitGreatLamp;
        _model.Flash(Color.White, 0.5f);
        Run(IE_Relight(Warm));
    }

    protected override void WhenCreated()
    {
        Character.OnCharacterDeath += HandleDeath;
        MapEventsModule.OnRoomCleared += HandleCleared;
        CreatureAbilitiesModule.OnRoused += HandleRoused;
    }

    protected override void WhenDestroyed()
    {
        Character.OnCharacterDeath -= HandleDeath;
        MapEventsModule.OnRoomCleared -= HandleCleared;
        CreatureAbilitiesModule.OnRoused -= HandleRoused;
        _carried.Destroy();
    }

    /// <summary>One still sees what glows, and the hero by his lamp.</summary>
    private void HandleRoused(CreatureAbilitiesModule boss)
    {
        var isDark = boss.Controller.GetModule<FloorLightModule>() is { Light.Seen: TurnLook.Dark };
        if (!boss.HasTakenLight && !isDark)
            return;
        if (_carried.Parent is null)
            World.First<PlayerCharacter>()?.Object.Children.Add(_carried);
        Run(boss.HasTakenLight ? IE_Relight(Darken) : IE_Dim(boss));
    }

    /// <summary>The hall is dark while the boss becomes another.</summary>
    private IEnumerator IE_Dim(CreatureAbilitiesModule boss)
    {
        var (bright, share) = (Lighting.Current, 0f);
        do
        {
            share = Math.Clamp(share + (boss.IsTurning ? 1 : -1) * Clock.Delta / DimmingTime, 0, 1);
            Lighting.Current = Darken(bright, share);
            yield return null;
        }
        while (share > 0);

        Lighting.Current = bright;
    }

    /// <summary>In a run that is continued after the victory nobody dies here any more.</summary>
    private void HandleCleared()
    {
        if (!_isShown)
            Light();
    }

    private void HandleDeath(Character dead)
    {
        if (dead is not EnemyCharacter { Boss: true })
            return;
        // nothing that is left of the fight shall look as if it could still hurt
        Workflow.Instance.DIContainer.Get<MapController>()?.DeactivateAllTraps();
        BaseProjectile.DestroyHostile();
        foreach (var area in World.All<BaseAOE>().Where(area => area.Owner == dead))
            area.ReturnToPoolAction?.Invoke();
        // his household does not fight on without him
        foreach (var servant in World.All<EnemyCharacter>().Where(other => other.IsAlive))
            servant.Controller.GetModule<AttributesModule>()?.Hits.Value = 0;
        Stillness.Begin(StandsStill);
        Run(IE_Slow());
        Run(IE_ShowEnd(dead.Object.Position));
        if (dead.Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<LastMoment>() is { GoesOut: true })
            Run(IE_ReturnLight(dead.Object.Position));
    }

    /// <summary>His end takes its time, and then all is as quick as before.</summary>
    private static IEnumerator IE_Slow()
    {
        var speed = Workflow.Instance.DIContainer.Get<GameSpeedService>();
        for (var start = Clock.RealTime; Clock.RealTime - start < SlowTime;)
        {
            speed?.Slow(float.Lerp(Slowest, 1, MathF.Pow((float)(Clock.RealTime - start) / SlowTime, 3)));
            yield return null;
        }
        speed?.Slow(1);
    }

    /// <summary>The camera shows the boss's end, then the lamp and the hero who has lit it, and comes back to him.</summary>
    private IEnumerator IE_ShowEnd(Vector3 boss)
    {
        var hero = World.First<PlayerCharacter>()?.Object;
        var camera = World.First<LookAtCameraController>();
        var aim = new SceneObject { Name = "Aim" };
        Object.Children.Add(aim);
        _isShown = true;
        camera?.LookAtTransform = aim;
        var end = Clock.Time + EndTime;
        var leaves = end + GlideTime + RelightingTime + Admiration;
        while (!hero.Exists() || Clock.Time < leaves + WayBack)
        {
            var feet = hero.Exists() ? hero.Position : boss;
            aim.Position = Clock.Time < end
                ? Between(feet, boss)
                : Vector3.Lerp(BeforeLamp(feet, boss), feet, Curve.Smooth.At(Math.Clamp((Clock.Time - leaves) / WayBack, 0, 1)));
            if (Clock.Time > end + GlideTime)
                Light();
            yield return null;
        }

        camera?.LookAtTransform = hero;
    }

    private static Vector3 Between(Vector3 hero, Vector3 boss)
    {
        var middle = (hero + boss) / 2;
        return middle with { Z = Math.Min(middle.Z, hero.Z + MostAhead) };
    }

    /// <summary>However far from the lamp the hero stands: he stays in the picture, and so does the chest of the boss, if there is room for it.</summary>
    private Vector3 BeforeLamp(Vector3 hero, Vector3 chest)
    {
        var lamp = Object.Position;
        var ahead = Math.Min(hero.Z + MostAheadInPeace, Math.Max(chest.Z + MostAheadInPeace, lamp.Z - SeenFromAfar));
        return new Vector3((hero.X + lamp.X) / 2, 0, Math.Min(ahead, lamp.Z - SeenFrom));
    }

    private Lighting Darken(Lighting light, float share)
    {
        _carriedLight.Intensity = Carried * share;
        _carriedPool.Radius = Carried * share;
        return light with
        {
            KeyColour = light.KeyColour * float.Lerp(1, 0.08f, share),
            Sky = light.Sky * float.Lerp(1, 0.18f, share),
            Vignette = float.Lerp(light.Vignette, 0.8f, share),
        };
    }

    /// <summary>With him goes what light there was. It is back before the camera comes to this lamp.</summary>
    private IEnumerator IE_ReturnLight(Vector3 from)
    {
        const float burns = 0.3f, fades = 0.2f;
        yield return After.Seconds(burns);
        yield return IE_Relight(
            static (light, share) => light with { KeyColour = light.KeyColour * (1 - share), Sky = light.Sky * (1 - 0.85f * share), Vignette = 0.9f }, fades);
        yield return After.Seconds(BossPaint.End - 0.1f - burns - fades);
        Object.Children.Add(ReturningLight.From(from));
        yield return IE_Relight((dark, share) =>
        {
            _carriedLight.Intensity = Carried * (1 - share);
            _carriedPool.Radius = Carried * (1 - share);
            return dark with
            {
                KeyColour = Vector3.Lerp(dark.KeyColour, new Vector3(1.5f, 1.2f, 0.9f), share),
                Sky = Vector3.Lerp(dark.Sky, new Vector3(0.6f, 0.5f, 0.5f), share),
                Vignette = float.Lerp(dark.Vignette, 0.3f, share),
            };
        });
    }

    private Lighting Warm(Lighting cold, float share)
    {
        _light.Intensity = 3.2f * share;
        _pool.Radius = 13 * share;
        return cold with
        {
            KeyColour = Vector3.Lerp(cold.KeyColour, new Vector3(1.55f, 1.2f, 0.8f), share),
            Sky = Vector3.Lerp(cold.Sky, new Vector3(0.5f, 0.42f, 0.46f), share),
            Vignette = float.Lerp(cold.Vignette, 0.35f, share),
        };
    }

    /// <summary>The next room brings its own light, so nothing has to be put back.</summary>
    private static IEnumerator IE_Relight(Func<Lighting, float, Lighting> change, float seconds = RelightingTime)
    {
        var (light, start) = (Lighting.Current, Clock.Time);
        for (var share = 0f; share < 1;)
        {
            yield return null;
            share = Curve.Out.At((Clock.Time - start) / seconds);
            Lighting.Current = change(light, share);
        }
    }
}
