using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// A creature's abilities. Bosses keep one or two back: they part his health into equal shares, and after each share the next comes first, and at once.
/// </summary>
internal sealed class CreatureAbilitiesModule : BaseAbilitiesModule
{
    /// <summary>Seconds for which he stands and lets everybody see that he is another from now on.</summary>
    public const float RousingTime = 1.5f;

    /// <summary>So much longer he stands in a light that a charged shot breaks: one has to read that first.</summary>
    private const float TimeToCharge = 1;

    /// <summary>Seconds after which he has had his chance to show what is new, with his cry: the hero may keep out of its reach.</summary>
    private const float LongestOpening = 3;

    /// <summary>
    /// Whoever has begun to charge a shot while the light is around him breaks it, also if that takes so many seconds longer, with those in which the shot
    /// flies.
    /// </summary>
    private const float LongestCharge = 1.4f, Flight = 0.5f;

    /// <summary>
    /// Seconds on his feet that a later part of his fight lasts for whoever hits well, except on Easy, and the share of its health that he keeps for them.
    /// </summary>
    private const float LeastSeconds = 16, Keeps = 0.45f;

    /// <summary>
    /// One of the ten parts of his bar he keeps until he has begun twice what is new, but not for longer than so many seconds. Of what is hardly seen any more
    /// he keeps nothing: nobody has to strike at that again and again.
    /// </summary>
    private const float KeepsLast = 0.1f, MostSeconds = 26, HardlySeen = 0.03f;

    /// <summary>
    /// The last part takes at least so much of the time of the first: with his stars and with the turn between them it is as long. Who is thrown down twice in
    /// a row as he becomes another would show hardly anything of it.
    /// </summary>
    private const float AsLong = 0.75f;

    /// <summary>
    /// Seconds on his feet after which a boss grows tired on Easy, and in which blows come to count twice: whoever has not yet seen how he is tricked wins all
    /// the same, and before it is dull.
    /// </summary>
    private const float Fresh = 30, Tires = 20;

    /// <summary>
    /// The share of the hero's health that each blow of a long night's master takes who brings a host: elsewhere he is the first whom anybody meets, and takes
    /// less than the others.
    /// </summary>
    private const float AtNight = 0.15f;

    /// <summary>How much faster such a master is, and whoever is spurred on.</summary>
    private const float Faster = 1.3f;

    /// <summary>What rounding makes of a health that a blow has left at his mark.</summary>
    private const float Margin = 0.0001f;

    /// <summary>
    /// Seconds after the deed with which he becomes another. Until then he waits while the hero is spared whom it has struck: what is new comes next.
    /// </summary>
    private const float AfterTurn = 2;

    /// <summary>How many other deeds come before he does that again, if it does (<see cref="FloorLight.ComesAgain"/>).</summary>
    private const int UntilNextChance = 3;

    private readonly Queue<AbilitySlot> _keptBack = [];
    private AbilitySlot? _news, _opening, _latest, _turn, _touch;
    private int _timesShown, _timesHurried;
    private bool _hasHost, _hasJoined;
    private float _openingEnds, _openingTime, _shotIsDueUntil, _stoodFor, _firstLasted;
    private AttributesModule? _attributesModule;
    private DazeModule? _daze;
    private BossStarsModule? _stars;
    private GroundAgent? _feet;
    private OpenTurn? _openTurn;

    static CreatureAbilitiesModule() => Statics.OnReset(() => (OnRoused, OnNews) = (null, null));

    /// <summary>Raised when somebody begins to do the next of what he had kept back.</summary>
    public static event Action<CreatureAbilitiesModule>? OnRoused;

    /// <summary>Raised when somebody shows for the first time what he has learnt since he was met on the difficulty below.</summary>
    public static event Action<CreatureAbilitiesModule>? OnNews;

    /// <summary>How often he has been roused.</summary>
    public int TimesRoused { get; private set; }

    /// <summary>Only the last of all bosses is roused twice: then he takes the light of his hall.</summary>
    public bool HasTakenLight => TimesRoused > 1;

    /// <summary>Until then he leaves the floor to what his room does for him.</summary>
    public float WaitsUntil { get; private set; } = float.NegativeInfinity;

