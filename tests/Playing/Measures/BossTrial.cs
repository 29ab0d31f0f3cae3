/*
 * Brings a hero straight to a boss's arena and measures the fight in three ways. Meet logs each
 * blow with its time and share of health, Charge adds up the shares by cause, and both refill the
 * hero before each step so that the fight goes on. Stand refills nobody and plays no turn, and
 * tells who falls first. Each waits until the boss is playing before it fetches health and
 * modules, then steps the host itself. How gives the blows their names in Meet and Charge.
 */
using Quendal.Abilities;
using Quendal.Characters;

namespace Playing;

/// <summary>Only the boss of a first try: how long he lasts, and what each of his blows takes of a hero who is right for that dungeon.</summary>
internal static class BossTrial
{
    /// <summary>Seconds in which the health of a boss runs out whom nobody fights, and after which a fight is given up.</summary>
    private const float Endurance = 150, Limit = 300;

    public enum Manner { Fights, FightsAsNovice, Stands }

    /// <param name="manner">Whoever stands is met by everything that is meant to meet him.</param>
    public static string Meet(Arrival arrival, int hero, Manner manner)
    {
        var fights = manner != Manner.Stands;
        using var session = new Session(arrival.Wake(seed: 1), player: () => Campaign.NewPlayer(manner == Manner.FightsAsNovice ? Skill.Novice : Skill.Quick));
        session.Until(() => Session.IsInTown);
        var outing = new Outing(arrival.Dungeon, arrival.Difficulty, hero, Outing.Arena);
        outing.Begin();
        session.Until(() => World.All<EnemyCharacter>().Exists(one => one.Boss && one.Controller.IsPlaying));
        outing.TakeWhatWasOffered();

        var (boss, player) = (World.All<EnemyCharacter>().Find(one => one.Boss)!, World.First<PlayerCharacter>()!.Controller);
        var (his, own) = (boss.Controller.GetModule<AttributesModule>()!.Hits, player.GetModule<AttributesModule>()!.Hits);
        var (start, roused, blows) = (Clock.Time, new List<int>(), new List<(float At, string How, float Share)>());
        var (late, times, idle) = (new List<AbilitySlot>(), new List<int>(), 0f);
        // Each rousing adds one entry to all three lists, so an index means the same rousing in
        // each of them.
        CreatureAbilitiesModule.OnRoused += abilities =>
        {
            roused.Add((int)(Clock.Time - start));
            // Takes the slot that belongs to this rousing, counted from the end. With 3 parts, the
            // first rousing gives ^2, the last slot but one, and the second gives ^1, the last.
            // TimesRoused must stay below Parts, since ^0 lies outside the list.
            late.Add(abilities.Slots[^(abilities.Parts - abilities.TimesRoused)]);
            times.Add(0);
        };
        player.GetModule<GraceModule>()!.LetAllThrough();
        // Kept as a share of the full bar, so heroes with different health compare, and the sum
        // reads as bars of health.
        player.GetModule<HitableModule>()!.OnHit += hit => blows.Add((Clock.Time - start, How(hit), hit.damage / own.MaxValue));
        for (var passed = 0f; boss.IsAlive && passed < (fights ? Limit : Endurance); passed = Clock.Time - start)
        {
            // Refilled before every step, so only what lands within a single step can bring him
            // down.
            own.Value = own.MaxValue;
            // When he only stands, the clock sets the boss's health and overrides whatever the
            // hero's shots took: after 75 of 150 seconds it is at half, whoever the hero is.
            if (fights)
                session.Player.Turn();
            else
                his.Value = his.MaxValue * (1 - passed / Endurance);
            // Remembered before the step, so that a cast counts once, when it begins, and not for
            // every step it lasts. A slot roused during the step is missing here, which is why the
            // loop below ends at busy.Count and not at late.Count.
            var busy = late.ConvertAll(slot => slot.InCastingState);
            session.Host.Step();
            idle += player.GetModule<BaseEnemyModule>() is { Enemy: null } ? Clock.Delta : 0;
            for (var i = 0; i < busy.Count; i++)
                times[i] += late[i].InCastingState && !busy[i] ? 1 : 0;
        }

        // Start and end count as moments too, so the quiet before the first blow and after the
        // last is included. Blows at 4 and 10 s of a 30 s fight leave gaps of 4, 6 and 20, so 20
        // is told; without a blow it is the whole fight.
        float[] moments = [0, .. blows.Select(blow => blow.At), Clock.Time - start];
        var quiet = moments.Zip(moments.Skip(1), (from, to) => to - from).Max();
        var kinds = blows.GroupBy(blow => blow.How, blow => blow.Share).OrderByDescending(kind => kind.Average())
            .Select(kind => $"\n    {kind.Average():0%} {kind.Key}, {kind.Count()} times");
        return $"{arrival.Dungeon} {arrival.Difficulty}, {manner}, hero {hero} with {own.MaxValue:0}: {Clock.Time - start:0} s, " +
            $"roused after {string.Join(" and ", roused)} s for {string.Join(" and ", times)} casts, " +
            $"nobody in reach for {idle:0} s, {blows.Sum(blow => blow.Share):0.0} bars of health, none for {quiet:0} s{string.Concat(kinds)}";
    }

