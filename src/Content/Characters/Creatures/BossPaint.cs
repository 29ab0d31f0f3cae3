using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A boss wakes, breaks open halfway, stands in light while nothing hurts him, and takes his time to go. Whoever leads a room breaks open and bursts as he
/// does.
/// </summary>
internal sealed class BossPaint : BaseModule
{
    /// <summary>Seconds from the blow that kills a boss until he bursts.</summary>
    public const float End = 1;

    private const float ComingTime = 0.35f, WakingTime = 0.4f;
    private static readonly Color Asleep = "#4a4460c8", Inner = "#ff8a1e";

    /// <summary>What lies over one who has gone out.</summary>
    private static readonly Color Out = "#120c26d0";

    /// <summary>What lies around a boss whom nothing hurts until he has shown what is new.</summary>
    private static readonly Color Light = "#ffeeb0";

    /// <summary>The share of his height by which he sinks as he becomes another.</summary>
    private const float Sinks = 0.42f;

    /// <summary>How fast he rises and falls, in metres a second.</summary>
    private const float Rising = 3, Falling = 14;

    /// <summary>
    /// Who has taken the light of his hall looks out of the picture, wherever the hero is: degrees by which he leans back, and seconds until he does.
    /// </summary>
    private const float LeansBack = 20, TurningTime = 0.8f;

    /// <summary>Seconds until a boss who dies looks out of the picture. He stays upright.</summary>
    private const float LastTurningTime = 0.25f;

    /// <summary>How many times as wide as the ring about him the one is at first that tells how long it lasts.</summary>
    private const float Widest = 2;

    internal required SceneObject _graphics, _shadow;
    internal required SoundSource _voice;

    private CreaturePaint _paint = null!;
    private ReactionModule? _reaction;
    private TurningPointModule? _turningPoint;
    private SceneObject? _light;
    private GroundMark? _closing;
    private EnemyCharacter? _creature;
    private CreatureAbilitiesModule? _abilities;
    private FloorLightModule? _floorLight;
    private float _lift, _looksOut;
    private bool _isBoss, _isAsleep, _isWrapped;

    private BodySize? Size => _paint.Size;

    private float LightRadius => (Size?.Reach ?? 1) + 0.7f;

    private SceneObject? Body => Controller.GetModule<EnemyGraphicsModule>()?.Body;

    private Animator? Animator => Body?.Get<Animator>();

    private bool IsAlive => _creature is { IsAlive: true };

    private float ComesFrom => Size?.ComesFrom ?? 0;

    private TurnLook Seen => _floorLight?.Light?.Seen ?? TurnLook.Ring;

    /// <summary>Metres above his place at which he is while he becomes another.</summary>
    private float Lift => IsAlive && _turningPoint!.IsWrapped && Seen == TurnLook.Sunk ? -Sinks * (Size?.Height ?? 0) : 0;

    /// <summary>Whether he bursts, where others fall.</summary>
    public bool Bursts => _isBoss || _creature is { LeadsTheRoom: true };