    /// <summary>How many times as fast the blows of what he does follow each other. Each is announced for as long as ever.</summary>
    public float Tempo => (_hasHost ? Faster : 1) * (IsSpurred ? Faster : 1);

    /// <summary>Somebody drums for him.</summary>
    public bool IsSpurred { get; set; }

    /// <summary>What of his room has the next turn; null if nothing waits for one.</summary>
    public BaseModule? ComesNext { get; set; }

    /// <summary>He has something to show later. Nobody else ever becomes another, so their modules need not listen for that.</summary>
    public bool KeepsBack => _keptBack.Count > 0 || _news is not null;

    /// <summary>The parts of his fight, which are alike in health.</summary>
    public int Parts => TimesRoused + _keptBack.Count + 1;

    /// <summary>It casts something, or has announced an attack.</summary>
    public bool IsBusy => IsCasting || _daze is { Raised: not null };

    /// <summary>His first part is over.</summary>
    public bool IsWounded => TimesRoused > 0 || IsDue;

    /// <summary>He has reached the next part of his fight, and what is new in it has not yet begun to strike.</summary>
    public bool IsTurning => IsDue && !TurnsOpenly || IsOpening;

    /// <summary>No light will guard him as he becomes another the next time.</summary>
    public bool TurnsOpenly => _openTurn is not null && TimesRoused == 0;

    /// <summary>Servants bear his light: that is enough to watch beside him, and his room rests.</summary>
    public bool HasParted => TimesRoused == 1 && _openTurn is PartedLight { AreLeft: true };

    /// <summary>He does not wait in a light to become another, but has a deed for that.</summary>
    public bool TurnsByDeed => _turn is not null;

    /// <summary>He does that once more, since the hero has not turned it against him. He can be hurt meanwhile.</summary>
    public bool GivesAnotherChance => _opening is null && _turn is { InCastingState: true };

    /// <summary>0 to 1: how much is left of the time for which nothing hurts him, or for what the hero can do about his deed.</summary>
    public float LightLeft => IsDue ? 1
        : _turn is { InCastingState: true, Ability: StrikingAbility deed } ? deed.Left
        : !IsOpening ? 0
        : _opening == _turn ? 1
        : Math.Clamp((_openingEnds - Clock.Time) / _openingTime, 0, 1);

    /// <summary>No blow takes his health below this share of it: there the next part begins, or the present one has only just begun.</summary>
    public float Mark => (float)(_keptBack.Count + (IsOpening ? 1 : 0)) / Parts;

    /// <summary>The share of his health that he loses more slowly than the rest: none in the first part.</summary>
    public float Reserve => TimesRoused == 0 ? 0 : Math.Max(_stars?.Keeps ?? 0, Kept);

    /// <summary>Less of it the longer he has stood.</summary>
    private float Kept => Difficulty == GameDifficulty.Easy ? 0
        : Mark + Math.Max(Keeps / Parts * (1 - _stoodFor / Lasts), KeepsUntilShown ? KeepsLast : 0);

    private bool KeepsUntilShown => Difficulty > GameDifficulty.Easy && _timesShown < 2 && _stoodFor < MostSeconds
        && _attributesModule?.Hits.Progress > Mark + HardlySeen;

    /// <summary>Blows take hardly anything of him now, until he has shown what is new.</summary>
    public bool HoldsOn => TimesRoused > 0 && KeepsUntilShown && _attributesModule!.Hits.Progress <= Mark + KeepsLast;

    /// <summary>Seconds on his feet in which he gives up what he keeps of the present part.</summary>
    private float Lasts => _keptBack.Count > 0 ? LeastSeconds : Math.Max(LeastSeconds, AsLong * _firstLasted);

    /// <summary>How many times as much blows count since he is tired.</summary>
    public float Weariness => Difficulty == GameDifficulty.Easy ? 1 + Math.Clamp((_stoodFor - Fresh) / Tires, 0, 1) : 1;

    public GameDifficulty Difficulty => Controller.GetModule<EliteModule>()?.Difficulty ?? GameDifficulty.Easy;

    /// <summary>A boss has more to show than there is time for: nobody shall see only the half of it.</summary>
    protected override bool TakesTurns => Caster is EnemyCharacter { Boss: true };

