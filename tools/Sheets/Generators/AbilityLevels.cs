using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>
/// Level rows of the abilities. Weapons bring the damage, but for the nova, which has damage of its own. What a boss does lasts longer on the harder
/// difficulties, and comes sooner again.
/// </summary>
internal static class AbilityLevels
{
    /// <summary>The markers of lanes that only one boss strikes.</summary>
    private const int Crack = 5, Table = 6, Carpet = 7, Light = 8, Rails = 11;

    /// <summary>And of those that common creatures strike.</summary>
    private const int Web = 13, Plates = 14, Wick = 15, Stave = 17;

    /// <summary>From here on bosses have more deeds, so that each of them comes less often, and is shorter.</summary>
    private const int Hard = 40;

    /// <summary>Metres from one edge of the gatepost's court to the other: nobody shoots at him from a place that he does not reach.</summary>
    private const float AcrossCourt = 17;

    private static readonly Func<int, SheetRow>[] Abilities =
    [
        level => Charge(1, level, 5, new(6, Seconds: .6f, Width: 1.2f, Aims: .7f, Damage: 1.3f) { Rests = .7f }),

        // Mother Drill bores through whatever stands before her, and her way stays open and glows. Once she is wounded a second way crosses it
        level => Charge(2, level, Rest(6, level), new(9, Seconds: .7f, Width: 2, Aims: .85f, Damage: 2.6f) { Rushes = 2, Look = Crack, Track = 13, Rests = 1 })
            .Grows(1).Takes(.13f).Leads(),
        level => Multishot(4, level, 6, new(18, 3, Over: 360, Damage: .5f) { Nearest = 3, Aims = .7f, Bursts = (6, .45f), Turn = 20 }),
        level => Charge(8, level, Rest(4, level), new(9, Seconds: .6f, Width: 2.2f, Aims: .65f, Damage: .8f + .002f * level)
        {
            Rushes = 2, Returns = true, Look = Rails, Nearest = 2, Rests = .8f,
        }).Takes(OfWeighbridge(level)).Leads(),

        // the Steward lays a table before his guest, serves along it, and lays the next one, which is twice as wide
        level => Lanes(9, level, Rest(5.5f, level), new(Table, 1, Width: 2, Aims: .75f, Damage: 1.4f)
        {
            Strikes = 12, Apart = 2, Waves = (2, .8f), Growth = 1, AimsAgain = true, Reach = 12, Rests = .8f,
        }).Takes(.105f).Leads(),
        level => Leap(11, level, 1, new(Effect: 0, Radius: 2, Aims: 1.1f, Damage: 1.8f) { Reach = 1.9f, Bursts = true }),
        level => Row(12, level, "Prowl", 4, reach: 7.5f).With(
            ("AreaEffectID", 28), ("Range", 1.2f), ("DamageMultiplier", 1.4f), ("Duration", 1), ("Speed", 3.6f), ("TargetDuration", 1.05f),
            ("RestDuration", .9f)),
        level => Nova(13, level, 6, new(Lanes: 6, Damage: 8) { Aims = .9f, Metres = 6, Speed = 5 }),

        // with what each boss of the first three dungeons opens his fight: a gate that stands open in one place, roots that hunt, and ever greater weights
        level => Tremor(14, level, Rest(6.5f, level), new(Effect: 8, Radius: .85f, Aims: 1.1f, Damage: 1.5f)
        {
            Rows = (4 + level / 20, level > 10 ? .62f : .75f), Metres = 1.9f, Abreast = 9, Gap = 2, Rests = level > 10 ? .5f : 1, Reach = AcrossCourt,
        }).Takes(OfGatepost(level)),
        level => Tremor(15, level, Rest(level switch { < 20 => 5, < Hard => 8, _ => 11 }, level), new(
            Effect: 9, Radius: .8f, Aims: .75f, Damage: level switch { < 10 => .45f, < 20 => 1, _ => 1.3f })
        {
            Rows = (level < Hard ? 9 : 6, .34f), Metres = 1.45f, Turning = 22, Abreast = 3, Spread = 95,
            Rests = level switch { < 10 => 1, < Hard => .6f, _ => 1.2f },
        }).Takes(OfKeeper(level)),

        // he goes below the roots, and comes up beneath whoever stays, from Medium on with roots at both sides. At first one learns here, too, that he can
        // make the floor slide
        level => Leap(87, level, Rest(7, level), new(Effect: 9, Radius: 2.1f, Aims: .5f, Damage: level < 20 ? 2.8f : 3.4f)
        {
            Metres = 10, Height = -4.6f, Seconds = 1.2f, Trail = 3, Rests = level > 10 ? .7f : 1.4f, Reach = 12, Abreast = level > 10 ? 3 : 1,
        }).With(("Slide", level < 10 ? 2.2f : 0)).Takes(OfKeepersLeap(level)),

        // the gate hangs on him, too: a wing of it swings past the hero, open in one place
        level => Wings(84, level, 9, new(Wings: 1, Abreast: 6, Aims: .95f, Damage: 1.8f)
        {
            Steps = (9, .24f), Turn = 13, Gap = 2, Rests = level > 10 ? .6f : 1.2f,
        }).Takes(OfGatepost(level)),
        level => Tremor(16, level, Rest(level <= Hard ? 4 : 9, level), new(Effect: 10, Radius: 1.35f, Aims: OfFallingWeights(level), Damage: 1.4f)
        {
            Rows = (4, OfFallingWeights(level) + .1f), Metres = 20, Turning = 360, Growth = .26f, Rests = level <= Hard ? .7f : 1.5f,
        }).Takes(OfWeighbridge(level)),

        // by the time that he comes on Hard, each comes down a second time
        level => Tremor(83, level, Rest(14, level), new(Effect: 10, Radius: 1.5f, Aims: 1, Damage: 1.4f)
        {
            Rows = (3, 1.1f), Metres = 20, Turning = 360, Returns = true, Rests = 1.8f,
        }).Takes(OfWeighbridge(level)),

        // she dives into the rock, and her way is seen by the earth that it throws up. What breaks open beside her bars the way round her
        level => Leap(17, level, Rest(6, level), new(Effect: 15, Radius: 2.3f, Aims: .5f, Damage: 2.6f)
        {
            Metres = 10, Height = -4.6f, Seconds = 1.2f, Trail = 3, Rests = 1, Reach = 12, Abreast = 3,
        }).Takes(OfDrill(level)),

        // whoever stands against her drill is thrown back by it
        level => Charge(99, level, 4, new(2.6f, Seconds: .22f, Width: 2, Aims: .65f, Damage: 1.5f) { Look = Crack, Rests = .5f, Reach = 3.6f })
            .With(("Push", 3.5f)).Takes(OfDrill(level)),

        // that is also how she becomes another: she looks for the hero three times, and the ore to which he leads her is too hard for her
        level => Leap(97, level, 1, new(Effect: 15, Radius: 2.3f, Aims: .5f, Damage: 2.6f)
        {
            Metres = 14, Height = -4.6f, Seconds = 1.2f, Trail = 3, Rests = .8f, Reach = 40,
        }).With(("Leaps", 3)).Takes(OfDrill(level)),

        // the Last Lamp turns his light, as a lighthouse does, as far as anybody can stand from him
        level => Lanes(18, level, Rest(6, level), new(Light, 2, Width: 1.5f, Aims: 1.2f, Damage: 2.2f)
        {
            Spread = 180, Burns = 3.6f, Turning = 30, Reach = 16, Rests = 1.3f,
        }).Takes(OfLamp(level)),

        // who has nothing but a pick, a tray or a wick throws himself behind it
        level => Charge(19, level, 6, new(5.5f, Seconds: .5f, Width: 1.1f, Aims: .75f, Damage: 1) { Rests = .9f }),

        // how the small ones of a place fight: they come out of the ground, rush side by side, and run with fire
        level => Leap(71, level, 3.4f, new(Effect: 6, Radius: 1.3f, Aims: .3f, Damage: 1)
        {
            Metres = 8, Height = -1.7f, Seconds = .85f, Trail = 3, Rests = .9f, Reach = 8,
        }),
        level => Charge(72, level, 4.5f, new(5, Seconds: .55f, Width: .95f, Aims: .8f, Damage: 1) { InRow = true, Rests = 1.5f, Reach = 6 }),
        level => FireRun(73, level, 4, new(Effect: 11, Radius: .55f, Damage: .4f) { Round = 2.3f, Arc = 230, Speed = 9, Kindles = .5f, Rests = 1.2f }),

        // how each of those who have nothing to throw drives out a hero who stays behind water or in one corner: a strand of web that holds for a moment,
        // a pick that comes back, fire that widens, plates with room between them, a burning wick that swings, roots that run on, and a weaving puff of spores
        level => Lanes(140, level, 6, new(Web, 1, Width: 1, Aims: .75f, Damage: .8f) { Spread = 1, Metres = 10, Burns = .9f, Rests = .8f }).IfHoldsOut(),
        level => Multishot(141, level, 6, new(32, 1, Over: 0, Damage: .7f) { Aims = .6f, Reach = 9, TurnsAt = 9, Rests = .8f }).IfHoldsOut(),
        level => Tremor(142, level, 6, new(Effect: 5, Radius: .6f, Aims: .75f, Damage: .75f)
        {
            Reach = 9, Rows = (7, .13f), Metres = 1.4f, Rests = .8f,
        }).IfHoldsOut(),
        level => Lanes(143, level, 6, new(Plates, 3, Width: 1.1f, Aims: .85f, Damage: .8f)
        {
            Strikes = 17, Spread = 24, Metres = 10, Rests = .8f,
        }).IfHoldsOut(),
        level => Lanes(144, level, 6, new(Wick, 1, Width: .9f, Aims: .75f, Damage: .8f)
        {
            Spread = 1, Metres = 10, Burns = 1, Turning = 24, Rests = .8f,
        }).IfHoldsOut(),
        level => Tremor(145, level, 6, new(Effect: 9, Radius: .6f, Aims: .7f, Damage: .75f)
        {
            Reach = 9, Rows = (7, .15f), Metres = 1.4f, Rests = .8f,
        }).IfStays(),
        level => Multishot(146, level, 6, new(15, 1, Over: 0, Damage: .7f) { Aims = .7f, Reach = 9, Rests = .8f }).IfStays(),

        // how those of the lantern wood and of the deep workings fight: one hops, and one spits fire that widens
        level => Leap(76, level, 3, new(Effect: 6, Radius: 1.3f, Aims: .3f, Damage: 1)
        {
            Metres = 5, Height = 1.5f, Seconds = .5f, Rests = .8f, Reach = 5,
        }),
        level => Tremor(78, level, 7, new(Effect: 5, Radius: .85f, Aims: .85f, Damage: .7f)
        {
            Reach = 3.6f, Rows = (2, .2f), Metres = 1.8f, Growth = .4f, Rests = 1.1f,
        }),

        // who throws seeds waits for others who throw: meanwhile his roots run on below the floor
        level => Tremor(147, level, 9, new(Effect: 9, Radius: .6f, Aims: .75f, Damage: .8f) { Reach = 7, Rows = (6, .15f), Metres = 1.4f, Rests = .4f }),

        // what bursts out of a puffcap hides below the leaves, one after the other, and comes up where he stands
        level => Leap(153, level, 5, new(Effect: 6, Radius: .95f, Aims: .3f, Damage: .8f)
        {
            Metres = 7, Height = -1.2f, Seconds = .9f, Trail = 3, Rests = .9f, Reach = 7,
        }),

        // what asks for another answer than a step aside: to stand still, and to come
        level => Gaze(130, level, 6, new(Seconds: 1.2f, Aims: .8f, Damage: 1)),
        level => Refuge(131, level, 6, new(Effect: 9, Radius: 2.3f, Aims: level < 10 ? 2.4f : 2, Damage: 1.2f)),
        level => Refuge(132, level, 6, new(Effect: 16, Radius: 2.3f, Aims: 2, Damage: 1)).With(("Dances", true)),

        // how the Steward becomes another: the lights go out, and it is safe at his tables only
        level => Refuge(98, level, 1, new(Effect: 12, Radius: 1.6f, Aims: 1.7f, Damage: 1.4f) { Reach = 40 }).With(("Tables", 3)).Takes(.12f),

        // what clings to the hero: one ties him to itself, and one sends him a parcel that he has to pass on
        level => Row(135, level, "Chain", 2, reach: 7.5f, nearest: 2).With(
            ("DamageMultiplier", 1.4f), ("Duration", 2.5f), ("Slack", 4.5f), ("Drag", 3), ("TargetDuration", .5f), ("RestDuration", .9f)),
        level => Row(136, level, "Parcel", 3, reach: 8, nearest: 2.4f).With(
            ("DamageMultiplier", 4), ("Duration", 4), ("Range", 2.8f), ("TargetDuration", .7f), ("RestDuration", 1.6f)),

        // the small lamps turn their light as the last one does
        level => Lanes(152, level, 6, new(Light, 1, Width: .9f, Aims: .9f, Damage: 1)
        {
            Spread = 1, Metres = 6.5f, Burns = 1.2f, Turning = 40, Reach = 4.5f, Rests = 1.2f,
        }),

        // it has swallowed the hero's own shots
        level => Multishot(148, level, 1, new(18, 8, Over: 360, Damage: .6f) { Aims = .9f, Reach = 12, Rests = 1.6f }).With(("IfFull", true)),

        // the second habits of the court's servants: two trays whose ways cross, and a plate that spins behind the hero and comes home through whoever is there
        level => Row(150, level, "Crosswise", 7, reach: 5).With(("DamageMultiplier", 1), ("TargetDuration", 1), ("RestDuration", .6f)),
        level => Multishot(151, level, 9, new(34, 1, Over: 0, Damage: .9f) { Aims = .8f, Nearest = 2, Reach = 6, TurnsAt = 7, Rests = .8f })
            .With(("Spins", 1.2f)),

        // the cantors sing, one after the other, in bars that one crosses
        level => Row(154, level, "Verse", 5, reach: 8).With(
            ("Look", Stave), ("AreaEffectID", 29), ("Bars", 3), ("Interval", .6f), ("Length", 4.6f), ("Width", 1.7f), ("DamageMultiplier", .7f),
            ("TargetDuration", 1), ("RestDuration", .8f)),

        // two hold it between them
        level => Row(149, level, "Beam", 3, reach: 8).With(
            ("DamageMultiplier", 1), ("Look", Light), ("Width", .7f), ("Duration", 4), ("Speed", 2.8f), ("TargetDuration", 1), ("RestDuration", 1)),

        // what only elites do
        level => Leap(81, level, 3.2f, new(Effect: 6, Radius: 1.7f, Aims: .35f, Damage: 1.1f)
        {
            Metres = 9, Seconds = .6f, Rests = .8f, Reach = 9, IfStands = .5f,
        }),
        level => Multishot(82, level, 5, new(18, 8, Over: 360, Damage: .5f) { Aims = .9f, Reach = 9 }),

        // the hero carries a light, and a moth flies round it: its dust glows where it has been, and last within
        level => FireRun(116, level, 3.5f, new(Effect: 21, Radius: .7f, Damage: .45f)
        {
            Round = 3, Arc = 270, Speed = 11, Height = 1.2f, Kindles = .55f, Rests = 1.4f, Reach = 8,
        }),

        // how whoever leads a room answers a hero who keeps away
        level => Leap(85, level, 1, new(Effect: 6, Radius: 1.7f, Aims: .35f, Damage: 1.1f)
        {
            Metres = 13, Seconds = .6f, Rests = .8f, Reach = 14,
        }).With(("IfKeptOff", 2.5f)),

        // what the heroes do
        level => Multishot(21, level, 5, new(1, 5, Over: 50, Damage: 1.6f) { Reach = 9, Flash = 1 }),
        level => Row(22, level, "WaveOfForce", 8),
        level => Multishot(23, level, 4.5f, new(4, 1, Over: 0, Damage: 4) { Hook = true, Reach = 9, Flash = 1 }),

        // a shove with the shoulder, and no run: nobody has asked him to go anywhere
        level => Charge(24, level, 7, new(1.4f, Seconds: .12f, Width: 2.2f, Aims: 0, Damage: 5)),
        level => Multishot(25, level, 8, new(6, 12, Over: 360, Damage: .55f) { Push = 4, Reach = 4, Flash = 2 }),
        level => Multishot(26, level, 6, new(6, 12, Over: 360, Damage: 1) { Element = "Holy", Reach = 9, Flash = 2 }),
        level => Multishot(31, level, 6, new(1, 3, Over: 30, Damage: 1.5f) { Reach = 9, Flash = 1 }),
        level => Multishot(41, level, 5, new(17, 3, Over: 0, Damage: 1) { Scatter = 3, Reach = 9 }),
        level => Multishot(42, level, 4, new(19, 2, Over: 0, Damage: .7f) { Scatter = 1, Reach = 9 }),

        // from table to table, past the guest, and back to his place
        level => Charge(57, level, Rest(7, level), new(12, Seconds: 1.05f, Width: 2.2f, Aims: .75f, Damage: 2.2f)
        {
            MakesRounds = true, Rushes = 4, Look = Carpet, Rests = 1,
        }).Takes(.12f),

        // he serves who waits before his door, too
        level => Multishot(59, level, 5, new(30, 3, Over: 60, Damage: 1) { Aims = 1, Reach = 16 }),

        // what the bosses have learnt when they are met again on Medium: a turnstile to walk round with, a floor that slides to him, weights that come back,
        // a floor that cracks in a star, a table with one free seat, and flames that hunt
        level => Wings(91, level, Rest(9, level), new(Wings: 2, Abreast: 6, Aims: 1, Damage: 1.7f)
        {
            Steps = (16 + level / 20, .3f), Turn = 14, TurnsBack = true, Rests = .6f,
        }).Takes(.032f),
        level => Leap(92, level, Rest(9, level), new(Effect: 22, Radius: 3, Aims: .7f, Damage: 3.4f)
        {
            Metres = 20, Height = -4.6f, Seconds = 2.3f, Trail = 3, Rests = .5f, Reach = 16,
        }).With(("Slide", 3.2f), ("AtHome", true)).Takes(OfKeepersLeap(level)),
        level => Multishot(93, level, Rest(7, level), new(27, 5, Over: 150, Damage: 1.4f)
        {
            Reach = 12, Aims = 1, TurnsAt = 8, Rests = 1.6f,
        }).Takes(OfWeighbridge(level)),
        level => Lanes(94, level, Rest(9, level), new(Crack, 3, Width: 1.8f, Aims: 1, Damage: 2.8f)
        {
            Strikes = 16, Spread = 120, Waves = (2, .2f), Growth = 3, AimsAgain = true, Rests = 1,
        }).With(("AtHome", true)).Grows(1).Takes(.13f).Leads(),
        level => Row(95, level, "Seats", Rest(7, level), reach: 12).With(
            ("AreaEffectID", 12), ("SeatID", 18), ("Range", 1.5f), ("Rounds", 2), ("Interval", .6f), ("DamageMultiplier", 1.4f),
            ("TargetDuration", 1.1f), ("RestDuration", 1)).Takes(.11f).Leads(),
        level => Tremor(96, level, Rest(9, level), new(Effect: 14, Radius: 1, Aims: .5f, Damage: .9f)
        {
            Rows = (16, .11f), Metres = .62f, Turning = 9, Abreast = 3, Spread = 100, Reach = 16, Rests = 1.4f,
        }).Takes(.092f),

        // and by the time that he comes on Hard
        level => Leap(61, level, Rest(9, level), new(Effect: 8, Radius: 1, Aims: .8f, Damage: 2.4f)
        {
            Metres = 7, Seconds = .6f, Abreast = 7, Rests = .9f,
        }).Takes(OfGatepost(level)),
        level => Multishot(62, level, Rest(9, level), new(29, 6, Over: 360, Damage: .9f)
        {
            Nearest = 3.5f, Reach = 11, Bursts = (2, .8f), Turn = 30, Rests = 1.6f,
        }).Takes(OfKeeper(level)),
        level => Lanes(64, level, Rest(22, level), new(Light, 3, Width: 1.5f, Aims: 1.2f, Damage: 2)
        {
            Spread = 120, Burns = 4.2f, Turning = 34, TurnsBack = true, Reach = 16, Rests = 1,
        }).Takes(.15f),
        level => Row(65, level, "Slices", Rest(9, level), reach: 12).With(
            ("AreaEffectID", 19), ("Range", 11), ("Count", 8), ("Rounds", 2), ("Interval", .3f), ("DamageMultiplier", 1.3f),
            ("TargetDuration", 1.4f), ("RestDuration", 1)).Takes(.12f),
        level => Multishot(63, level, Rest(20, level), new(19, 3, Over: 90, Damage: .8f) { Nearest = 3.5f, Bursts = (2, 1.2f), Rests = 1.8f })
            .Takes(.12f),

        // what they keep for later in their fights
        level => Tremor(51, level, Rest(7, level), new(Effect: 8, Radius: .85f, Aims: 1.2f, Damage: 1.4f)
        {
            Rows = (3, .8f), Metres = 1.9f, Abreast = 9, Gap = 3, Closes = true, Rests = 1, Reach = AcrossCourt,
        }).Takes(OfGatepost(level)),
        level => Tremor(52, level, Rest(7, level), new(Effect: 9, Radius: .8f, Aims: .8f, Damage: level < 20 ? .9f : 1.3f)
        {
            Rows = (level switch { < 20 => 7, < Hard => 6, _ => 5 }, .34f), Metres = 1.45f, Turning = 14, Abreast = 5, Spread = 72, From = 7.5f,
            Rests = level < Hard ? 1 : 1.8f,
        }).Takes(OfKeeper(level)),

        // without its weights Weighbridge is as quick as the carts, and uses their doors
        level => Row(53, level, "Sidings", Rest(7, level), reach: 20).With(
            ("Speed", 15), ("Width", 2), ("Rushes", 3), ("Look", Rails), ("VFX", 12), ("DamageMultiplier", .8f + .002f * level), ("TargetDuration", .8f),
            ("RestDuration", 1.4f)).Takes(OfWeighbridge(level)),
        level => Multishot(54, level, Rest(level < Hard ? 7 : 12, level), new(19, 6, Over: 360, Damage: 1.6f)
        {
            Nearest = 3, Bursts = (level < Hard ? 3 : 2, 1.5f), Turn = 30, AimsAgain = true, Rests = level < Hard ? 1 : 1.8f,
        }).Takes(.13f),
        level => Lanes(55, level, Rest(5, level), new(Table, 1, Width: 2, Aims: .9f, Damage: 1.4f)
        {
            Strikes = 12, Apart = 4.4f, Waves = (3, .2f), Growth = 1, Reach = 12, Rests = 1,
        }).Takes(.11f).Leads(),
        level => Charge(58, level, 5, new(14, Seconds: 1.3f, Width: 2.4f, Aims: .8f, Damage: 1.7f)
        {
            MakesRounds = true, Look = Light, Rests = .4f, Reach = 16,
        }).Takes(OfLamp(level)),
        level => Lanes(66, level, Rest(11, level), new(Light, 1, Width: 1.6f, Aims: .8f, Damage: 1.5f)
        {
            Waves = (3, .25f), AimsAgain = true, Burns = .2f, Reach = 16, Rests = 1.4f,
        }).Takes(.092f),

        // and finds whoever stays on one spot, line by line until he leaves it
        level => Lanes(67, level, 3, new(Light, 1, Width: 1.6f, Aims: 1.2f, Damage: 1.5f)
        {
            Waves = (10, .25f), AimsAgain = true, Burns = .2f, Reach = 16, Rests = .4f,
        }).IfStays().Takes(.14f),

        // the end of all fights: each time that he turns his light it has one beam more
        level => Lanes(56, level, Rest(level < Hard ? 7.5f : 10, level), new(Light, 2, Width: 1.5f, Aims: 1.2f, Damage: 2)
        {
            Spread = 180, Most = 4, Burns = 4.2f, Turning = 30, Reach = 16, Rests = 1.4f,
        }).Takes(level <= 50 ? .125f : .1f),
    ];