    public BossPaint()
    {
        Hear(HandleDeath, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Hear(BreakFree, (CrownModule it, Action h) => it.OnBrokeFree += h, (it, h) => it.OnBrokeFree -= h);
    }

    public override void Initialize()
    {
        base.Initialize();
        (_creature, _paint) = (Controller.Object.Get<EnemyCharacter>(), Controller.GetModule<CreaturePaint>()!);
        (_reaction, _turningPoint) = (Controller.GetModule<ReactionModule>(), Controller.GetModule<TurningPointModule>());
        (_abilities, _floorLight) = (Controller.GetModule<CreatureAbilitiesModule>(), Controller.GetModule<FloorLightModule>());
        _isAsleep = _isBoss = _creature is { Boss: true };
        if (_abilities is not { KeepsBack: true })
            return;
        Listen(_turningPoint, Shatter, (it, h) => it.OnBroken += h, (it, h) => it.OnBroken -= h);
        Listen(_turningPoint, (float _) => _paint.Show(HitEffects.Recovers), (it, h) => it.OnMended += h, (it, h) => it.OnMended -= h);
        Listen(Rouse, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        if (!_isAsleep)
            return;
        _paint.Coat(Asleep);
        Animator?.Set("WindUp", true);
        _graphics.LocalPosition = Vector3.UnitY * ComesFrom;
        if (BossEntrance.IsFirstMeeting && !MapEventsModule.IsRoomPrepared)
            Run(BossEntrance.Show(Controller.Object, () => _isAsleep));
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        if (_isAsleep)
            Run(Meet());
    }

    /// <summary>With all of him below the wide bar, also what is farther away than his head; null for who has been there until now.</summary>
    internal void KeepInPicture(SceneObject? boss)
    {
        if (World.First<LookAtCameraController>() is { } camera)
            (camera.Companion, camera.CompanionsTop) = (boss, new Vector3(0, Size?.Height ?? 0, Size?.Reach ?? 0));
    }

    protected override void EachFrame()
    {
        if (!_isBoss)
            return;
        Place();
        if (!IsAlive)
            return;
        if (_turningPoint!.IsWrapped != _isWrapped)
            Wrap(_isWrapped = _turningPoint.IsWrapped);
        if (_light is { Active: true })
            _closing!.Radius = LightRadius * float.Lerp(1, Widest, _turningPoint.Left);
    }

    /// <summary>His body, over his feet.</summary>
    private void Place()
    {
        if (Body is not { } body)
            return;
        if (_lift != Lift)
        {
            _lift = Math.Clamp(Lift, _lift - Falling * Clock.Delta, _lift + Rising * Clock.Delta);
            body.LocalPosition = Vector3.UnitY * _lift;
        }

        var hasTakenLight = _abilities is { HasTakenLight: true };
        if (IsAlive && !hasTakenLight)
            return;
        _looksOut = Math.Min(_looksOut + Clock.Delta / (IsAlive ? TurningTime : LastTurningTime), 1);
        body.Rotation = Quaternion.Slerp(Controller.Object.Rotation, Turn.ByYaw(180) * Turn.ByPitch(hasTakenLight ? -LeansBack : 0), _looksOut);
    }

    private void HandleDeath()
    {
        StopRoutines();
        if (Bursts)
            Run(_isBoss ? Burst(End, HitEffects.BossBursts, 1) : Burst(MapEnemiesModule.LeadersEnd, HitEffects.LeaderBursts, 0.6f));
    }

    private IEnumerator Meet()
    {
        yield return BossEntrance.AfterCurses();
        _isAsleep = false;
        KeepInPicture(Controller.Object);
        World.First<TurningPoints>()?.Show(Controller.GetModule<CreatureAbilitiesModule>()!.Parts);
        Run(Wake());
        if (BossEntrance.IsFirstMeeting && Controller.GetModule<HPBarModule>() is { } bar)
            BossEntrance.Call(bar.Title);
    }

    /// <summary>
    /// A boss's entrance: he stands frozen with his arms raised, and brings them down as the room begins. Some have to come to their place first.
    /// </summary>
    private IEnumerator Wake()
    {
        if (ComesFrom != 0)
            yield return Come(ComesFrom);
        Animator?.Set("WindUp", false);
        Animator?.Fire("MeleeAttack");
        _paint.Show(HitEffects.BossWakes, 0.3f);
        CreaturePaint.Shake(1.4f);
        for (var share = 0f; share < 1; share += Clock.Delta / WakingTime)
        {
            _paint.Coat(Asleep.Fade(1 - share));
            yield return null;
        }
        _paint.Coat(Color.Clear);
    }

    private IEnumerator Come(float from)
    {
        if (from < 0)
            _paint.Show(HitEffects.BossWakes, 0.3f);
        CreaturePaint.Shake(0.8f);
        for (var share = 0f; share < 1; share += Clock.Delta / ComingTime)
        {
            _graphics.LocalPosition = Vector3.UnitY * (from * (1 - share * share));
            yield return null;
        }
        _graphics.LocalPosition = Vector3.Zero;
    }

    private void Rouse(CreatureAbilitiesModule abilities)
    {
        if (abilities.Controller == Controller)
            Run(Rise(abilities.TimesRoused));
    }

    /// <summary>The one who leads a room does at half his health as bosses do.</summary>
    private void BreakFree() => Run(Rise(times: 1));

    /// <summary>
    /// He shines from head to foot, and stands in a ring of light. A second one closes in on it: when they meet, the light is over. Others are seen to become
    /// another in a way of their own.
    /// </summary>
    private void Wrap(bool isWrapped)
    {
        if (Seen != TurnLook.Ring)
        {
            if (Seen != TurnLook.Plain)
                _paint.Coat(!isWrapped ? Color.Clear : Seen is TurnLook.Out or TurnLook.Dark ? Out : Light.Fade(0.45f));
            return;
        }

        if (_light is null)
        {
            var radius = LightRadius;
            _closing = new GroundMark { Shape = EffectShape.Ring, Color = Light, Add = 1, Radius = Widest * radius };
            _light = new SceneObject
            {
                Name = "Light",
                Components =
                {
                    new GroundMark { Shape = EffectShape.Ring, Color = Light, Radius = radius, Add = 1 },
                    _closing,
                    new GroundMark { Shape = EffectShape.Glow, Color = Light.Fade(0.6f), Radius = 1.5f * radius, Add = 1 },
                    new BodySparks { Color = Light, Size = new Vector2(radius, Size?.Height ?? 2), Seed = 7 },
                },
            };
            Controller.Object.Children.Add(_light);
        }

        _light.Active = isWrapped;
        _paint.Coat(isWrapped ? Light.Fade(0.45f) : Color.Clear);
        if (!isWrapped)
            _paint.Show(HitEffects.Flare, _paint.Chest);
    }

    /// <summary>The hero has broken his light.</summary>
    private void Shatter()
    {
        _voice.PlayOnce(Sounds.BarrelBreak);
        _paint.Show(HitEffects.BossWakes, 0.3f);
        _paint.Show(HitEffects.Shatter, _paint.Chest, Light);
        CreaturePaint.Shake(1);
    }

    /// <summary>
    /// He does as when he woke: he raises his arms, and brings them down when the fight goes on. He is seen to be another from now on: he glows, and light
    /// crawls over him.
    /// </summary>
    private IEnumerator Rise(int times)
    {
        const float Growth = 0.14f;
        _voice.PlayOnce(Sounds.BossRoar);
        _paint.Show(HitEffects.BossWakes, 0.3f);
        _paint.Show(HitEffects.BossCracks, _paint.Chest);
        CreaturePaint.Shake(1.4f);
        Crack(times - 1);
        _reaction?.IsAiming = true;
        _paint.Outline(Inner);
        for (var share = 0f; share < 1; share += Clock.Delta / CreatureAbilitiesModule.RousingTime)
        {
            _graphics.LocalScale = new Vector3(1 + Growth * MathF.Sin(MathF.PI * share));
            _paint.Flash(CreaturePaint.Heat.Fade(0.35f * (1 - share) * (0.5f + 0.5f * MathF.Sin(share * 40))));
            yield return null;
        }
        _graphics.LocalScale = Vector3.One;
        _reaction?.IsAiming = false;
        Animator?.Fire("MeleeAttack");
        _paint.Show(HitEffects.BossWakes, 0.3f);
        CreaturePaint.Shake(1.4f);
    }

    /// <summary>
    /// A boss's death: he does what only he does, and trembles as light breaks out of him. An elite who has led a room freezes in his last pose.
    /// </summary>
    /// <param name="shaking">How hard the picture shakes, as a share of what it does for a boss.</param>
    private IEnumerator Burst(float seconds, int burst, float shaking)
    {
        KeepInPicture(null);
        _voice.PlayOnce(Sounds.BossRoar);
        var (last, beats) = (Body?.Get<LastMoment>(), 0);
        var isBright = last is not { GoesOut: true };
        if (last is null)
            _reaction?.Hold(seconds);
        else
            Close();
        if (isBright)
            this.DelayedAction(last is null ? 0 : seconds / 2, BreakOpen);
        for (var share = 0f; share < 1; share += Clock.Delta / seconds)
        {
            // what he does is to be seen first
            var force = last is null ? share : share * share;
            _graphics.LocalPosition = Dice.Looks.InSphere() * (0.16f * force);
            _graphics.LocalScale = new Vector3(1 + 0.14f * force * force * force);
            _paint.Coat(last is null ? CreaturePaint.Ash : last.Coat.Fade(Math.Min(2 * share, 1)));
            if (isBright)
                _paint.Flash(CreaturePaint.Heat.Fade(MathF.Pow(force, 5)));
            CreaturePaint.Shake(shaking * (0.25f + 0.4f * force));
            for (; beats < last?.Beats.Count && last.Beats[beats].At <= share * seconds; beats++)
                Play(last.Beats[beats]);
            yield return null;
        }
        _graphics.Active = false;
        _shadow.Active = false;
        _paint.Show(last?.Burst ?? burst, _paint.Chest, _paint.Colour);
        _voice.PlayOnce(Sounds.Explosion);
        CreaturePaint.Shake(2 * shaking);
    }

    /// <summary>What has glowed on him since he became another would go on around him while he falls to pieces.</summary>
    private void Close()
    {
        _paint.Outline(BodyPaint.Contour);
        foreach (var crack in _graphics.GetBelow<BodySparks>())
            crack.Enabled = false;
    }

    private void BreakOpen()
    {
        for (var seed = 1; seed <= 3; seed++)
            Crack(seed);
        _paint.Show(HitEffects.BossCracks, _paint.Chest);
    }

    private void Play(LastMoment.Beat beat)
    {
        if (beat.Sound is { } sound)
            _voice.PlayOnce(sound);
        _paint.Show(beat.Effect, beat.IsHigh ? _paint.Chest : 0);
    }

    private void Crack(int seed) => _graphics.Children.Add(new SceneObject
    {
        Components = { new BodySparks { Color = Inner, Size = new Vector2(Size?.Reach ?? 1, 0.9f * (Size?.Height ?? 2)), Seed = 100 * seed } },
    });
}
