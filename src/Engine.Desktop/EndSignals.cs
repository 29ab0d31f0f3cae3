using System.Runtime.InteropServices;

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
        _registrations = Array.ConvertAll(signals, signal => PosixSignalRegistration.Create(signal, Hear));
    }

    public void Dispose()
    {
        _ended.Set();
        foreach (var registration in _registrations)
            registration.Dispose();
    }

    /// <summary>Runs on another thread, and waits there: Windows ends the program as soon as this returns.</summary>
    private void Hear(PosixSignalContext signal)
    {
        Host.Quit();
        signal.Cancel = _ended.Wait(Patience);
    }
}
