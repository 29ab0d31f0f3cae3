/*
 * Chooses a tool by the first argument and hands it the remaining ones as names. The output folder
 * is created before the arguments are looked at, and an unknown command prints the help and ends
 * with exit code 1.
 */
using SoundLab;

var folder = Directory.CreateDirectory(Path.Combine("out", "sound")).FullName;
switch (args)
{
    case ["effects", .. var names]:
        Effects.Run(folder, names);
        break;
    case ["songs", .. var names]:
        Songs.Run(folder, names);
        break;
    case ["notes", .. var names]:
        Counterpoint.Run(names);
        break;
    // Matches only without further arguments; "game" followed by anything prints the help.
    case ["game"]:
        new Game(folder).Run();
        break;
    default:
        Console.WriteLine("""
            effects [NAME...]   measures effects, names their faults, writes each as .wav with a picture
            songs [NAME...]     the same for songs, and how loud each instrument is
            notes [NAME...]     reads the score of songs and marks what breaks the rules of counterpoint
            game                plays the game: how loud its places are, and which sounds are covered by others
            """);
        return 1;
}
Console.WriteLine($"Written to {Path.GetRelativePath(".", folder)}");
return 0;