    /// <summary>What his boss costs a newcomer, in bars of health, by what it was lost to.</summary>
    public static Dictionary<string, float> Charge(Arrival arrival, int hero, int seed)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer(Skill.Novice));
        session.Until(() => Session.IsInTown);
        var outing = new Outing(arrival.Dungeon, arrival.Difficulty, hero, Outing.Arena);
        outing.Begin();
        session.Until(() => World.All<EnemyCharacter>().Exists(one => one.Boss && one.Controller.IsPlaying));
        outing.TakeWhatWasOffered();
        var (boss, player) = (World.All<EnemyCharacter>().Find(one => one.Boss)!, World.First<PlayerCharacter>()!.Controller);
        var (life, start, paid) = (player.GetModule<AttributesModule>()!.Hits, Clock.Time, new Dictionary<string, float>());
        player.GetModule<HitableModule>()!.OnHit += hit => paid[How(hit)] = paid.GetValueOrDefault(How(hit)) + hit.damage / life.MaxValue;
        // What the roots take is reported by an event of their own, so it is entered under a fixed
        // name beside the hits.
        player.GetModule<RootsModule>()!.OnBitten += taken => paid["roots"] = paid.GetValueOrDefault("roots") + taken / life.MaxValue;
        while (boss.IsAlive && Clock.Time - start < Limit)
        {
            life.Value = life.MaxValue;
            session.Player.Turn();
            session.Host.Step();
        }

        // The time shares the dictionary with the bars of health, so whoever adds up the values
        // must leave this key out.
        paid["seconds"] = Clock.Time - start;
        return paid;
    }

    /// <summary>Whoever touches no key shoots by himself, and what is meant for him meets him: how far does he get?</summary>
    public static string Stand(Arrival arrival, int hero, int seed)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer());
        session.Until(() => Session.IsInTown);
        new Outing(arrival.Dungeon, arrival.Difficulty, hero, Outing.Arena).Begin();
        session.Until(() => World.All<EnemyCharacter>().Exists(one => one.Boss && one.Controller.IsPlaying));
        var his = World.All<EnemyCharacter>().Find(one => one.Boss)!.Controller.GetModule<AttributesModule>()!.Hits;
        var own = World.First<PlayerCharacter>()!.Controller.GetModule<AttributesModule>()!.Hits;
        var (start, blows, before) = (Clock.Time, 0, own.Value);
        // The loop's last clause stores the health after each step for the next comparison. Two
        // hits within one step therefore count as one blow.
        for (; own.Value > 0 && his.Value > 0 && Clock.Time - start < Limit; before = own.Value)
        {
            session.Host.Step();
            blows += own.Value < before ? 1 : 0;
        }

        return $"{arrival.Dungeon} {arrival.Difficulty}, hero {hero}, seed {seed}: who only stands {(own.Value > 0 ? "wins" : "falls")} " +
            $"after {Clock.Time - start:0} s and {blows} blows, {his.Progress:0%} of the boss is left";
    }

    private static string How(Hit hit)
    {
        // A component that is no weapon module goes by its object's name; anything else falls back
        // to the type of the hitter, and a hit without a hitter to its kind of damage. A boss's or
        // trap's blow gets no prefix, a servant's does, and an ability adds its ID so that two of
        // one type stay apart.
        var trap = hit.hitter is Component { Object.Name: var name } and not WeaponCombatModule ? name : null;
        var who = (hit.hitter as IOwnable)?.Owner is EnemyCharacter { Boss: false } ? "a servant's " : "";
        return who + (trap ?? hit.hitter?.GetType().Name ?? $"{hit.damageType}") + (hit.hitter is BaseAbility { ID: var id } ? $" {id}" : "");
    }
}
