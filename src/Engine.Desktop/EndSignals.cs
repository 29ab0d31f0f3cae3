using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Quendal.Engine.Desktop;

/// <summary>Ctrl+C, a closed terminal and a system that shuts down end the game as closing its window does: it saves first.</summary>
public sealed class EndSignals : IDisposable
{
    /// <summary>A game that has not ended within this time is hung, and the signal takes its usual course.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private readonly ManualResetEventSlim _ended = new();
    private readonly PosixSignalRegistration[] _registrations;

    public EndSignals()
    {
        PosixSignal[] signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];
        _registrations = Array.ConvertAll(signals, kind => PosixSignalRegistration.Create(kind, signal => signal.Cancel = End()));

        // a program with a window gets no signal when Windows shuts down or the player signs out
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded += (_, _) => End();
    }

    public void Dispose()
    {
        _ended.Set();
        foreach (var registration in _registrations)
            registration.Dispose();
    }

    /// <summary>Runs on another thread, and waits there: Windows ends the program as soon as this returns. False when the game did not end in time.</summary>
    private bool End()
    {
        Host.Quit();
        return _ended.Wait(Patience);
    }
}
