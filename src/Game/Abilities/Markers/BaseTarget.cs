using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>A mark on the ground for what is going to strike there. It comes hidden; whoever took it hides it and calls <see cref="ReturnToPool"/>.</summary>
internal abstract class BaseTarget : Component
{
    /// <summary>So many seconds before its blow a mark flares up, to this loudness at first.</summary>
    private const float Last = 0.4f, Flare = 0.7f;

    /// <summary>Whatever strikes twice as hard is seen as if it came so many seconds sooner.</summary>
    private const float Doubled = 0.5f;

    /// <summary>The share of the hero's health that a blow takes whose striker is not known, and the least that counts.</summary>
    private const float Usual = 0.12f, Least = 0.001f;

    /// <summary>Blows that come within so many seconds are one.</summary>
    private const float AtOnce = 0.1f;

    /// <summary>So far within a mark its edge ends, in metres, and within one of the same blow: between many circles no scraps of it are left.</summary>
    private const float Edge = 0.2f, Seam = 0.03f;

    /// <summary>How much is left of the edge of one that waits, within others.</summary>
    private const float Inside = 0.3f;

    /// <summary>
    /// How much of its loudness is left to one that waits for another whose turn it is, and to one that the hero does not stand in: whatever is about to strike
    /// is never fainter than it was.
    /// </summary>
    private const float Second = 0.6f, Aside = 0.85f;

    /// <summary>How much thinner each neighbour of the same blow makes what fills a mark, and the least that is left: many would be one red mass.</summary>
    private const float Thinner = 0.3f, Thinnest = 0.14f;

    /// <summary>
    /// How much of the one that strikes the hero next lies over bodies from its beginning, and of any beside him that nothing comes before: they often stand
    /// all over it.
    /// </summary>
    private const float Foreseen = 0.65f;

    /// <summary>How hot the next one that strikes him is from its beginning, as a share of how much of it lies over bodies.</summary>
    private const float Early = 0.6f;

    /// <summary>What takes less than that share of the hero's health is light.</summary>
    private const float Light = 0.13f;

    /// <summary>The force of a light blow, and of a great one.</summary>
    private const float Faint = 0.55f, Bold = 1.5f;

    /// <summary>How fast its loudness changes, a second.</summary>
    private const float Rise = 12;

    /// <summary>Those that touch it, as of the last <see cref="LookAround"/>.</summary>
    private readonly List<BaseTarget> _touching = [];

    /// <summary>Set for marks that only the hero uses: he does not carry each of them.</summary>
    internal bool _isForHero;

    private protected bool _isHeros;

    /// <summary>Nobody has looked around since it was shown: it is there at once, and only later changes are soft.</summary>
    private bool _isNew;

    /// <summary>The <see cref="Striker"/> since it was shown: that is asked for many times a frame, and so is <see cref="IsHeros"/>.</summary>
    private Actor? _caster;

    private Actor? _givenStriker;

    /// <summary>The share of the hero's health that a usual blow of the caster takes.</summary>
    private float _toll = Usual;

    public bool IsShowed { get; private set; }

    /// <summary>By the clock that goes on from scene to scene.</summary>
    public double ShownAt { get; private set; }

    /// <summary>Whether the hero himself is going to strike there.</summary>
    public bool IsHeros => IsShowed ? _isHeros : _isForHero || Object.GetAbove<PlayerCharacter>() is not null;

    /// <summary>Who is going to strike there, to be set by whoever takes a mark that he does not carry.</summary>
    public Actor? Striker
    {
        get => IsShowed ? _caster : _givenStriker ?? Object.GetAbove<Character>();
        set => _givenStriker = _caster = value;
    }

    /// <summary>Whether what is going to strike there is to be feared. To be set anew by whoever takes the mark.</summary>
    public virtual bool IsGreat { get; set; }

    /// <summary>How many times as hard as a usual blow of its striker it is. To be set anew by whoever takes the mark.</summary>
    public float Times { get; set; } = 1;

    /// <summary>Whoever stands there when its time is over is not struck yet: something is only on its way then.</summary>
    public virtual bool OnlyAnnounces => false;

    /// <summary>The share of the warning that is over: at 1 the blow comes.</summary>
    public float Progress { get; set; }