    /// <summary>The first boss is met on Easy without armour, and strikes seldom: what he is about is learnt from one blow.</summary>
    private static float OfGatepost(int level) => level > 10 ? .055f : .16f;

    /// <summary>From Medium on his roots come in numbers.</summary>
    private static float OfKeeper(int level) => level switch { <= 10 => .11f, < Hard => .044f, _ => .038f };

    /// <summary>His body is more than a root, and is feared.</summary>
    private static float OfKeepersLeap(int level) => level switch { <= 10 => .22f, < Hard => .14f, _ => .12f };

    /// <summary>From Medium on she comes up more often.</summary>
    private static float OfDrill(int level) => level < 20 ? .15f : .13f;

    /// <summary>By the time that he comes on Hard each of his weights falls twice.</summary>
    private static float OfWeighbridge(int level) => level switch { < 20 => .17f, <= Hard => .27f, _ => .12f };

    /// <summary>On Medium he is the last of all, and on Hard more of them come together.</summary>
    private static float OfLamp(int level) => level switch { <= 30 => .15f, <= 50 => .165f, _ => .134f };

    /// <summary>Seconds for which each is announced.</summary>
    private static float OfFallingWeights(int level) => level switch { < 20 => 1.2f, <= Hard => 1.05f, _ => .85f };

