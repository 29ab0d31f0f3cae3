/*
 * Plays a run with a hero who is healed before every step, and books the health that creatures
 * lose under the name of what took it. Watch prepares the session and calls Play, which steps the
 * game, taps the blade key and hands each new creature to Follow. Follow joins a loss of health to
 * the blow reported after it, NameOf labels that blow, and a Deed per label collects the figures.
 * Shares and ToString only read these, so they are meant for the trial that Watch returns.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;

namespace Playing;

/// <summary>What fells the creatures: how much of their health each thing takes that the hero can do, in a run whose hero is healed all the time.</summary>
internal sealed class DeedTrial
{
    /// <summary>Seconds for which he holds the key for a blow with the blade.</summary>
    private const float Tap = 0.05f;

    /// <summary>Whoever loses more than that share of his health to no blow has fallen with his leader.</summary>
    private const float Ending = 0.2f;

    private readonly Dictionary<string, Deed> _deeds = [];
    /// <summary>
    /// Creatures already followed; following one twice would subscribe twice and spoil the pairing
    /// of losses and blows.
    /// </summary>
    private readonly HashSet<EnemyCharacter> _known = [];
    private string _title = "";
    private float _seconds;

    /// <summary>The share of all damage, by what did it.</summary>
    public IEnumerable<(string Name, float Share)> Shares => _deeds.Select(deed => (deed.Key, deed.Value.Damage / _deeds.Values.Sum(static one => one.Damage)));

    /// <param name="pause">Seconds from one tap to the next while somebody stands close enough; 0 for a player who never taps.</param>
    public static DeedTrial Watch(Arrival arrival, int hero, float minutes, float pause, int seed)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer(Skill.Practised));
        session.Until(() => Session.IsInTown);
        new Outing(arrival.Dungeon, arrival.Difficulty, hero) { IsFresh = true }.Begin();
        session.Host.Step();
        session.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);
        var trial = new DeedTrial { _title = $"{arrival.Dungeon} {arrival.Difficulty}, hero {hero}" };
        trial.Play(session, minutes, pause);
        return trial;
    }

    public override string ToString() => $"{_title}: {_deeds.Values.Sum(static deed => deed.Felled)} felled in {_seconds:0} s\n" + string.Join(
        '\n', Shares.OrderByDescending(static deed => deed.Share).Select(deed => $"    {deed.Share,4:0%} {deed.Name}: {_deeds[deed.Name]}"));

    private void Play(Session session, float minutes, float pause)
    {
        var modules = World.First<PlayerCharacter>()!.Controller;
        var (life, blade, key) = (modules.GetModule<AttributesModule>()!.Hits, modules.GetModule<BladeInputModule>()!, Devices.Of(Key.Space));
        var (start, next, isTap) = (Clock.Time, 0f, false);
        // The time is stored after every step, so it still holds what was really played when the
        // run ends before the minutes are up.
        for (; _seconds < 60 * minutes && Scenes.Active == GameScenes.Run; _seconds = Clock.Time - start)
        {
            life.Value = life.MaxValue;
            // While a tap lasts, next - pause is the moment it began. With a pause of 2 and a tap
            // at 10 s, next is 12 and the key comes up once the clock has passed 10.05.
            if (isTap && Clock.Time > next - pause + Tap)
                isTap = key.IsPressed = false;
            // The player gets no turn during a tap, so his own input cannot cut it short.
            if (!isTap)
                session.Player.Turn();
            // A key that the player already holds is left to him; otherwise the release above
            // would end a press that is not a tap.
            if (pause > 0 && blade.CanStrike && Clock.Time >= next && !key.IsPressed)
                (key.IsPressed, isTap, next) = (true, true, Clock.Time + pause);
            session.Host.Step();
            if (Scenes.Active != GameScenes.Run || Workflow.Instance.State != WorkflowState.Done)
                continue;
            // Add returns true only for a creature not seen before, so it serves as the filter and
            // the record at once.
            foreach (var one in World.All<EnemyCharacter>().Where(_known.Add))
                Follow(one);
        }
    }

    private void Follow(EnemyCharacter one)
    {
        // The loss that still waits for its blow. Each creature has its own, shared by the two
        // handlers and Count.
        var (health, lost) = (one.Controller.GetModule<AttributesModule>()!.Hits, 0f);
        one.Controller.GetModule<HitableModule>()!.OnHit += hit => Count(NameOf(hit), hit);
        health.OnValueChanged += (_, change) =>
        {
            // a blow is told right after what it has taken
            if (change.From <= change.To)
                return;
            // A loss still waiting here was claimed by no blow. Of 100 health, an unclaimed 5 is
            // booked as burning, while an unclaimed 60 reaches the 20% limit and is dropped when
            // the new loss replaces it. With nothing waiting, Count does nothing.
            if (lost < Ending * health.MaxValue)
                Count("burning and the like");
            lost = change.From - change.To;
        };

        void Count(string name, Hit? hit = null)
        {
            // A blow that took no health leaves no entry, and clearing the loss afterwards keeps
            // it from being booked twice.
            if (lost > 0)
            {
                if (!_deeds.TryGetValue(name, out var deed))
                    _deeds[name] = deed = new Deed();
                deed.Add(lost, lost / health.MaxValue, hit, !one.IsAlive);
            }

            lost = 0;
        }
    }

    /// <summary>
    /// The first arm that fits wins, so the narrow ones must stay above the broad ones. Area damage
    /// of a charged shot is named as such even with all sparks lit, and the hero's weapons are told
    /// apart before the general arm for whatever he owns.
    /// </summary>
    public static string NameOf(Hit hit) => hit.hitter switch
    {
        PlayerChargeRangedWeaponCombatModule when hit.damageSource is BaseAOE => "around charged shots",
        PlayerChargeRangedWeaponCombatModule { Sparks: SparksModule.Most } => "charged shots with all sparks",
        PlayerChargeRangedWeaponCombatModule => "other charged shots",
        PlayerRangedWeaponCombatModule => "plain shots",
        PlayerMeleeWeaponCombatModule { IsWhirling: true } => "whirlwind",
        PlayerMeleeWeaponCombatModule { IsAsked: true } => hit.IsTimely ? "taps into a wind-up" : "taps",
        PlayerMeleeWeaponCombatModule => "blade by itself",
        StrikingAbility { Caster: PlayerCharacter } skill => $"skill {skill.ID}",
        IOwnable { Owner: PlayerCharacter } other => other.GetType().Name,
        BaseTrapCombatModule { _shareOfBoss: > 0 } => "traps of a boss's room",
        BaseTrapCombatModule => hit.isCritical ? "traps that the hero has led to" : "traps by themselves",
        IOwnable { Owner: EnemyCharacter } => "other creatures",
        { } other => other.GetType().Name,
        null => "explosions",
    };

    private sealed class Deed
    {
        /// <summary>
        /// One entry per blow in each, but ToString sorts them separately, so afterwards equal
        /// indexes no longer mean the same blow.
        /// </summary>
        private readonly List<float> _shares = [], _numbers = [];
        private float _greatness;

        public float Damage { get; private set; }

        public int Felled { get; private set; }

        /// <param name="hit">Null for what burns. What an element adds to a blow is no blow of its own.</param>
        public void Add(float damage, float share, Hit? hit, bool isLast)
        {
            Damage += damage;
            Felled += isLast ? 1 : 0;
            // What an element adds counts towards damage and felled but not as a blow, so it does
            // not drag down the medians. A null hit does not match this pattern, so burning is
            // listed.
            if (hit is { damageSource: null, hitter: BaseCombatModule })
                return;
            // The blow's own figure, not the loss: a hit of 80 on a creature with 30 of 120 left
            // adds 30 to Damage, 80 here and 25% to the shares.
            _numbers.Add(hit?.damage ?? damage);
            _shares.Add(share);
            _greatness = Math.Max(hit?.Greatness ?? 1, _greatness);
        }

        public override string ToString()
        {
            _shares.Sort();
            _numbers.Sort();
            // The middle entry serves as the median, the upper one for an even count: index 2 of
            // 4. Without a listed blow there is none to index, so only the felled are told.
            return _numbers.Count == 0 ? $"{Felled} felled" : $"{_numbers.Count} blows, {Felled} felled; {_numbers[_numbers.Count / 2]:0}, " +
                $"at most {_numbers[^1]:0}; of a body {_shares[_shares.Count / 2]:0%}, at most {_shares[^1]:0%}; up to {_greatness:0.0} times as hard for luck";
        }
    }
}
