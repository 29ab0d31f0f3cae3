namespace Quendal.Content;

/// <summary>Every sound effect of the game; how each is made stands in assets/Sound/effects.json.</summary>
internal static class Sounds
{
    // Interface
    public static readonly SoundEffect Click = new("click"), Play = new("play"), Page = new("page"), Pay = new("pay"), ItemCollect = new("item_collect");
    public static readonly SoundEffect WindowOpen = new("window_open"), WindowClose = new("window_close"), Toggle = new("toggle"), Error = new("error");

    /// <summary>The cursor goes on to the next button, by keys or pad.</summary>
    public static readonly SoundEffect Cursor = new("cursor");

    /// <summary>For each thing that is counted out: a find in the result, a medal of the quests.</summary>
    public static readonly SoundEffect CounterTick = new("counter_tick");

    public static readonly SoundEffect WheelTick = new("wheel_tick");

    /// <summary>For each of the last seconds.</summary>
    public static readonly SoundEffect Countdown = new("countdown");

    /// <summary>An activity starts.</summary>
    public static readonly SoundEffect CountdownGo = new("countdown_go");

    /// <summary>The player puts something on. Weapons are <see cref="Item"/>.</summary>
    public static readonly SoundEffect WearCloth = new("wear_cloth"), WearMetal = new("wear_metal"), WearJewel = new("wear_jewel");

    // Rewards
    public static readonly SoundEffect LevelUp = new("level_up"), QuestDone = new("quest_done"), RoomClear = new("room_clear");
    public static readonly SoundEffect RewardCommon = new("reward_common"), RewardUncommon = new("reward_uncommon"), RewardRare = new("reward_rare");
    public static readonly SoundEffect RewardEpic = new("reward_epic"), RewardLegendary = new("reward_legendary");

    /// <summary>Also for set items and artifacts.</summary>
    public static readonly SoundEffect RewardMythical = new("reward_mythical");

    /// <summary>Played once before the result's song.</summary>
    public static readonly SoundEffect RunWon = new("run_won"), RunLost = new("run_lost");

    // The hero
    public static readonly SoundEffect Bow = new("bow"), Staff = new("staff");

    /// <summary>Knives and hatchets.</summary>
    public static readonly SoundEffect Throw = new("throw");

    /// <summary>Below the sound of a weapon whose attacks are slow and hard.</summary>
    public static readonly SoundEffect HeavyAttack = new("heavy_attack");

    /// <summary>While a shot is charged; <see cref="ChargeHold"/> repeats once it is full.</summary>
    public static readonly SoundEffect ChargeRise = new("charge_rise");

    public static readonly SoundEffect ChargeFull = new("charge_full"), ChargeLost = new("charge_lost");
    public static readonly SoundEffect ChargeHold = new("charge_hold"), ChargedShot = new("charged_shot"), ChargedHit = new("charged_hit");

    /// <summary>Below what is heard of whoever the hero's plain shots strike.</summary>
    public static readonly SoundEffect BoltHit = new("bolt_hit");

    /// <summary>Below the sound of a charged shot that takes all sparks along.</summary>
    public static readonly SoundEffect MightyShot = new("mighty_shot");

    /// <summary>The first, the second and the last spark are lit.</summary>
    public static readonly SoundEffect SparkFirst = new("spark_first"), SparkSecond = new("spark_second"), SparkLast = new("spark_last");

    /// <summary>Swords and knives; axes and maces are <see cref="SlashHeavy"/>.</summary>
    public static readonly SoundEffect Slash = new("slash");

    /// <summary>The three heroes' own blows; the last one is heard as it lands.</summary>
    public static readonly SoundEffect Thrust = new("thrust"), Sweep = new("sweep"), Hammer = new("hammer");

    /// <summary>Blows creatures away.</summary>
    public static readonly SoundEffect Gust = new("gust");

    public static readonly SoundEffect SlashHeavy = new("slash_heavy"), Dodge = new("dodge");
    public static readonly SoundEffect HeroHurt = new("hero_hurt"), HeroDeath = new("hero_death"), Revive = new("revive"), Heal = new("heal");

