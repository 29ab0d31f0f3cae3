using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// What one elite does and others of its kind do not. Each is seen, asks for another way to move, and stands in plain words under the elite's bar.
/// </summary>
internal abstract class EliteDeed : BaseModule
{
    /// <summary>The key of the words under its bar.</summary>
    public required string Words { get; init; }

    /// <summary>What it asks of the hero is told each time at that moment, and nowhere else.</summary>
    public bool IsToldInTime { get; init; }

    /// <summary>The key of what it is called for that, to tell it from others of its kind.</summary>
    public string Name => field ??= $"{Words}_name";

    /// <summary>Null once its bearer has left the scene before anybody looked.</summary>
    public Sprite? Picture => field ??= _sign.GetBelow<WorldSprite>().FirstOrDefault()?.Sprite;

    /// <summary>The other creatures cannot do it, or it would mean nothing.</summary>
    public Predicate<CreatureData> Suits { get; init; } = _ => true;

    /// <summary>The ability that it needs; 0 for none.</summary>
    public int AbilityID { get; init; }

    /// <summary>Shown over its bar: whoever fights has no time to read.</summary>
    internal required SceneObject _sign;

    [Inject] internal PlayerCharacter? _hero;

    private BaseAOE? _last, _round;
    private int _timesBefore;

    /// <summary>Whoever leads a room does it for the first time, or first in earnest: that has to be answered, and no shot breaks it off.</summary>
    public virtual bool IsFirm => false;

    /// <summary>A blow all round itself is still to come: that can be broken off.</summary>
    public bool Threatens => _round is { IsComing: true };

    /// <summary>How often he has done it for all to see.</summary>
    public int Times { get; protected set; }

    /// <summary>He has done it since he came, or since he has broken free.</summary>
    public bool IsShown => Times > _timesBefore;

    protected AttributesModule? Life { get; private set; }

    protected CrownModule? Crown { get; private set; }

    /// <summary>Its blows are as hard as its own, times what each says.</summary>
    protected MeleeWeaponCombatModule? Weapon { get; private set; }

    protected SceneObject Body => Controller.Object;

    protected static AOEFactory? Areas => Workflow.Instance.DIContainer.Get<AOEFactory>();

    public override void Initialize()
    {
        base.Initialize();
        (Life, Weapon) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<MeleeWeaponCombatModule>());
        Crown = Controller.GetModule<CrownModule>();
        if (Controller.GetModule<EnemyGraphicsModule>()?._top is { } top)
            _sign.AttachTo(top, Keep.Reset);
        Listen(Life, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Listen(Crown, Redouble, (it, h) => it.OnBrokeFree += h, (it, h) => it.OnBrokeFree -= h);
    }

    /// <summary>Has made while the room is dark what it will need of the pools, besides its ability.</summary>
    public virtual void Prepare(GameDesignDatabase gdd) { }

    /// <summary>Whoever leads a room does it greater once he has broken free: that has to be answered before he falls.</summary>
    protected abstract IEnumerator DoInEarnest();

    /// <summary>A circle that everybody sees before it is struck. The dead do not strike any more.</summary>
    protected void Strike(AOEData blow, Vector3 place) => Areas?.CreateAOEAsync(blow, place with { Y = 0 }, Quaternion.Identity, area =>
    {
        (area.Hitter, area.Owner, _last) = (Weapon, Weapon?.Owner, area);
        area.ApplyAOE(blow);
    });

    /// <summary>Strikes all that stand round it. Whoever throws it away takes the circle off those who stand there.</summary>
    protected IEnumerator StrikeRound(AOEData blow)
    {
        const float moment = 0.1f; // he comes again only once it has struck
        StandStill(blow.ChannellingTime + moment);
        Strike(blow, Body.Position);
        for (_round = _last; Threatens; _round?.Object.Position = Body.Position with { Y = 0 })
            yield return null;
        Times += _round is null ? 0 : 1;
        _round = null; // it belongs to somebody else soon
    }

    /// <summary>What it has announced all round itself does not come any more.</summary>
    public void DropBlow()
    {
        if (_round is { IsComing: true } blow)
            blow.ReturnToPoolAction?.Invoke();
        _round = null;
    }

    /// <summary>Nothing is done in earnest where it cannot reach the hero.</summary>
    protected IEnumerator WaitForHero(float reach)
    {
        while (!IsNear(reach))
            yield return null;
    }

    protected bool IsNear(float reach) =>
        _hero.OrNull() is { IsAlive: true } hero && ((hero.Object.Position - Body.Position) with { Y = 0 }).Length() < reach;

    protected void StandStill(float seconds)
    {
        Controller.GetModule<CreatureAbilitiesModule>()?.StopCasting();
        Controller.GetModule<DazeModule>()?.Stand(seconds);
    }

    private void Redouble()
    {
        _timesBefore = Times;
        Run(AfterRoar());
    }

    /// <summary>On Easy he only breaks free. What the hero has to answer already comes first.</summary>
    private IEnumerator AfterRoar()
    {
        yield return After.Seconds(CreatureAbilitiesModule.RousingTime);
        while (AskingAbility.Current is not null)
            yield return null;
        if (Controller.GetModule<EliteModule>() is { Difficulty: > GameDifficulty.Easy })
            yield return DoInEarnest();
    }

    private void HandleDeath()
    {
        StopRoutines();
        _sign.Active = false;
        if (_last is { IsComing: true } blow && blow.Hitter == Weapon)
            blow.ReturnToPoolAction?.Invoke();
    }
}
