using Quendal.Data;

namespace Quendal.SaveTorture;

/// <summary>A game that does nothing but save, every third time with the backup. It tells each save that is done.</summary>
internal static class SavingGame
{
    /// <summary>The product whose count is the number of the save.</summary>
    public const int Number = 1;

    public static void Run(string folder)
    {
        Files.UserFolder = folder;
        var storage = new SaveGameStorage();
        if (storage.Load() is null)
        {
            storage.Save(SampleSave.Make().Serialize());
            storage.Load();
        }

        using var told = Console.OpenStandardOutput();
        for (var number = storage.Current!.ProductsCount.GetValueOrDefault(Number) + 1; ; number++)
        {
            storage.Current.ProductsCount[Number] = number;
            storage.Save(invokeCloudSave: number % 3 == 0);
            Errands.Disk.Finish();
            told.Write(BitConverter.GetBytes(number));
        }
    }
}
