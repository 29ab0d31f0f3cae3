/*
 * Gives a test a fresh temporary user folder; Dispose notes its path before resetting the statics,
 * then deletes it with its content.
 */
namespace Quendal.Engine.Tests;

/// <summary>A user folder for one test, gone afterwards.</summary>
public abstract class OwnFolder : IDisposable
{
    protected OwnFolder() => Files.UserFolder = Directory.CreateTempSubdirectory("quendal-").FullName;

    public virtual void Dispose()
    {
        var folder = Files.UserFolder;
        Statics.Reset();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