    /// <summary>Seconds until the blow.</summary>
    public float Remaining { get; set; }

    /// <summary>Seconds after its blow until it has swept over the floor to the hero; 0 for what stays where it is.</summary>
    protected float Away { get; set; }

    /// <summary>
    /// Marks take their turns by this: seconds until the blow, fewer for one that takes much of the hero's health. A faint mark under a bright one must not be
    /// the one that kills him.
    /// </summary>
    public float Turn => Remaining + Away - Doubled * MathF.Log2(Math.Max(Toll, Least) / Usual);

    /// <summary>Whether it is the turn of none of those that touch it, as of the last <see cref="LookAround"/>.</summary>
    public bool IsNext { get; private set; } = true;

    /// <summary>
    /// 0 to 1: whether it is its turn. Of all marks only the next one is filled and bright, and the others are outlines until then, or until they are about to
    /// strike. What can meet the hero comes before what cannot, and all that one creature strikes there has one turn.
    /// </summary>
    public float Due { get; private set; } = 1;

    /// <summary>Whether of all marks it is the one that the hero has to mind next, as <see cref="Warnings.PickForemost"/> tells.</summary>
    public bool IsForemost { get; set; }

    /// <summary>Whether the hero stands in it, as of the last <see cref="Warnings.PickForemost"/>.</summary>
    public bool MeansHero { get; set; }

    /// <summary>Whether it can meet the hero where he stands or walks, as of the last <see cref="Warnings.PickForemost"/>.</summary>
    public bool CrossesHero { get; set; }

    /// <summary>0 to 1: how much is seen of it. All of a boss's blows are: he fights alone, and the player looks for the gap between them.</summary>
    public float Presence { get; private set; }

    /// <summary>
    /// 0 to 1: how much the mark stands out. It tells when the blow comes: nothing while there is time, then the mark flares up, wherever the hero stands, and
    /// grows louder until it strikes.
    /// </summary>
    public float Loudness { get; private set; }

    /// <summary>0 to 1: how much of it lies over bodies.</summary>
    public float Prominence { get; private set; }

    /// <summary>0 to 1: how much its colours glow. The one that strikes the hero next does so from the beginning.</summary>
    public float Heat => Math.Max(Loudness, IsUponHero && !OnlyAnnounces ? Early * Prominence : 0);

    /// <summary>0 to 1: how thick the colour is that fills it.</summary>
    public float Density { get; private set; } = 1;

    /// <summary>0 to 1: how much is seen of what fills it.</summary>
    public float Filling => Math.Max(Due, Loudness);

    /// <summary>The share of the hero's health that the blow takes, armour aside.</summary>
    private float Toll => _toll * Times;

    /// <summary>What is left of that by all that spares him: so much he will feel of it, as it was shown. Nothing of his own blows.</summary>
    protected float Weight { get; private set; }

    /// <summary>
    /// How broad its edge is, and up to 1 how thick its colour: most blows are light, and pale, so that one sees at a glance which are not. A boss has no light
    /// ones, and the one that strikes the hero next is none.
    /// </summary>
    public float Force => IsGreat ? Bold : Weight is > 0 and < Light && !IsAlwaysClear && !IsUponHero ? Faint : 1;

    /// <summary>Of all marks it is the one that strikes the hero next where he stands.</summary>
    public bool IsUponHero => IsForemost && MeansHero;

    private bool IsClear => CrossesHero || IsAlwaysClear;

    private bool IsAlwaysClear => _isHeros || _caster is EnemyCharacter { Boss: true };

    private float AimedLoudness => Remaining >= Last
        ? 0
        : float.Lerp(1, Flare, Math.Max(Remaining, 0) / Last) * (IsNext ? 1 : Second) * (MeansHero ? 1 : Aside);

    public Action? ReturnToPool { get; set; }

    public SceneObject CachedTransform => Object;

    /// <summary>Whether it would strike a body of that radius there.</summary>
    public abstract bool Covers(Vector3 place, float body);

    /// <summary>Whether it would do so later, as it sweeps over the floor.</summary>
    public virtual bool ComesTo(Vector3 place) => false;