    public static IEnumerable<SheetRow> Rows() =>
        from ability in Abilities
        from level in KeyLevels
        select ability(level);

    private static float Rest(float seconds, int level) => seconds * (1 - level / 200f);

    private static SheetRow Row(int id, int level, string type, float cooldown, float reach = 9, float nearest = 0) =>
        new(id, level / 10)
        {
            Class = $"Quendal.DataModel.GoogleSpreadsheets.{type}",
            Cells = [("Rank", level), ("ClassType", type), ("Cooldown", cooldown), ("MinDistanceForCast", nearest), ("MaxDistanceForCast", reach)],
        };

    /// <summary>Only at whoever stays in one corner.</summary>
    private static SheetRow IfStays(this SheetRow row) => row.With(("IfStays", true));

    /// <summary>Once a boss is wounded there are so many rushes or waves more of it.</summary>
    private static SheetRow Grows(this SheetRow row, int later) => row.With(("Later", later));

    /// <summary>Of the hero's full health on Medium, whatever he wears.</summary>
    private static SheetRow Takes(this SheetRow row, float share) => row.With(("Share", share));

    /// <summary>From Medium on it means where the hero is walking to.</summary>
    private static SheetRow Leads(this SheetRow row) => row.With(("Leads", true));

    /// <summary>Or cannot be run at.</summary>
    private static SheetRow IfHoldsOut(this SheetRow row) => row.IfStays().With(("IfCutOff", true));