    /// <summary>What the hero has to say after a run.</summary>
    public static readonly SoundEffect Cheer = new("cheer"), Sigh = new("sigh");

    /// <summary>While little health is left.</summary>
    public static readonly SoundEffect Heartbeat = new("heartbeat");

    // Hits, by what was hit
    public static readonly SoundEffect HitFlesh = new("hit_flesh"), HitArmor = new("hit_armor"), HitShield = new("hit_shield"), HitStone = new("hit_stone");

    /// <summary>Instead of the hit's own sound, not on top of it.</summary>
    public static readonly SoundEffect Critical = new("critical"), Headshot = new("headshot");

    /// <summary>A charged shot strikes a boss who sees stars.</summary>
    public static readonly SoundEffect StarsBurst = new("stars_burst");

    /// <summary>The hero has stayed on one spot for too long, and has left it.</summary>
    public static readonly SoundEffect TakesRoot = new("takes_root"), RootsBreak = new("roots_break");

    /// <summary>A common creature pays for a mistake.</summary>
    public static readonly SoundEffect Stumble = new("stumble");

    /// <summary>A charged shot breaks off what a creature was about to do.</summary>
    public static readonly SoundEffect Interrupted = new("interrupted");

    /// <summary>A line of light holds the hero and tightens, and is torn.</summary>
    public static readonly SoundEffect LineHum = new("line_hum"), LineTears = new("line_tears");

    /// <summary>A parcel burns over the hero, and has burst among those who sent it.</summary>
    public static readonly SoundEffect ParcelFuse = new("parcel_fuse"), ParcelReturned = new("parcel_returned");

    /// <summary>The hero's blade strikes whoever winds up for a blow.</summary>
    public static readonly SoundEffect Caught = new("caught");

    /// <summary>A charged shot fells somebody, or goes through several.</summary>
    public static readonly SoundEffect Feat = new("feat");

    // Creatures
    /// <summary>The blows of soft creatures, whether they hit or not. Whoever is plated, of stone or a boss strikes with <see cref="Blow"/>.</summary>
    public static readonly SoundEffect Bite = new("bite");

    public static readonly SoundEffect Blow = new("blow");

    /// <summary>What creatures shoot: lower and out of tune, so that nobody takes it for the hero's.</summary>
    public static readonly SoundEffect Spit = new("spit");

    /// <summary>Aim markers and wind-ups.</summary>
    public static readonly SoundEffect Warn = new("warn");

    /// <summary>An elite calls others to his side.</summary>
    public static readonly SoundEffect HornCall = new("horn_call");

    /// <summary>More come than were there at the start.</summary>
    public static readonly SoundEffect NewWave = new("new_wave");

    /// <summary>One of them comes out of the floor of a wood, of a mine, of a hall.</summary>
    public static readonly SoundEffect RootsPart = new("roots_part"), RubbleBreaks = new("rubble_breaks"), ColdFire = new("cold_fire");

    /// <summary>Those who come now are the last of the room.</summary>
    public static readonly SoundEffect LastWave = new("last_wave");

    /// <summary>Tough ones and bosses die with <see cref="DeathLarge"/>.</summary>
    public static readonly SoundEffect DeathSmall = new("death_small");

    public static readonly SoundEffect DeathLarge = new("death_large"), BossRoar = new("boss_roar"), GoblinAlert = new("goblin_alert");

    /// <summary>By what four bosses are remembered: half an iron gate, a dial that spins on the floor, a drill that sticks in it, and the last light.</summary>
    public static readonly SoundEffect GateFalls = new("gate_falls"), DialSpins = new("dial_spins"), DrillSticks = new("drill_sticks");

    public static readonly SoundEffect LampGoesOut = new("lamp_goes_out");

    /// <summary>An eye opens: a breath is drawn and held. It has seen somebody.</summary>
    public static readonly SoundEffect HeldBreath = new("held_breath"), Seen = new("seen");

    /// <summary>A light is raised, and everything strikes beyond it.</summary>
    public static readonly SoundEffect RefugeRise = new("refuge_rise"), RefugeStrike = new("refuge_strike");

