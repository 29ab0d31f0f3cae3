using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// No blow carries a boss past the beginning of a part of his fight: it ends at the mark and lights all of the hero's sparks. Light is around him from then
/// on, and nothing hurts him, until he has shown with what that part begins, or sees stars (<see cref="CreatureAbilitiesModule.Mark"/>). Nobody has to wait
/// for that: a charged shot breaks the light, and so does the blade after a few blows, or there is another way (<see cref="FloorLight"/>). The rest of a
/// charged shot that has ended at the mark strikes him then. If nobody breaks the light, what is left of it closes a part of his wounds, and that rest strikes
/// him as he next sees stars. Some have a deed in place of a light, which the hero turns against them.
/// </summary>
internal sealed class TurningPointModule : BaseModule
{
    /// <summary>Seconds from one answer to the blows of a wrapped boss to the next: under steady fire each would cover the last one.</summary>
    private const float Rest = 1.2f;

    /// <summary>What strikes him so many seconds after a charged shot that has ended at the mark belongs to that shot, and leaves the light whole.</summary>
    private const float Fresh = 0.5f;

    /// <summary>Blows of the blade that the light bears.</summary>
    private const int Bears = 2;

    /// <summary>The share of his health that an unbroken light gives back: most of one of the ten parts of his bar. On Easy a quarter of that.</summary>
    public const float Mends = 0.08f, MendsOnEasy = 0.02f;

    /// <summary>The share of his health that the rest of a charged shot takes at most: one of the ten parts of his bar.</summary>
    private const float MostOfRest = 0.1f;

    /// <summary>What is said if the hero has broken his light, and if nobody has.</summary>
    public const string Found = "combat/light_broken";
    private const string Over = "combat/light_over";

    private AttributesModule? _life;
    private FloorLightModule? _floorLight;
    private CreatureAbilitiesModule? _abilities;
    private float _answersFrom, _isFreshUntil, _rest;
    private int _cracks;
    private bool _wasWrapped, _restWaits;

    /// <summary>A blow has struck him, and nothing hurts him now.</summary>
    public event Action? OnUnhurt;

    /// <summary>What the hero is told about how it has ended: the key of a word.</summary>
    public event Action<string>? OnAnswered;

    /// <summary>The hero has broken the light.</summary>
    public event Action? OnBroken;

    /// <summary>The light is gone, whoever has ended it: what was said about it is no longer true.</summary>
    public event Action? OnFaded;

    /// <summary>Nobody has broken it, and he has got so much health back.</summary>
    public event Action<float>? OnMended;

    /// <summary>0 to 1: how much of the light's time is left.</summary>
    public float Left => _abilities?.LightLeft ?? 0;

    public bool IsWrapped => _abilities is { IsTurning: true };

    /// <summary>The hero can do something about him now, whether or not anything else hurts him.</summary>
    public bool HasWay => IsWrapped || _abilities is { GivesAnotherChance: true };

    /// <summary>The key of a few words about what ends it.</summary>
    public string Way => _floorLight?.Light?.Way ?? "combat/way_charge";

    /// <summary>The key of what was last said about how it has ended.</summary>
    public string? Answered { get; private set; }

    /// <summary>There is nothing that the hero would have to run to.</summary>
    public bool IsBrokenByShots => _abilities is { TurnsByDeed: false } && _floorLight is not { Light: not null };

    public TurningPointModule() => Hear(Answer, (HitableModule it, Action<Hit> h) => it.OnHeld += h, (it, h) => it.OnHeld -= h);

    public override void Initialize()
    {
        base.Initialize();
        (_life, _abilities) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<CreatureAbilitiesModule>());
        _floorLight = Controller.GetModule<FloorLightModule>();
    }

    /// <summary>Nothing hurts him now: whoever strikes by himself saves his breath.</summary>
    public static bool Wastes(IHitable? target) =>
        (target as Character)?.Controller.GetModule<TurningPointModule>() is { IsWrapped: true };

    protected override void EachFrame()
    {
        FollowLight();
        if (_rest <= 0 || IsWrapped || _life is not { IsAlive: true } || _life.Exposed < MostOfRest * _life.Hits.MaxValue
            || Controller.GetModule<BossStarsModule>() is not { } stars || _restWaits && !stars.SeesStars)
            return;
        stars.LoseRest(_rest);
        _rest = 0;
    }

    private void FollowLight()
    {
        if (IsWrapped == _wasWrapped)
            return;
        (_wasWrapped, _cracks) = (IsWrapped, 0);
        if (_wasWrapped)
            return;
        OnFaded?.Invoke();
        if (_life is not { IsAlive: true })
            return;
        var isBroken = Controller.GetModule<BossStarsModule>() is { SeesStars: true };
        Answered = isBroken ? _floorLight?.Light?.Found ?? Found : _floorLight?.Light?.Over ?? Over;
        OnAnswered?.Invoke(Answered);
        if (isBroken)
            return;
        _restWaits = true;
        Mend();
    }

    /// <param name="isByDeed">What he has done himself has broken it, since the hero has led him there, or found him in spite of it.</param>
    public void Break(bool isByDeed = false)
    {
        _abilities!.LoseLight(isByDeed);
        OnBroken?.Invoke();
    }

    private void Mend()
    {
        if (_floorLight is { Light.Heals: false })
            return;
        var health = _life!.Hits;
        var gain = (_abilities!.Difficulty == GameDifficulty.Easy ? MendsOnEasy : Mends) * (_floorLight?.Left ?? 1) * health.MaxValue;
        health.Value += gain;
        OnMended?.Invoke(gain);
    }

    private void Answer(Hit blow)
    {
        if (_life!.Exposed > 0)
        {
            if (blow.hitter is PlayerChargeRangedWeaponCombatModule)
                (_isFreshUntil, _rest, _restWaits) = (Clock.Time + Fresh, Math.Min(blow.Held / _life.Hits.MaxValue, MostOfRest), false);
            if ((blow.hitter as IOwnable)?.Owner is PlayerCharacter hero)
                hero.Controller.GetModule<SparksModule>()?.LightAll();
            return;
        }

        if (Clock.Time >= _isFreshUntil && IsWrapped && Breaks(blow))
        {
            Break(isByDeed: _abilities!.TurnsByDeed);
            return;
        }

        if (_abilities!.TurnsOpenly || Clock.Time < _answersFrom || IsSeen)
            return;
        _answersFrom = Clock.Time + Rest;
        OnUnhurt?.Invoke();
    }

    /// <summary>Who has put out all light but one is seen from there: a charged shot finds him.</summary>
    public bool IsSeen => IsWrapped && World.First<PlayerCharacter>() is { Object.Position: var hero } && IsSeenFrom(hero);

    private bool IsSeenFrom(Vector3 hero) =>
        _abilities!.Slots.Exists(slot => slot is { InCastingState: true, Ability: RefugeAbility { Tables: > 0 } light } && light.Spares(hero));

    private bool Breaks(Hit blow) => _abilities!.TurnsByDeed || _floorLight is { Places.Count: > 0 }
        ? blow.hitter is PlayerChargeRangedWeaponCombatModule && IsSeen
        : blow.hitter switch
        {
            PlayerChargeRangedWeaponCombatModule => true,
            PlayerMeleeWeaponCombatModule { IsAsked: true } or PlayerMeleeWeaponCombatModule { IsWhirling: true } => _cracks++ >= Bears,
            _ => false,
        };
}