    private static SheetRow Charge(int id, int level, float cooldown, Dash d) =>
        Row(id, level, "Charge", cooldown, d.Reach, d.Nearest).With(
            ("DamageMultiplier", d.Damage), ("Distance", d.Metres), ("Duration", d.Seconds), ("Width", d.Width), ("TargetDuration", d.Aims),
            ("Rushes", d.Rushes), ("MakesRounds", d.MakesRounds), ("InRow", d.InRow), ("Returns", d.Returns), ("Look", d.Look), ("Track", d.Track),
            ("RestDuration", d.Rests));

    private static SheetRow Leap(int id, int level, float cooldown, Landing l) =>
        Row(id, level, "Leap", cooldown, l.Reach).With(
            ("AreaEffectID", l.Effect), ("Range", l.Radius), ("DamageMultiplier", l.Damage), ("Distance", l.Metres), ("Height", l.Height),
            ("Duration", l.Seconds), ("VFX", l.Trail), ("TargetDuration", l.Aims), ("RestDuration", l.Rests), ("IfStands", l.IfStands),
            ("Bursts", l.Bursts), ("Abreast", l.Abreast));

    private static SheetRow FireRun(int id, int level, float cooldown, Flames f) =>
        Row(id, level, "FireRun", cooldown, f.Reach).With(
            ("AreaEffectID", f.Effect), ("Range", f.Radius), ("DamageMultiplier", f.Damage), ("Radius", f.Round), ("Arc", f.Arc), ("Speed", f.Speed),
            ("Height", f.Height), ("TargetDuration", f.Kindles), ("RestDuration", f.Rests));

