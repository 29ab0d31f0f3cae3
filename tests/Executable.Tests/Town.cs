using System.Numerics;
using Playing;
using Quendal.Core;

namespace Executable.Tests;

/// <summary>The town as a player left it a moment ago, with no greeting due. It runs without a window, and tells where its buttons stand in one.</summary>
internal sealed class Town : IDisposable
{
    private readonly TestHost _host = new(utc: DateTime.UtcNow);

    public Town()
    {
        _ = new Session(_host, Past.Beginner with { Level = 3 }); // nothing is advised before Play
        _host.Until(() => Session.IsInTown, limit: 20);
        var windows = Session.Get<WindowManager>();
        for (var quiet = 0; quiet < 50; quiet++)
        {
            if (windows.FocusedWindow is { } greeting)
            {
                windows.Close(greeting);
                quiet = 0;
            }
            _host.Step();
        }
        SaveSystem.Save();
    }

    /// <summary>Lets the player of that machine come back to it.</summary>
    public static void MoveTo(Machine machine)
    {
        foreach (var file in Directory.GetFiles(Files.UserFolder, "*", SearchOption.AllDirectories))
        {
            var copy = machine.InFolder(Path.GetRelativePath(Files.UserFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    /// <summary>In pixels from the upper left corner of a window of that size.</summary>
    public Vector2 Find(string button, Vector2 window)
    {
        Screen.Size = window;
        _host.Step(2);
        var place = Hands.ButtonsFor(button).First().Node.Corners.Center;
        return place with { Y = window.Y - place.Y };
    }

    public void Dispose() => _host.Dispose();
}