    /// <summary>What the hero's feet break his light by, if there is such a thing: that takes its time, whatever he does meanwhile.</summary>
    private FloorLight? Task => Controller.GetModule<FloorLightModule>()?.Light is { IsForDeed: false } light ? light : null;

    /// <summary>Whoever has made him see stars need not wait.</summary>
    private bool IsOpening => _opening is not null && _stars is not { SeesStars: true };

    /// <summary>The next part of his health is lost, and what he keeps back for then is still to come.</summary>
    private bool IsDue =>
        _keptBack.Count > 0 && _attributesModule is { IsAlive: true, Hits.Progress: var health } && health <= (float)_keptBack.Count / Parts + Margin;

    /// <summary>
    /// From Medium on what he keeps back joins in the middle of his first part, which would be long without it; not where that needs what he has yet to throw
    /// off.
    /// </summary>
    private bool IsHalfWay => _openTurn is null && TimesRoused == 0 && _keptBack.Count > 0 && Difficulty > GameDifficulty.Easy
        && _attributesModule is { IsAlive: true, Hits.Progress: var health } && health <= (1 + (float)_keptBack.Count / Parts) / 2;

    /// <param name="news">With this he begins.</param>
    /// <param name="turn">And with this he becomes another.</param>
    /// <param name="touch">This comes before all else once somebody stands against him.</param>
    public void SetAbilities(
        List<AbilityData?> abilities, List<AbilityData> keptBack, int level, AbilityData? news = null, AbilityData? turn = null, AbilityData? touch = null)
    {
        SetAbilities(abilities, level);
        if ((_touch = AddSlot(touch, level)) is not null)
            PutFirst(_touch);
        if ((_news = AddSlot(news, level)) is not null)
            PutFirst(_news);
        _turn = AddSlot(turn, level);
        foreach (var ability in keptBack)
            if (AddSlot(ability, level) is { } slot)
                _keptBack.Enqueue(slot);
    }

    /// <summary>Casts that ability next, also at somebody who stands close, and from then on needs only that share of its cooldown.</summary>
    public void Press(int abilityID, float rest)
    {
        if (Slots.Find(slot => slot.Ability.ID == abilityID) is not { } slot)
            return;
        (slot.Ability.Cooldown, slot.Ability.MinDistanceForCast) = (rest * slot.Ability.Cooldown, 0);
        (slot.Ability as LeapAbility)?.IfStands = 0;
        PutFirst(slot);
    }

    /// <summary>The hero has broken the light around him: he sees stars, and shows after them what is new.</summary>
    public void LoseLight(bool isByDeed)
    {
        var wasOpening = _opening is not null;
        _timesShown = 0;
        if (_turn is not null)
            Withdraw(_turn);
        if (isByDeed)
            _stars?.RunInto();
        else
            _stars?.LoseLight();
        if (wasOpening)
            PutFirst(_latest!);
    }

    /// <summary>The hero is about to break the light in another way than by a charge, and it lasts as long for that.</summary>
    public void HoldLight() => _shotIsDueUntil = Clock.Time + Flight;

    /// <summary>For so many seconds the creature begins no ability, and strikes no blow with its weapons.</summary>
    public void Wait(float seconds)
    {
        WaitsUntil = Clock.Time + seconds;
        foreach (var module in Controller.Modules)
            (module as WeaponCombatModule)?.Wait(seconds);
    }

    /// <summary>The player comes back into the fight from a choice: for so many seconds he may look round, and nobody strikes.</summary>
    public static void LetLookRound(ModulesController hero, float seconds)
    {
        hero.GetModule<AttributesModule>()?.Spare(seconds); // from blows that had begun before
        foreach (var one in World.All<EnemyCharacter>())
            if (one.Controller.GetModule<CreatureAbilitiesModule>() is { } abilities && abilities.WaitsUntil < Clock.Time + seconds)
                abilities.Wait(seconds);
    }