    private static SheetRow Tremor(int id, int level, float cooldown, Quake q) =>
        Row(id, level, "Tremor", cooldown, q.Reach).With(
            ("AreaEffectID", q.Effect), ("Range", q.Radius), ("DamageMultiplier", q.Damage), ("Rows", q.Rows.Count), ("Interval", q.Rows.Seconds),
            ("Stride", q.Metres), ("Turning", q.Turning), ("Growth", q.Growth), ("Abreast", q.Abreast), ("Spread", q.Spread), ("Gap", q.Gap),
            ("Closes", q.Closes), ("From", q.From), ("Returns", q.Returns), ("TargetDuration", q.Aims), ("RestDuration", q.Rests));

    private static SheetRow Wings(int id, int level, float cooldown, Gate g) =>
        Row(id, level, "Wings", cooldown, g.Reach).With(
            ("AreaEffectID", 8), ("Range", .85f), ("DamageMultiplier", g.Damage), ("Wings", g.Wings), ("Abreast", g.Abreast), ("Stride", 1.45f),
            ("Gap", g.Gap), ("Steps", g.Steps.Count), ("Interval", g.Steps.Seconds), ("Turning", g.Turn), ("TurnsBack", g.TurnsBack),
            ("TargetDuration", g.Aims), ("RestDuration", g.Rests));