    /// <summary>A bar of a chorister's song.</summary>
    public static readonly SoundEffect Verse = new("verse");

    /// <summary>A creature hastens others at each stroke, and mends one of them.</summary>
    public static readonly SoundEffect RoleDrum = new("role_drum"), RoleMend = new("role_mend"), RoleSing = new("role_sing");

    /// <summary>A flying eye raises its wings: it is about to throw its chain.</summary>
    public static readonly SoundEffect Screech = new("screech");

    /// <summary>A fish comes down, or goes quiet.</summary>
    public static readonly SoundEffect Splash = new("splash");

    // Elements
    public static readonly SoundEffect Fire = new("fire"), Frost = new("frost"), Lightning = new("lightning"), Poison = new("poison");
    public static readonly SoundEffect Dark = new("dark"), Holy = new("holy"), Orb = new("orb"), Whirlwind = new("whirlwind");
    public static readonly SoundEffect Explosion = new("explosion"), MeteorFall = new("meteor_fall"), MeteorHit = new("meteor_hit");

    // The air of a place, very soft; each repeats without an end
    public static readonly SoundEffect AirTown = new("air_town"), AirForest = new("air_forest"), AirMine = new("air_mine"), AirCastle = new("air_castle");

    /// <summary>Morning comes to the wood.</summary>
    public static readonly SoundEffect Birdsong = new("birdsong");

    // The room
    /// <summary>Mine and castle.</summary>
    public static readonly SoundEffect StepStone = new("step_stone");

    public static readonly SoundEffect StepGrass = new("step_grass"), StepSnow = new("step_snow");
    public static readonly SoundEffect ChestOpen = new("chest_open"), ChestLocked = new("chest_locked");
    public static readonly SoundEffect LockTick = new("lock_tick"), LockOpen = new("lock_open");
    public static readonly SoundEffect CrateBreak = new("crate_break"), BarrelBreak = new("barrel_break"), Skittles = new("skittles");
    public static readonly SoundEffect ClayBreak = new("clay_break"), GlassBreak = new("glass_break");
    public static readonly SoundEffect TubBreak = new("tub_break"), MusicBoxBreak = new("music_box_break");
    public static readonly SoundEffect VeinHit = new("vein_hit"), VeinBreak = new("vein_break");
    public static readonly SoundEffect DoorOpen = new("door_open"), DoorBlocked = new("door_blocked"), Portal = new("portal");
    public static readonly SoundEffect Altar = new("altar"), CurseGain = new("curse_gain"), CorruptionFull = new("corruption_full");
    public static readonly SoundEffect TrapSpikes = new("trap_spikes"), TrapDart = new("trap_dart"), TrapThorns = new("trap_thorns");
    public static readonly SoundEffect TrapSaw = new("trap_saw"), TrapTrunk = new("trap_trunk"), TrapCart = new("trap_cart");

    /// <summary>The ore mill's whistle, its engine, and what its teeth do.</summary>
    public static readonly SoundEffect MillWhistle = new("mill_whistle"), MillEngine = new("mill_engine"), MillTeeth = new("mill_teeth");

    /// <summary>They begin with the warning: a second later comes the blow.</summary>
    public static readonly SoundEffect TrapSteam = new("trap_steam"), TrapRubble = new("trap_rubble");

    /// <summary>A heavy dish comes down on the floor.</summary>
    public static readonly SoundEffect DishCrash = new("dish_crash");

    /// <summary>The cracked bell of the last hall.</summary>
    public static readonly SoundEffect Toll = new("toll");

    /// <summary>A harp and the bell of a mine answer whoever runs by.</summary>
    public static readonly SoundEffect HarpRun = new("harp_run"), ShiftBell = new("shift_bell");

    /// <summary>Five notes, 0.4 seconds apart.</summary>
    public static readonly SoundEffect OrganUp = new("organ_up"), OrganDown = new("organ_down");

    public static readonly SoundEffect Coin = new("coin"), Gem = new("gem"), Skull = new("skull"), Potion = new("potion"), Item = new("item");
}
