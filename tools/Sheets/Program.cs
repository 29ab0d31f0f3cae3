using Quendal.Sheets;

switch (args)
{
    case ["write"]:
        GeneratedSheets.Write(Console.WriteLine);
        return 0;
    default:
        Console.WriteLine("""
            Sheets write      writes the generated rows of the design sheets anew; rows written by hand stay
            """);
        return 1;
}
