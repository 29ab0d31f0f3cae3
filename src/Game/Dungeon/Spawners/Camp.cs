using System.Collections;
using Quendal.Characters;
using Quendal.UI;

namespace Quendal.Dungeon;

/// <summary>
/// Creatures who have not noticed the hero, who strikes none of them by himself. They do as soon as one is struck, or has heard him near by for a moment, and
/// wake one by one, the nearest first. Whoever charges at a sleeper is not heard: he was told what that is worth.
/// </summary>
/// <param name="hearing">Metres from which they hear him.</param>
internal sealed class Camp(float hearing)
{
    /// <summary>
    /// Seconds near a sleeper until it wakes, at the edge of its hearing and beside it, and how fast it calms down again, as a share of that. From so many
    /// metres farther off it is seen how far it hears.
    /// </summary>
    private const float Hush = 1.6f, ShortHush = 0.6f, Calm = 0.4f, Seen = 2.5f;

    /// <summary>Metres a second at which the news runs from the first who wakes to the others.</summary>
    private const float NewsSpeed = 4.5f;

    /// <summary>If nobody has come for the hero so many seconds after the first camp woke, the next one does.</summary>
    private const float Lull = 2;

    /// <summary>Seconds for which a charged shot is on its way to a sleeper, and for which at most whatever else wakes them waits for it.</summary>
    private const float Flight = 0.5f, Longest = 2.5f;

    /// <summary>Seconds after which news of the first who has fallen has run through the room.</summary>
    private const float News = 1;

    private const string Asleep = "combat/asleep", Quarrel = "combat/feud", Mustered = "combat/muster";

    private readonly List<EnemyCharacter> _members = [];
    private float _wokeAt = float.PositiveInfinity, _dueAt = float.PositiveInfinity, _fellAt = float.PositiveInfinity, _waited, _aimedAt;
    private Vector3? _wokeFrom;

    /// <summary>Most of those who came here still stand.</summary>
    public bool Holds => 2 * _members.Count(static one => one.IsAlive) > _members.Count;

    /// <summary>Where they stand together, if they have a middle to look at.</summary>
    public Vector3? Middle { get; init; }

    /// <summary>The camp whose fight wakes this one: nobody sleeps beside it for long. Null if only the hero does.</summary>
    public Camp? Neighbour { get; set; }

    /// <summary>Seconds for which it lets that one fight alone. It comes earlier if most of them have fallen, unless a captain wakes them.</summary>
    public float Alone { get; set; }

    /// <summary>As soon as somebody has fallen in the room it wakes, whatever the hero is about to shoot: one surprise is his reward, not seven.</summary>
    public bool HearsFall { get; set; }

    /// <summary>Those with whom they fight meanwhile; null for a camp that sleeps.</summary>
    public Camp? Rivals { get; set; }

    /// <summary>Seconds after which it comes by itself.</summary>
    public float Patience { get; set; } = float.PositiveInfinity;

    /// <summary>Among those in a room they are the ones of whom it is told what a sleeper is worth.</summary>
    public bool IsExplained { get; set; }

    private bool IsAwake => _wokeAt <= Clock.Time;

    private bool IsShotMeant => _aimedAt > 0 && Clock.Time < _aimedAt + Flight;

    private bool HearsFight =>
        Neighbour is { IsAwake: true } other && (!other.Holds && !HasCaptain
            || Clock.Time - other._wokeAt > (IsHeroIdle ? Lull : Alone));

    /// <summary>Those who woke keep their distance, as a drummer does, and he has nobody to strike.</summary>
    private static bool IsHeroIdle => World.First<PlayerCharacter>()?.Controller.GetModule<BaseEnemyModule>() is { Enemy: null };

    /// <summary>Their captain is awake, and wakes them all.</summary>
    public bool HasCaptain { get; set; }

    /// <summary>He does so at the latest when only this share of his health is left.</summary>
    public float CalledAt { get; set; }

    private bool IsCalled => CalledAt > 0 && World.All<EnemyCharacter>().Find(static one => one.LeadsTheRoom)?.Controller.GetModule<AttributesModule>()
        is { Hits.Progress: var left } && left <= CalledAt;

    private string Words => HasCaptain ? Mustered : Rivals is null ? Asleep : Quarrel;

    public void Join(EnemyCharacter one)
    {
        _members.Add(one);
        if (Middle is { } middle && Vector3.Distance(middle, one.Object.Position) > one.HitableRadius)
            one.Object.LookAt(middle with { Y = one.Object.Position.Y });
        one.Run(Rest(one));
    }

    /// <param name="from">The place of whoever wakes the others; null if all wake at once.</param>
    public void Wake(Vector3? from = null)
    {
        if (IsAwake)
            return;
        (_wokeAt, _wokeFrom) = (Clock.Time, from);
    }