    private static SheetRow Lanes(int id, int level, float cooldown, Way w) =>
        Row(id, level, "Lanes", cooldown, w.Reach).With(
            ("Look", w.Look), ("AreaEffectID", w.Strikes), ("Count", w.Count), ("Spread", w.Spread), ("Apart", w.Apart), ("Length", w.Metres),
            ("Width", w.Width), ("Waves", w.Waves.Count), ("Interval", w.Waves.Seconds), ("AimsAgain", w.AimsAgain), ("Burns", w.Burns),
            ("Turning", w.Turning), ("TurnsBack", w.TurnsBack), ("Most", w.Most), ("Growth", w.Growth),
            ("DamageMultiplier", w.Damage), ("TargetDuration", w.Aims), ("RestDuration", w.Rests));

    private static SheetRow Gaze(int id, int level, float cooldown, Look l) =>
        Row(id, level, "Gaze", cooldown, l.Reach).With(
            ("AreaEffectID", 27), ("Range", l.Reach + 1), ("Duration", l.Seconds), ("DamageMultiplier", l.Damage), ("TargetDuration", l.Aims),
            ("RestDuration", l.Rests));

    private static SheetRow Refuge(int id, int level, float cooldown, Lamp l) =>
        Row(id, level, "Refuge", cooldown, l.Reach).With(
            ("AreaEffectID", l.Effect), ("Range", l.Radius), ("DamageMultiplier", l.Damage), ("TargetDuration", l.Aims), ("RestDuration", l.Rests));

