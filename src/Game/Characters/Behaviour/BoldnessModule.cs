using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// Whoever is never hurt is pressed harder. From Medium on the creatures of a room grow bold while no blow meets the hero: more of them mean where he will be
/// and cut off his way, they strike again sooner, one more may strike at a time, and the next come while several still stand. The first blow that meets him
/// ends it, and leaves him time to get away. None strikes harder for it, and bosses are as they are. A hero who is worn out is left alone with it, and so is
/// one of whom nobody has seen yet how he fights. He is paid for it in skulls: every second one who falls leaves another.
/// </summary>
internal sealed class BoldnessModule : BaseModule
{
    /// <summary>Seconds of a fight until then. Each creature that falls counts for so many, or a quick hero would be through before.</summary>
    private const float OnMedium = 12, OnHard = 5, Fall = 0.7f;

    /// <summary>Seconds for which they begin nothing after that blow.</summary>
    private const float Breath = 1;

    /// <summary>The share of his health below which the hero is worn out.</summary>
    private const float Well = 0.6f;

    /// <summary>One of so many who fall leaves another skull: a run without a scratch is worth little more than others.</summary>
    private const int Paying = 2;

    [Inject] internal MapDataModule? _map;
    [Inject] internal MapEnemiesModule? _room;

    private readonly List<EnemyCharacter> _creatures = [];
    private static BoldnessModule? _ofHero;

    private AttributesModule? _life;
    private EnemyCharacter? _fighter;
    private float _unhurtFor, _calmUntil;
    private int _fallen;

    /// <summary>The creatures around the hero are bold now.</summary>
    public static bool Reigns => OfHero is { AreBold: true };

    /// <summary>They were so until a moment ago.</summary>
    public static bool HasJustEnded => OfHero is { } hero && Clock.Time < hero._calmUntil;

    /// <summary>All creatures ask in each frame, so nobody looks for him then.</summary>
    private static BoldnessModule? OfHero => _ofHero is { Object.ActiveInScene: true } ? _ofHero : null;

    private float Patience => (GameDifficulty)(_map?.CurrentDifficulty ?? 0) switch
    {
        GameDifficulty.Easy => float.PositiveInfinity,
        GameDifficulty.Medium => OnMedium,
        _ => OnHard,
    };

    private bool AreBold => _unhurtFor >= Patience;

    /// <summary>In the first fight of a run he has to fell somebody first.</summary>
    private bool IsKnown => _unhurtFor > 0 || _map is { FightsBefore: > 0 };

    /// <summary>Nights grow harder by themselves.</summary>
    private bool IsFight => _map is { CurrentRoom.Boss: false } && _room is { WaveEnemySpawner: { Night: null, Standing: > 0 } };

    public BoldnessModule() => Hear((Hit _) => End(), (HitableModule it, Action<Hit> h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);

    public override void Initialize()
    {
        base.Initialize();
        _life = Controller.GetModule<AttributesModule>();
        Listen(HandleDeath, h => Character.OnCharacterDeath += h, h => Character.OnCharacterDeath -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        (_unhurtFor, _calmUntil) = (0, 0);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _ofHero = this;
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        if (_ofHero == this)
            _ofHero = null;
    }

    /// <summary>Whoever sneaks round sleepers is not fighting yet.</summary>
    protected override void EachFrame()
    {
        if (!IsFight)
        {
            _fighter = null;
            return;
        }

        if (_life is { Hits.Progress: < Well })
            End();
        else if (IsKnown && IsAnybodyFighting())
            _unhurtFor += Clock.Delta;
    }

    /// <summary>It is one of those who grow bold.</summary>
    public static bool IsFighting(EnemyCharacter one) =>
        one is { Boss: false, IgnoreSpawnCount: false } && one.Controller.GetModule<BaseEnemyModule>() is { Enemy: not null };

    /// <summary>As long as the one found last fights on, no other is looked for.</summary>
    private bool IsAnybodyFighting()
    {
        if (_fighter is { IsAlive: true, Object.ActiveInScene: true } && IsFighting(_fighter))
            return true;
        World.FindAll(_creatures);
        _fighter = _creatures.Find(static one => one.IsAlive && IsFighting(one));
        _creatures.Clear();
        return _fighter is not null;
    }

    private void End()
    {
        if (AreBold)
            _calmUntil = Clock.Time + Breath;
        _unhurtFor = 0;
    }

    private void HandleDeath(Character character)
    {
        if (character is not EnemyCharacter creature || !IsFight)
            return;
        if (AreBold && !creature.Boss && creature.Controller.GetModule<LootModule>() is { Skulls: > 0 } loot && ++_fallen % Paying == 0)
            loot.DropSkulls(1, new LootList());
        _unhurtFor += Fall;
    }
}
