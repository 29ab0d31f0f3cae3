using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Characters.Tasks;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Shows what happens to a creature: ice, a broken shield, its end. A boss also wakes, breaks open halfway, and takes his time to go.</summary>
internal sealed class CreaturePaint : BodyPaint
{
    /// <summary>Seconds from the blow that kills a boss until he bursts.</summary>
    public const float BossEnd = 0.9f;

    private const float SquashTime = 0.26f, ComingTime = 0.35f, WakingTime = 0.4f, SinkingTime = 1.6f;
    private static readonly Color Ash = "#2a2830f6", Ice = "#8fdcffe6", Asleep = "#4a4460c8", Inner = "#ff8a1e";

    /// <summary>The outlines of creatures of quality; common ones have a dark one.</summary>
    private static readonly Color Gold = "#a86a18", PaleBlue = "#9fe4ff";

    /// <summary>What lies around a boss whom nothing hurts until he has shown what is new.</summary>
    private static readonly Color Light = "#ffeeb0";

    /// <summary>A flash is added as light and comes out much paler than its colour: this one shows as glowing orange.</summary>
    private static readonly Color Heat = "#ff3404";

    /// <summary>The outline of the one who strikes next. It is not the hero's red: beside each other the two stay two.</summary>
    private static readonly Color Striker = "#ffa21c";

    /// <summary>So many seconds before his blow he begins to flash, and for so long.</summary>
    private const float Landing = 0.06f, StrikeTime = 0.22f;

    internal required SoundSource _voice;
    internal required SceneObject _shadow;

    private FrostBurnModule? _frost;
    private ShieldModule? _shield;
    private ReactionModule? _reaction;
    private DazeModule? _daze;
    private GuardModule? _guard;
    private CrownModule? _crown;
    private TurningPointModule? _turningPoint;
    private SceneObject? _light;
    private HoldModule? _hold;
    private SceneObject? _body;
    private Animator? _animator;
    private BodySize? _size;
    private EnemyCharacter? _creature;
    private Tether? _tether;
    private bool _isBoss, _isAsleep, _isFrozen, _strikesNext, _strikes;

    private float ComesFrom => _size?.ComesFrom ?? 0;

    private float Chest => (_size?.Height ?? 1) / 2;

    private Model? ShieldModel => Controller.GetModule<EnemyGraphicsModule>()?.Shiled?.Get<Model>();

    private Vector3 Front => Controller.Object.Position + Controller.Object.Forward * (_size?.Reach ?? 0.5f) + Vector3.UnitY * Chest;

    private Color? Colour => _models.FirstOrDefault()?.Figure?.MainColour;