    private static SheetRow Nova(int id, int level, float cooldown, Ring r) =>
        Row(id, level, "LightningNova", cooldown).With(
            ("ProjectileGraphicsID", 18), ("ProjectileHitEffectID", 0), ("ProjectilesCount", r.Lanes),
            ("ProjectileDamage", Rounded(r.Damage * Sharp(level))), ("ProjectileSpeed", r.Speed), ("ProjectileRange", r.Metres), ("TargetDuration", r.Aims));

    private static SheetRow Multishot(int id, int level, float cooldown, Volley v) =>
        Row(id, level, "Multishot", cooldown, v.Reach, v.Nearest).With(
            ("ProjectileID", v.Projectile), ("ProjectileCount", v.Count), ("ProjectileTargetOffset", v.Scatter),
            ("ProjectileAngleOffset", v.Offset), ("ProjectileAngle", v.Angle), ("ProjectileRandomAngleOffset", 0),
            ("ProjectileBurstCount", v.Bursts.Count), ("ProjectileBurstInterval", v.Bursts.Seconds),
            ("ProjectileHitsToDestroy", 1), ("ProjectileBounces", 0), ("Channelling", false), ("AttackRange", v.TurnsAt), ("DamageMultiplier", v.Damage),
            ("NotAiming", false), ("AimingBursts", v.AimsAgain), ("BurstProjectileAngleOffset", v.Turn > 0),
            ("Knockback", v.Push > 0), ("KnockbackDistance", v.Push), ("KnockbackDuration", v.Push > 0 ? .25f : 0),
            ("GraplingHook", v.Hook), ("VFX", v.Flash), ("DamageType", v.Element), ("TargetDuration", v.Aims),
            ("Look", v.Look), ("RestDuration", v.Rests));

    private sealed record Dash(float Metres, float Seconds, float Width, float Aims, float Damage)
    {
        public int Rushes { get; init; } = 1;
        public bool MakesRounds { get; init; }

        /// <summary>Those beside him rush with him.</summary>
        public bool InRow { get; init; }

        /// <summary>The marker of his way, and the area effect that it leaves behind; 0 for the plain one and for none.</summary>
        public int Look { get; init; }

        public int Track { get; init; }

        /// <summary>Every second time he comes back.</summary>
        public bool Returns { get; init; }

        /// <summary>Whom he touches he need not run at.</summary>
        public float Nearest { get; init; }

        /// <summary>How far away his enemy may be.</summary>
        public float Reach { get; init; } = 9;

        /// <summary>Seconds in which he can be struck back.</summary>
        public float Rests { get; init; }
    }

    /// <summary>A blow on a whole circle, after a leap into it or without one.</summary>
    private sealed record Landing(int Effect, float Radius, float Aims, float Damage)
    {
        public float Metres { get; init; }

        /// <summary>Negative for a way through the ground.</summary>
        public float Height { get; init; } = 2.2f;

        public float Seconds { get; init; }

        /// <summary>The effect that shows the way.</summary>
        public int Trail { get; init; }

        public float Rests { get; init; }
        public float Reach { get; init; } = 7.5f;

        /// <summary>Only at somebody who has stood for so many seconds.</summary>
        public float IfStands { get; init; }

        /// <summary>He does not outlive it.</summary>
        public bool Bursts { get; init; }

        /// <summary>Circles side by side.</summary>
        public int Abreast { get; init; } = 1;
    }

    /// <summary>Fire that is left behind on a run round the enemy.</summary>
    private sealed record Flames(int Effect, float Radius, float Damage)
    {
        /// <summary>The radius of the run, the degrees that it covers, and its metres a second.</summary>
        public float Round { get; init; }
        public float Arc { get; init; }
        public float Speed { get; init; }

        /// <summary>Of whoever flies.</summary>
        public float Height { get; init; }

        /// <summary>Seconds until the floor burns.</summary>
        public float Kindles { get; init; }

        public float Rests { get; init; }
        public float Reach { get; init; } = 6;
    }