    public override void Cast()
    {
        if (_news is not null && IsNext(_news))
        {
            _news = null;
            OnNews?.Invoke(this);
        }

        if (_latest is not null && IsNext(_latest))
            _timesShown++;
        base.Cast();
    }

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        (_daze, _stars) = (Controller.GetModule<DazeModule>(), Controller.GetModule<BossStarsModule>());
        _feet = Controller.Object.Get<GroundAgent>();
        _openTurn = Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<OpenTurn>();
        _hasHost = TakesTurns && World.First<WaveEnemySpawner>() is { Night.HasHost: true };
        if (_hasHost)
            foreach (var slot in Slots)
                (slot.Ability as StrikingAbility)?.Share = AtNight;
    }

    /// <summary>What the present part of his fight is about is seen soon again, and again and again, also once he has learnt much else.</summary>
    protected override int OthersBefore(AbilitySlot slot) =>
        slot == _touch ? 0
        : slot == _turn ? UntilNextChance
        : slot == _latest && Difficulty > GameDifficulty.Easy ? Math.Min(_timesShown, 2)
        : base.OthersBefore(slot);

    /// <summary>At the next part of his fight he breaks off what he is doing, unless he is in the air. It wakes him from his stars.</summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        _feet?.IsBusy = Threatens;
        if (Clock.Time < WaitsUntil)
            PutOff();
        if (!IsTurning && _stars is not { SeesStars: true })
            _stoodFor += Clock.Delta;
        if (_opening is { InCastingState: true, Ability: StrikingAbility { TargetDuration: var warning } } && Task is null)
            _openingEnds = _opening == _turn ? Clock.Time : Math.Min(_openingEnds, Clock.Time + warning);
        if (_opening is not null && World.First<PlayerCharacter>()?.Controller.GetModule<ChargeAttackModule>() is { IsAiming: true })
            HoldLight();
        if (!IsOpening || Clock.Time > _openingEnds + (Clock.Time < _shotIsDueUntil && !TurnsByDeed ? LongestCharge : 0))
            EndOpening();
        if (TurnsByDeed && _opening is null && Clock.Time < _openingEnds + AfterTurn
            && World.First<PlayerCharacter>()?.Controller.GetModule<AttributesModule>() is { IsSpared: true })
            PutOff();

        // it also waits for a hero who is spared: another deed in its place would use up the time for it
        if (_opening is not null && _opening == _turn && !IsNext(_turn))
            PutOff();
        if (IsHalfWay && !_hasJoined)
        {
            _hasJoined = true;
            PutFirst(_keptBack.Peek());
        }

        // what he keeps the last of his health for comes soon
        if (_timesShown >= _timesHurried && HoldsOn && _latest is { InCastingState: false })
        {
            _timesHurried = _timesShown + 1;
            PutFirst(_latest);
        }

        if (!IsDue)
            return;
        PutOff();
        if (IsCasting)
        {
            if (Controller.Object.Get<GroundAgent>() is { Enabled: true })
                StopCasting();
            return;
        }

        PutFirst(_latest = _keptBack.Dequeue());
        _latest.Ability.MinDistanceForCast = 0;
        if (_turn is not null)
            PutFirst(_turn);
        if (_latest.Ability is SidingsAbility)
            SidingsAbility.TakeRails(RousingTime + LongestOpening);
        if (TurnsOpenly)
        {
            BeAnother(RousingTime);
            _openTurn!.Begin((EnemyCharacter)Caster);
            return;
        }

        _openTurn?.End();
        var charging = Controller.GetModule<TurningPointModule>() is { IsBrokenByShots: true } ? TimeToCharge : 0;
        (_opening, _openingTime) = (_turn ?? _latest, Task?.Seconds ?? LongestOpening + charging);
        _openingEnds = Clock.Time + _openingTime;
        BeAnother(RousingTime + charging);
    }

    private void BeAnother(float stands)
    {
        if (TimesRoused == 0)
            _firstLasted = _stoodFor;
        (TimesRoused, _stoodFor, _timesShown, _timesHurried) = (TimesRoused + 1, 0, 0, 0);
        _stars?.Wake();
        _daze?.Stand(stands);
        OnRoused?.Invoke(this);
    }

    private void EndOpening()
    {
        _opening = null;
        if (_turn is not null && Controller.GetModule<FloorLightModule>()?.Light is not { ComesAgain: true })
            Withdraw(_turn);
    }
}
