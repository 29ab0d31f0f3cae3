/*
 * Runs play-throughs from the command line, with the first argument choosing what is played. The
 * switch takes the campaign words first, hands the remaining arguments to CampaignCommands and
 * ends with 0 unless that call throws. Any other word falls through to the table of journeys,
 * where the one found by name is called with one seed after another. The exit code is 1 when a
 * journey threw or no name matched.
 */
using System.Diagnostics;
using Playing;

switch (args)
{
    case ["campaign", .. var details]:
        CampaignCommands.Play(details);
        return 0;
    // Three words share this branch, so args[0] is read again to pick the skill; "tries" falls to
    // the last arm and plays as Quick.
    case ["tries" or "practised" or "novice", .. var details]:
        CampaignCommands.Try(details, args[0] switch { "novice" => Skill.Novice, "practised" => Skill.Practised, _ => Skill.Quick });
        return 0;
    case ["idle", .. var details]:
        CampaignCommands.Idle(details);
        return 0;
    case ["stroll", .. var details]:
        CampaignCommands.Stroll(details);
        return 0;
    case ["bosses", .. var details]:
        CampaignCommands.MeetBosses(details);
        return 0;
    case ["tolls", .. var details]:
        CampaignCommands.CountTolls(details);
        return 0;
    case ["captains", .. var details]:
        CampaignCommands.MeetLeaders(details);
        return 0;
    case ["evenings", .. var details]:
        CampaignCommands.SpendEvenings(details);
        return 0;
    case ["deeds", .. var details]:
        CampaignCommands.WeighDeeds(details);
        return 0;
}

// Plays without a window, one journey for each seed: dotnet run -c Release --project tests/Playing -- runs 100
(string Name, Func<int, string> Play, string Meaning)[] journeys =
[
    ("runs", Journey.Whole, "from the first start through the first dungeon to the town, where the loot must be"),
    ("kills", Interruption.Killed, "the program dies in some dungeon and must go on from the last checkpoint"),
    ("closes", Interruption.Closed, "the same, but the player closes the window"),
    ("veterans", Veteran.Run, "any dungeon, with whatever power-ups and curses chance deals"),
    ("survey", Survey.Run, "all ten dungeons on all difficulties, with every place in reach"),
    ("casts", Casts.Run, "who comes to each fight of dungeons 1 to 6 on Easy, Medium and Hard, how many, and with how much health"),
    ("finales", Finales.Run, "fights of dungeons 2 to 6 on Medium and Hard: how long they last, how far up the room, and how long the last stands alone"),
    ("openings", Openings.Run, "the same fights: seconds from the first creature of each wave until somebody announces something"),
    ("nights", Nights.Run, "the long nights as a veteran: his least health in each wave"),
    ("hardnights", Nights.RunOnHard, "the same as somebody who has come to Hard"),
    ("firstnights", Nights.RunFirst, "first long nights, of heroes who are poorly, usually and richly dressed in turn, and of one who owns everything"),
    ("machines", TwoMachines.Run, "two installations on one cloud folder: no progress gives way unasked to another that lacks a part of it"),
    ("monkey", Monkey.Run, "random keys, clicks, kills and clock changes: no error, no dead end, no goods from nowhere"),
];
var journey = Array.Find(journeys, candidate => candidate.Name == args.FirstOrDefault());
// Array.Find gives a default tuple when no name matches, also without arguments, so a null Play
// means that there is nothing to run.
if (journey.Play is not { } play)
{
    foreach (var (name, _, meaning) in journeys)
        Console.WriteLine($"{name} [count] [first seed]: {meaning}");
    Console.WriteLine(CampaignCommands.Usage);
    return 1;
}

// "runs 100 7" plays seeds 7 to 106. Text that is no number throws here, outside the try, before
// any journey starts.
var (count, first) = (args.Length > 1 ? int.Parse(args[1]) : 50, args.Length > 2 ? int.Parse(args[2]) : 1);
var failed = 0;
for (var seed = first; seed < first + count; seed++)
{
    var watch = Stopwatch.StartNew();
    try
    {
        // The holes are filled from left to right, so the time is read after the journey has
        // ended. If play throws, nothing of this line is printed.
        Console.WriteLine($"{seed,4}  {play(seed)}  {watch.Elapsed.TotalSeconds:N1} s");
    }
    catch (Exception failure)
    {
        // A journey reports failure by throwing; catching it for each seed lets the later ones
        // still run.
        failed++;
        Console.WriteLine($"{seed,4}  {failure.Message}");
    }
}

if (journey.Name == "monkey")
    Console.WriteLine(Monkey.AllReached);
Console.WriteLine($"{count - failed} of {count} as they should be");
// A count of 0 skips the loop and so ends with 0.
return failed == 0 ? 0 : 1;
