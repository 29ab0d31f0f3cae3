/*
 * Runs the one command given as argument and returns 0 when it succeeds, or 1 for findings, broken
 * limits or an unknown command, so a calling script can stop there.
 */
using System.Diagnostics;
using Quendal.Sheets;

switch (args)
{
    case ["write"]:
        GeneratedSheets.Write(Console.WriteLine);
        return 0;

    case ["check"]:
        var check = DataCheck.Run();
        foreach (var finding in check.Findings)
            Console.WriteLine(finding);
        // Findings end the run here, before the database is built from the same data.
        if (check.Findings.Count > 0)
        {
            Console.WriteLine($"{check.Findings.Count} findings");
            return 1;
        }

        // The built database is dropped; only its time is reported.
        var watch = Stopwatch.StartNew();
        DataCheck.ReadDatabase();
        Console.WriteLine($"{Catalogue.All.Count} sheets and all texts are sound; the design database was built in {watch.ElapsedMilliseconds} ms");
        return 0;

    case ["balance"]:
        var campaign = Reckoning.Play(DataCheck.ReadDatabase());
        Reckoning.Print(campaign, Console.WriteLine);
        foreach (var fault in campaign.OutsideLimits)
            Console.WriteLine($"outside the limits: {fault}");
        return campaign.OutsideLimits.Any() ? 1 : 0;

    // The patterns match exactly one lower-case word, so no argument, "Write" or "check all" end
    // here.
    default:
        Console.WriteLine("""
            write      writes the generated rows of the design sheets anew; rows written by hand stay
            check      reads all sheets and texts, builds the game's data and tests its rules
            balance    plays the campaign as one average player and tests the time that fights and runs take
            """);
        return 1;
}