    public override void Initialize()
    {
        base.Initialize();
        (_frost, _shield) = (Controller.GetModule<FrostBurnModule>(), Controller.GetModule<ShieldModule>());
        (_reaction, _daze) = (Controller.GetModule<ReactionModule>(), Controller.GetModule<DazeModule>());
        (_guard, _crown) = (Controller.GetModule<GuardModule>(), Controller.GetModule<CrownModule>());
        _turningPoint = Controller.GetModule<TurningPointModule>();
        _hold = Controller.GetModule<HoldModule>();
        _body = Controller.GetModule<EnemyGraphicsModule>()?.Body;
        (_animator, _size) = (_body?.Get<Animator>(), _body?.Get<BodySize>());
        _frost?.OnFreezed += Freeze;
        _shield?.OnHit += HandleShieldHit;
        _shield?.OnResisted += ShowBlock;
        _shield?.OnLowered += LowerShield;
        _daze?.OnStarsBurst += BurstStars;
        _daze?.OnStumbled += Stumble;
        _daze?.OnInterrupted += Reel;
        _guard?.OnCaught += ShowCaught;
        _crown?.OnBrokeFree += BreakFree;
        _crown?.OnUnhurt += ShowUnhurt;
        _turningPoint?.OnHeld += ShowUnhurt;
        _hold?.OnUnhurt += ShowUnhurt;
        CreatureAbilitiesModule.OnRoused += Rouse;
        CreatureAbilitiesModule.OnNews += TellNews;
        _creature = Controller.Object.Get<EnemyCharacter>();
        _tether ??= new Tether(Controller.Object);
        if (_creature is { Quality: CreatureQuality.Minion or CreatureQuality.Elite })
            foreach (var model in _models)
                model.Contour = _creature.Quality == CreatureQuality.Elite ? Gold : PaleBlue;
        _isAsleep = _isBoss = _creature is { Boss: true };
        if (!_isAsleep)
            return;
        Coat(Asleep);
        _animator?.Set("WindUp", true);
        _graphicsParent.LocalPosition = Vector3.UnitY * ComesFrom;
        if (BossEntrance.IsFirstMeeting && !MapEventsModule.IsRoomPrepared)
            Run(BossEntrance.Show(Controller.Object, () => _isAsleep));
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _frost?.OnFreezed -= Freeze;
        _shield?.OnHit -= HandleShieldHit;
        _shield?.OnResisted -= ShowBlock;
        _shield?.OnLowered -= LowerShield;
        _daze?.OnStarsBurst -= BurstStars;
        _daze?.OnStumbled -= Stumble;
        _daze?.OnInterrupted -= Reel;
        _guard?.OnCaught -= ShowCaught;
        _crown?.OnBrokeFree -= BreakFree;
        _crown?.OnUnhurt -= ShowUnhurt;
        _turningPoint?.OnHeld -= ShowUnhurt;
        _hold?.OnUnhurt -= ShowUnhurt;
        CreatureAbilitiesModule.OnRoused -= Rouse;
        CreatureAbilitiesModule.OnNews -= TellNews;
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        if (_isAsleep)
            Run(Meet());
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

    protected override void EachFrame()
    {
        Accuse();
        if (_isBoss && _attributes is { IsAlive: true } && _turningPoint!.IsWrapped != _light is { Active: true })
            Wrap(_turningPoint.IsWrapped);
        if (!_isFrozen || !_frost!.CanMove)
            return;
        _isFrozen = false;
        Coat(Color.Clear);
        Show(HitEffects.Frost, Chest);
    }

    /// <summary>
    /// Whoever strikes the hero next has an amber outline from the moment he runs in, also where others hide him, and flashes as his blow lands.
    /// After a heavy one he keeps his outline for a moment: it is he who is named beside the hero.
    /// </summary>
    private void Accuse()
    {
        var blow = !_isBoss && _creature is { IsAlive: true } ? Warnings.ForemostOf(_creature) : null;
        _tether?.Show(blow, Striker);
        var isNext = blow is not null || (Warnings.StruckAt is null && _creature is { IsAlive: true } && KeepOff.RunsIn(_creature));
        var isBlamed = _creature is { IsAlive: true } && Warnings.IsBlamed(_creature);
        var strikes = isBlamed || blow is { MeansHero: true, Remaining: < Landing };
        if (strikes && !_strikes)
            foreach (var model in _models)
                model.Flash(Heat, StrikeTime);
        _strikes = strikes;
        isNext |= isBlamed;
        if (isNext == _strikesNext)
            return;
        _strikesNext = isNext;
        foreach (var model in _models)
            model.Alarm = isNext ? Striker : Color.Clear;
    }

    protected override void HandleDeath()
    {
        StopRoutines();
        Accuse();
        _isFrozen = false;
        Run(_isBoss ? Burst(BossEnd, HitEffects.BossBursts, 1)
            : _creature is { LeadsTheRoom: true } ? Burst(MapEnemiesModule.LeadersEnd, HitEffects.LeaderBursts, 0.6f) : Fall());
    }

    private void Freeze()
    {
        if (_attributes is not { IsAlive: true })
            return;
        _isFrozen = true;
        Coat(Ice);
        _reaction?.Hold(FrostBurnModule.Duration);
        _voice.PlayOnce(Sounds.Frost);
    }

    /// <summary>The greatest blow of a fight: he is seen to break open.</summary>
    private void BurstStars(float taken)
    {
        const float pause = 0.2f;
        Show(HitEffects.StarsBurst, Chest, Colour);
        _voice.PlayOnce(Sounds.StarsBurst);
        _reaction?.Hold(pause);
        Shake(1.8f);
    }

    private void Stumble()
    {
        Show(HitEffects.Spark, Chest);
        _voice.PlayOnce(Sounds.Stumble);
    }

    /// <summary>The blow that it was about to strike bursts like glass.</summary>
    private void Reel()
    {
        Show(HitEffects.BlowBreaks, Chest);
        _voice.PlayOnce(Sounds.Interrupted);
    }

    /// <summary>The hero's blade has found him without a guard.</summary>
    private void ShowCaught()
    {
        const float pause = 0.12f;
        Show(HitEffects.Caught, Chest);
        _voice.PlayOnce(Sounds.Caught);
        _reaction?.Hold(pause);
        Shake(0.8f);
    }

    private void HandleShieldHit(Hit hit, float taken)
    {
        var (shield, isBroken) = (ShieldModel, _shield!.HP <= 0);
        _voice.PlayOnce(isBroken ? Sounds.CrateBreak : Sounds.HitShield);
        shield?.Flash("#ffe9c850");
        if (isBroken && shield is not null)
            Show(HitEffects.Shatter, Chest, shield.Figure?.MainColour);
    }

    /// <summary>Nothing breaks that shield, and it says so.</summary>
    private void ShowBlock(IBlockable shot)
    {
        _voice.PlayOnce(Sounds.HitArmor);
        ShieldModel?.Flash("#ffffffa0");
        _effects?.CreateAsync(HitEffects.Spark, Front, Quaternion.Identity, null);
    }

    private void LowerShield(bool isDown)
    {
        if (ShieldModel is { } shield)
            Run(Tilt(shield.Object, isDown));
        if (isDown)
            _voice.PlayOnce(Sounds.HitShield);
    }

    private static IEnumerator Tilt(SceneObject shield, bool isDown)
    {
        const float Seconds = 0.25f, Lowest = -0.35f, Slope = -55;
        for (var share = 0f; share < 1; share += Clock.Delta / Seconds)
        {
            yield return null;
            var down = Curve.Out.At(Math.Min(share, 1));
            down = isDown ? down : 1 - down;
            (shield.LocalPosition, shield.LocalRotation) = (Vector3.UnitY * (Lowest * down), Turn.ByPitch(Slope * down));
        }
    }

    /// <summary>
    /// A boss's entrance: he stands frozen with his arms raised, and brings them down as the room begins. Some have to come to their place first.
    /// </summary>
    private IEnumerator Wake()
    {
        if (ComesFrom != 0)
            yield return Come(ComesFrom);
        _animator?.Set("WindUp", false);
        _animator?.Fire("MeleeAttack");
        Show(HitEffects.BossWakes, 0.3f);
        Shake(1.4f);
        for (var share = 0f; share < 1; share += Clock.Delta / WakingTime)
        {
            Coat(Asleep.Fade(1 - share));
            yield return null;
        }
        Coat(Color.Clear);
    }

    private IEnumerator Come(float from)
    {
        if (from < 0)
            Show(HitEffects.BossWakes, 0.3f);
        Shake(0.8f);
        for (var share = 0f; share < 1; share += Clock.Delta / ComingTime)
        {
            _graphicsParent.LocalPosition = Vector3.UnitY * (from * (1 - share * share));
            yield return null;
        }
        _graphicsParent.LocalPosition = Vector3.Zero;
    }

    private void Rouse(CreatureAbilitiesModule abilities)
    {
        if (abilities.Controller != Controller)
            return;
        if (Controller.GetModule<HPBarModule>() is { } bar)
            BossEntrance.Warn(bar.Title, $"roused_{abilities.TimesRoused}");
        Run(Rise(abilities.TimesRoused));
    }

    /// <summary>The one who leads a room does at half his health as bosses do.</summary>
    private void BreakFree() => Run(Rise(times: 1));

    /// <summary>He shines from head to foot, and stands in a ring of light.</summary>
    private void Wrap(bool isWrapped)
    {
        const float wider = 0.7f;
        if (_light is null)
        {
            var radius = (_size?.Reach ?? 1) + wider;
            _light = new SceneObject
            {
                Name = "Light",
                Components =
                {
                    new GroundMark { Shape = EffectShape.Ring, Color = Light, Radius = radius, Add = 1 },
                    new GroundMark { Shape = EffectShape.Glow, Color = Light.Fade(0.6f), Radius = 1.5f * radius, Add = 1 },
                    new BodySparks { Color = Light, Size = new Vector2(radius, _size?.Height ?? 2), Seed = 7 },
                },
            };
            Controller.Object.Children.Add(_light);
        }

        _light.Active = isWrapped;
        Coat(isWrapped ? Light.Fade(0.45f) : Color.Clear);
        if (!isWrapped)
            Show(HitEffects.Flare, Chest);
    }

    private void ShowUnhurt()
    {
        _voice.PlayOnce(Sounds.HitArmor);
        Show(HitEffects.Spark, Chest);
    }

    private void TellNews(CreatureAbilitiesModule abilities)
    {
        if (_isBoss && abilities.Controller == Controller && Controller.GetModule<HPBarModule>() is { } bar)
            BossEntrance.Warn(bar.Title, BossEntrance.IsOnHard ? "learnt_2" : "learnt_1");
    }

    /// <summary>
    /// He does as when he woke: he raises his arms, and brings them down when the fight goes on. He is seen to be another from now on: he glows, and light
    /// crawls over him.
    /// </summary>
    private IEnumerator Rise(int times)
    {
        const float Growth = 0.14f;
        _voice.PlayOnce(Sounds.BossRoar);
        Show(HitEffects.BossWakes, 0.3f);
        Show(HitEffects.BossCracks, Chest);
        Shake(1.4f);
        Crack(times - 1);
        _reaction?.IsAiming = true;
        foreach (var model in _models)
            model.Contour = Inner;
        for (var share = 0f; share < 1; share += Clock.Delta / CreatureAbilitiesModule.RousingTime)
        {
            _graphicsParent.LocalScale = new Vector3(1 + Growth * MathF.Sin(MathF.PI * share));
            foreach (var model in _models)
                model.Flash(Heat.Fade(0.35f * (1 - share) * (0.5f + 0.5f * MathF.Sin(share * 40))));
            yield return null;
        }
        _graphicsParent.LocalScale = Vector3.One;
        _reaction?.IsAiming = false;
        _animator?.Fire("MeleeAttack");
        Show(HitEffects.BossWakes, 0.3f);
        Shake(1.4f);
    }

    /// <summary>A common death. The body darkens at once, so that nobody takes it for a living one.</summary>
    private IEnumerator Fall()
    {
        Show(HitEffects.Kill, Chest, Colour);
        Coat(Ash);
        _shadow.Active = false;
        foreach (var model in _models)
        {
            model.Contour = Color.Clear;
            model.Flash(Color.Clear);
        }
        Run(TipOver(_size?.Height ?? 1));
        for (var share = 0f; share < 1; share += Clock.Delta / SquashTime)
        {
            _graphicsParent.LocalScale = Vector3.Lerp(new Vector3(1.35f, 0.5f, 1.35f), new Vector3(0.9f), Curve.Back.At(share));
            yield return null;
        }

        // by then every death animation has ended below the floor, where drawing it would only cost time
        yield return After.Seconds(SinkingTime - SquashTime);
        _graphicsParent.Active = false;
    }

    /// <summary>A boss's death: he freezes in his last pose, dark and trembling, while light breaks out of him. So does an elite who has led a room.</summary>
    /// <param name="shaking">How hard the picture shakes, as a share of what it does for a boss.</param>
    private IEnumerator Burst(float seconds, int burst, float shaking)
    {
        KeepInPicture(null);
        for (var seed = 1; seed <= 3; seed++)
            Crack(seed);
        _reaction?.Hold(seconds);
        Coat(Ash);
        Show(HitEffects.BossCracks, Chest);
        _voice.PlayOnce(Sounds.BossRoar);
        for (var share = 0f; share < 1; share += Clock.Delta / seconds)
        {
            _graphicsParent.LocalPosition = Dice.Looks.InSphere() * (0.04f + 0.12f * share);
            _graphicsParent.LocalScale = new Vector3(1 + 0.14f * share * share * share);
            foreach (var model in _models)
                model.Flash(Heat.Fade(MathF.Pow(share, 5)));
            Shake(shaking * (0.25f + 0.4f * share));
            yield return null;
        }
        _graphicsParent.Active = false;
        _shadow.Active = false;
        Show(burst, Chest, Colour);
        _voice.PlayOnce(Sounds.Explosion);
        Shake(2 * shaking);
    }

    private void Crack(int seed) => _graphicsParent.Children.Add(new SceneObject
    {
        Components = { new BodySparks { Color = Inner, Size = new Vector2(_size?.Reach ?? 1, 0.9f * (_size?.Height ?? 2)), Seed = 100 * seed } },
    });

    private void Coat(Color colour)
    {
        foreach (var model in _models)
            model.Coat = colour;
    }

    /// <summary>With his head below the wide bar; null for who has been there until now.</summary>
    internal void KeepInPicture(SceneObject? boss)
    {
        if (World.First<LookAtCameraController>() is { } camera)
            (camera.Companion, camera.CompanionsHeight) = (boss, _size?.Height ?? 0);
    }

    private static void Shake(float intensity)
    {
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(intensity);
    }
}