    /// <summary>Circles that are struck row by row, farther and farther away from the caster.</summary>
    private sealed record Quake(int Effect, float Radius, float Aims, float Damage)
    {
        public (int Count, float Seconds) Rows { get; init; }

        /// <summary>From one row to the next.</summary>
        public float Metres { get; init; }

        /// <summary>The degrees by which each row bends towards the enemy.</summary>
        public float Turning { get; init; }

        /// <summary>By this share of the radius each row's circles are larger than the last.</summary>
        public float Growth { get; init; }

        public int Abreast { get; init; } = 1;

        /// <summary>Degrees between neighbours that go their own ways.</summary>
        public float Spread { get; init; }

        public float Reach { get; init; } = 12;

        /// <summary>The circles that are missing in each row.</summary>
        public int Gap { get; init; }

        /// <summary>Others come from behind the enemy.</summary>
        public bool Closes { get; init; }

        /// <summary>Metres round the enemy from which they come.</summary>
        public float From { get; init; }

        /// <summary>Each strikes twice.</summary>
        public bool Returns { get; init; }

        public float Rests { get; init; }
    }

    /// <summary>Wings of a gate that turn round the caster.</summary>
    private sealed record Gate(int Wings, int Abreast, float Aims, float Damage)
    {
        public (int Count, float Seconds) Steps { get; init; }

        /// <summary>Degrees a step.</summary>
        public float Turn { get; init; }

        public bool TurnsBack { get; init; }

        /// <summary>Blows that are missing in each wing.</summary>
        public int Gap { get; init; }

        public float Reach { get; init; } = AcrossCourt;
        public float Rests { get; init; }
    }

    /// <summary>Whole lanes that are struck, beside each other or all round.</summary>
    private sealed record Way(int Look, int Count, float Width, float Aims, float Damage)
    {
        /// <summary>The area effect that is seen along them as they are struck; 0 for none.</summary>
        public int Strikes { get; init; }

        /// <summary>Degrees between neighbours, or metres between those that lie side by side.</summary>
        public float Spread { get; init; }

        public float Apart { get; init; }
        public float Metres { get; init; } = 16;

        /// <summary>From one blow to the next warning.</summary>
        public (int Count, float Seconds) Waves { get; init; } = (1, 0);

        public bool AimsAgain { get; init; }

        /// <summary>Seconds for which they go on striking, and the degrees by which they turn in each.</summary>
        public float Burns { get; init; }

        public float Turning { get; init; }
        public bool TurnsBack { get; init; }

        /// <summary>One more with each cast, up to so many; 0 for always as many.</summary>
        public int Most { get; init; }

        /// <summary>So many more with each wave.</summary>
        public int Growth { get; init; }

        public float Reach { get; init; } = 9;
        public float Rests { get; init; }
    }

    /// <summary>A look at whoever moves, for so many seconds.</summary>
    private sealed record Look(float Seconds, float Aims, float Damage)
    {
        public float Reach { get; init; } = 10;
        public float Rests { get; init; } = 1.2f;
    }

    /// <summary>A light of that radius, outside of which everything is struck.</summary>
    private sealed record Lamp(int Effect, float Radius, float Aims, float Damage)
    {
        public float Reach { get; init; } = 12;
        public float Rests { get; init; } = 1;
    }

    /// <summary>Shots in all directions that fly out and back.</summary>
    private sealed record Ring(int Lanes, float Damage)
    {
        public float Aims { get; init; }
        public float Metres { get; init; } = 9;
        public float Speed { get; init; } = 6;
    }

    /// <summary>A shot of several projectiles, spread over an angle.</summary>
    private sealed record Volley(int Projectile, int Count, float Over, float Damage)
    {
        public (int Count, float Seconds) Bursts { get; init; } = (1, 0);
        public float Turn { get; init; }
        public float Scatter { get; init; }
        public float Push { get; init; }

        /// <summary>From farther away a hero could not answer.</summary>
        public float Reach { get; init; } = 7.5f;

        /// <summary>The distance at which a boomerang turns round.</summary>
        public float TurnsAt { get; init; } = 9;

        /// <summary>Seconds for which everybody sees where the first burst will fly.</summary>
        public float Aims { get; init; }

        /// <summary>The marker of the lines; 0 for the plain one.</summary>
        public int Look { get; init; }

        /// <summary>The least distance at which it is used: at arm's length a whole fan strikes at once.</summary>
        public float Nearest { get; init; }

        public bool AimsAgain { get; init; }

        /// <summary>Seconds in which he can be struck back.</summary>
        public float Rests { get; init; }

        public bool Hook { get; init; }
        public string Element { get; init; } = "Physical";

        /// <summary>The effect at the muzzle; -1 for none.</summary>
        public int Flash { get; init; } = -1;

        /// <summary>Between neighbours; a full circle has one gap more than a fan.</summary>
        public float Angle => Over >= 360 ? Over / Count : Count > 1 ? Over / (Count - 1) : 0;

        /// <summary>A ring with an even number of shots has a gap straight ahead: turned by half a gap, one of them flies at the target.</summary>
        public float Offset => Turn == 0 && Over >= 360 && Count % 2 == 0 ? Angle / 2 : Turn;
    }
}