    private IEnumerator Rest(EnemyCharacter one)
    {
        if (one.Controller.GetModule<RestModule>() is not { } rest)
            yield break;
        while (!HasHeard(one))
        {
            rest.IsBusy = Rivals is not null;
            rest.Rest();
            one.Controller.GetModule<QuarrelModule>()?.Rival = rest.MayWake ? Rivals?.NearestTo(one.Object.Position) : null;
            yield return null;
            if (one == _members[0] && rest.MayWake)
            {
                _waited += Clock.Delta;
                if (IsExplained)
                    RunScreens.Get<CaptionController>()?.Tell(Words, CaptionWeight.Somebody, one);
            }

            if (World.First<PlayerCharacter>() is { } hero)
                Listen(hero, one, rest);
            if (rest.Alarm >= 1 || IsDisturbed(one))
                Wake(one.Object.Position);
            else if (HasHeardFall() || (_waited > Patience || HearsFight || one == _members[0] && IsCalled) && !WaitsForShot())
                Wake(Patience > 0 ? Nearest?.Object.Position : null);
        }

        (rest.Alarm, rest.Hears, rest.IsBusy) = (0, 0, false);
        one.Controller.GetModule<QuarrelModule>()?.Rival = null;
        if (IsExplained)
            RunScreens.Get<CaptionController>()?.TakeBack(Words);
        rest.Wake(calls: one == Caller);
    }

    /// <summary>Who tells the others: the strongest of them.</summary>
    private EnemyCharacter? Caller => _members.FindAll(static one => one.IsAlive).MaxBy(static one => (int)one.Quality);

    private EnemyCharacter? Nearest => World.First<PlayerCharacter>() is { } hero ? NearestTo(hero.Object.Position) : null;

    /// <summary>Each of them asks in every frame.</summary>
    private EnemyCharacter? NearestTo(Vector3 place)
    {
        var (nearest, least) = (default(EnemyCharacter), float.PositiveInfinity);
        foreach (var one in _members)
            if (one.IsAlive && Vector3.Distance(one.Object.Position, place) is var distance && distance < least)
                (nearest, least) = (one, distance);
        return nearest;
    }

    /// <summary>The news of it has reached that one.</summary>
    private bool HasHeard(EnemyCharacter one) =>
        IsAwake && (_wokeFrom is not { } from || IsDisturbed(one) || Clock.Time - _wokeAt >= Vector3.Distance(from, one.Object.Position) / NewsSpeed);

    /// <summary>Whoever comes too near or waits too long sees it stir first.</summary>
    private void Listen(PlayerCharacter hero, EnemyCharacter one, RestModule rest)
    {
        if (Rivals is null && hero.Controller.GetModule<ChargeAttackModule>() is { IsAiming: true } && !Fights(hero))
            _aimedAt = Clock.Time;
        if (!rest.MayWake)
            return;
        var distance = Vector3.Distance(hero.Object.Position, one.Object.Position);
        var isNearest = one == Nearest;
        rest.Hears = isNearest && Rivals is null && distance < hearing + Seen ? hearing : 0;
        if (IsShotMeant)
            return;
        var change = distance < hearing ? Clock.Delta / float.Lerp(ShortHush, Hush, distance / hearing) : -Calm * Clock.Delta / Hush;
        rest.Alarm = Math.Clamp(rest.Alarm + change, isNearest && Patience > 0 ? Math.Min(_waited / Patience, 1) : 0, 1);
    }

    /// <summary>The camps of a room are neighbours in a ring.</summary>
    private bool HasHeardFall()
    {
        for (var other = Neighbour; HearsFall && other is not null && other != this; other = other.Neighbour)
            if (other._members.Exists(static one => !one.IsAlive))
                _fellAt = Math.Min(_fellAt, Clock.Time);
        return Clock.Time - _fellAt > News;
    }

    /// <summary>Somebody who is awake is in his reach.</summary>
    private static bool Fights(PlayerCharacter hero) =>
        hero.Controller.GetModule<BaseEnemyModule>()?.Enemy?.Controller.GetModule<RestModule>() is { IsResting: false };

    private bool WaitsForShot()
    {
        _dueAt = Math.Min(_dueAt, Clock.Time);
        return Patience > 0 && IsShotMeant && Clock.Time < _dueAt + Longest;
    }

    private bool IsDisturbed(EnemyCharacter one) => !one.Exists() || WasStruck(one);

    /// <summary>The blows of those with whom they fight tell them nothing of the hero.</summary>
    private bool WasStruck(EnemyCharacter one) => Rivals is not null ? one.Controller.GetModule<QuarrelModule>() is { WasDisturbed: true }
        : one.Controller.GetModule<AttributesModule>() is { } life && life.Hits.Value < life.Hits.MaxValue;
}