    /// <summary>All that are seen now.</summary>
    public static List<BaseTarget> Shown { get; } = [];

    /// <summary>How far it reaches round its own place.</summary>
    protected virtual float Reach => 0;

    /// <summary>Whether they begin at one place, and yet share no floor.</summary>
    protected virtual bool IsBeside(BaseTarget other) => false;

    public virtual void Show()
    {
        (IsForemost, MeansHero, CrossesHero, Loudness, Prominence, Due, IsShowed) = (false, false, false, 0, 0, 0, false);
        (_isHeros, _caster) = (IsHeros, Striker);
        IsShowed = _isNew = true;
        ShownAt = Clock.TotalTime;
        _toll = TollOf(_caster);
        Weight = !_isHeros && _caster is EnemyCharacter creature
            ? World.First<PlayerCharacter>()?.Controller.GetModule<GraceModule>()?.Foresee(Toll, creature, IsGreat) ?? 0
            : 0;
        Presence = IsAlwaysClear ? 1 : HerosWay.Aside;
        Prepare();
        Object.Active = true;
    }

    public virtual void Hide()
    {
        Object.Active = IsShowed = false;
        Striker = null;
    }

    /// <summary>Whatever it looks like is painted as it is switched on, and only in the next frame again.</summary>
    protected virtual void Prepare() { }

    /// <summary>It is still seen for a moment, but warns of nothing any more.</summary>
    protected void Expire() => IsShowed = false;

    /// <summary>
    /// How much of its edge is seen at a place: less within others, unless they come later. Those that strike at once have one edge, and so have those of one
    /// creature.
    /// </summary>
    public float EdgeAt(Vector3 place)
    {
        var share = 1f;
        foreach (var other in _touching)
            if ((other.IsNext || !IsNext || IsOneWith(other)) && other.Covers(place, IsOneWith(other) ? -Seam : -Edge))
                share = Math.Min(share, IsNext || IsOneWith(other) ? 0 : Inside);
        return share;
    }

    /// <summary>Whether its turn comes with that of another, or before it.</summary>
    public bool IsDueBy(float turn) => Turn < turn + AtOnce;

    protected void LookAround()
    {
        _touching.Clear();
        if (_isNew)
            CrossesHero = HerosWay.Crosses(this);
        (IsNext, var isItsTurn, var neighbours) = (true, true, 0);
        foreach (var other in Shown)
        {
            if (other == this || !other.IsShowed || other._isHeros)
                continue;
            var isFirst = !IsDueBy(other.Turn);
            isItsTurn &= IsClear == other.IsClear ? !isFirst || IsOneWith(other) : IsClear;
            if (IsBeside(other) || (!Covers(other.Object.Position, other.Reach) && !other.Covers(Object.Position, Reach)))
                continue;
            _touching.Add(other);
            IsNext &= !isFirst;
            neighbours += IsOneWith(other) ? 1 : 0;
        }

        Presence = _isNew && CrossesHero ? 1 : HerosWay.Fade(Presence, IsClear);
        Due = Approach(Due, isItsTurn ? 1 : 0);
        Density = Math.Min(Force, 1) * Math.Max(Thinnest, 1 - Thinner * neighbours);
        Loudness = Approach(Loudness, AimedLoudness);
        Prominence = Math.Max(Loudness, Approach(Prominence, IsUponHero || (CrossesHero && IsNext && !OnlyAnnounces) ? Foreseen : 0));
        _isNew = false;

        float Approach(float value, float aim) => _isNew ? aim : Math.Clamp(aim, value - Rise * Clock.Delta, value + Rise * Clock.Delta);
    }

    private static float TollOf(Actor? caster) =>
        caster is EnemyCharacter creature && creature.Controller.GetModule<RangedWeaponCombatModule>() is { } weapon
        && World.First<PlayerCharacter>()?.Controller.GetModule<AttributesModule>() is { Hits.MaxValue: > 0 and var health }
            ? weapon.UsualStrength / health
            : Usual;

    private bool IsOneWith(BaseTarget other) => _caster is not null && _caster == other._caster;

    protected override void WhenActive() => Shown.Add(this);

    protected override void WhenInactive() => Shown.Remove(this);
}
