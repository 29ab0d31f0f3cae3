using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// A fighter made of modules. It starts them once the scene is complete, tells them when a round begins and ends, and hands on whatever is done to it
/// to the module that knows the rule.
/// </summary>
internal abstract partial class Character : Actor
{
    private const int Blinks = 5;
    private const float BlinkTime = 0.15f;

    private static readonly Color BlinkLight = "#fff2c8";
    private static readonly Listeners<Action<Character>> DeathListeners = new(), DestroyedListeners = new();

    internal SoundController? _soundController;

    protected BonusesModule? _bonusesModule;

    private HitableModule? _hitableModule;
    private AttributesModule? _attributesModule;
    private KnockbackModule? _knockbackModule;
    private PullModule? _pullModule;
    private MovementModule? _movementModule;
    private DodgingModule? _dodgingModule;
    private ReflectDamageModule? _reflectDamageModule;
    private InjuryReductionModule? _injuryReductionModule;
    private SlowdownModule? _slowdownModule;
    private BaseEnemyModule? _enemyModule;
    private ReviveModule? _reviveModule;
    private PlayerGraphicsModule? _playerGraphicsModule;
    private HPBarModule? _hpBarModule;
    private Workflow? _workflow;
    private bool _isReviving;
    private float _bornGameTime, _deathGameTime;

    static Character() => Statics.OnReset(() =>
    {
        OnCharacterStruck = null;
        DeathListeners.Clear();
        DestroyedListeners.Clear();
    });

    /// <summary>Raised by every blow, also by one that is dodged.</summary>
    public static event Action? OnCharacterStruck;

    /// <summary>Raised before the dead character's own modules react.</summary>
    public static event Action<Character>? OnCharacterDeath
    {
        add => DeathListeners.Add(value);
        remove => DeathListeners.Remove(value);
    }

    /// <summary>The character leaves the game; it still exists until the frame ends.</summary>
    public static event Action<Character>? OnCharacterDestroyed
    {
        add => DestroyedListeners.Add(value);
        remove => DestroyedListeners.Remove(value);
    }

    /// <summary>Whether being hit makes the character see much farther.</summary>
    public bool Aggressive { get; set; }

    public bool IsAlive => _attributesModule is { IsAlive: true };

    public MovementModule? Feet => _movementModule;

    /// <summary>Seconds from the start of its last round to its death.</summary>
    public float TimeOfLife => _deathGameTime - _bornGameTime;

    /// <summary>Call once, when all modules have their values.</summary>
    public virtual void Initialize()
    {
        _workflow = Workflow.Instance;
        FindModules();

        // before the modules subscribe: everyone else hears of a death first
        _attributesModule?.OnDeath += HandleDeath;
        _reviveModule?.OnRevived += HandleRevived;

        Controller.Initialize(new DIContainer(_workflow.DIContainer));
        if (_workflow.State == WorkflowState.Done)
            Controller.Play();
        else
            _workflow.OnLoaded += Controller.Play;

        MapEventsModule.OnRoomPrepared += StartRound;
        EndPortal.OnEndPortalReached += HandleExitReached;
        if (MapEventsModule.IsRoomPrepared)
            StartRound();
    }

    /// <summary>Deinitialises the character; also called when the object is destroyed.</summary>
    public virtual void Deinitilize()
    {
        if (_workflow is null)
            return;
        Controller.Deinitialize();
        _attributesModule?.OnDeath -= HandleDeath;
        _reviveModule?.OnRevived -= HandleRevived;
        _workflow.OnLoaded -= Controller.Play;
        _workflow = null;
        MapEventsModule.OnRoomPrepared -= StartRound;
        EndPortal.OnEndPortalReached -= HandleExitReached;
    }

    public void Destroy()
    {
        foreach (var listener in DestroyedListeners.Now)
            listener(this);
        Object.Destroy();
    }

    protected override void WhenActive() => Everybody.HaveChanged();

    protected override void WhenInactive() => Everybody.HaveChanged();

    protected override void WhenDestroyed()
    {
        Everybody.Forget();
        Deinitilize();
    }

    protected virtual void LeaveRoom(EndPortal exit) => Controller.RoundEnded();

    private void FindModules()
    {
        Controller.FindModules();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        _hitableModule = Controller.GetModule<HitableModule>();
        _knockbackModule = Controller.GetModule<KnockbackModule>();
        _pullModule = Controller.GetModule<PullModule>();
        _movementModule = Controller.GetModule<MovementModule>();
        _dodgingModule = Controller.GetModule<DodgingModule>();
        _reflectDamageModule = Controller.GetModule<ReflectDamageModule>();
        _injuryReductionModule = Controller.GetModule<InjuryReductionModule>();
        _slowdownModule = Controller.GetModule<SlowdownModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        _playerGraphicsModule = Controller.GetModule<PlayerGraphicsModule>();
        _hpBarModule = Controller.GetModule<HPBarModule>();
    }

    private void StartRound()
    {
        Controller.RoundStarted();
        _bornGameTime = Clock.Time;
    }

    /// <summary>Reaching the exit ends the round only when no creatures are left.</summary>
    private void HandleExitReached(EndPortal exit)
    {
        if (_workflow?.DIContainer.Get<MapEnemiesModule>() is not { RemainingEnemyCount: > 0 })
            LeaveRoom(exit);
    }

    private void HandleDeath()
    {
        _deathGameTime = Clock.Time;
        foreach (var listener in DeathListeners.Now)
            listener(this);
    }

    private void HandleRevived() => Run(IE_Revive());

    /// <summary>
    /// For a second and a half the character is invulnerable and blinks, with all that he holds. He blinks with light, so that he is never out of sight.
    /// </summary>
    private IEnumerator IE_Revive()
    {
        List<(Model Model, Color Coat)> looks = [.. _playerGraphicsModule?.GraphicsParent.GetBelow<Model>().Select(model => (model, model.Coat)) ?? []];
        _isReviving = true;
        for (var i = 0; i < Blinks * 2; i++)
        {
            foreach (var (model, coat) in looks)
                model.Coat = i % 2 == 0 ? BlinkLight : coat;
            yield return After.Seconds(BlinkTime);
        }

        _isReviving = false;
    }
}
