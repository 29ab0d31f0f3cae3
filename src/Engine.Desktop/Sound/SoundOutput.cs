using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quendal.Engine.Synthesis;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Plays <see cref="Mixer.Main"/> on the sound device. The device's own thread fetches the samples, so a slow frame leaves no gap. One at a time; a machine
/// without a sound device plays on in silence.
/// </summary>
public sealed unsafe class SoundOutput : IDisposable
{
    private const int BitsOfSample = 32, Channels = 2;

    private readonly AudioStream _stream;

    private SoundOutput()
    {
        _stream = Raylib.LoadAudioStream(Synth.Rate, BitsOfSample, Channels);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Mixer.Main.SetHeard(true);
        Raylib.PlayAudioStream(_stream);
    }

    /// <summary>Opens the device and begins to make the effects. Null, and a line in the log, when there is no device.</summary>
    public static SoundOutput? Open()
    {
        NativeSoundLog.Silence();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("No sound device: the game plays on in silence.");
            return null;
        }
        MakeEffects();
        return new SoundOutput();
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
        Mixer.Main.SetHeard(false);
    }

    /// <summary>Synthesises the effects in the background during the start; an effect that is played before it is ready stays silent.</summary>
    private static void MakeEffects() => Task.Run(() =>
    {
        try
        {
            SoundLibrary.MakeEffects();
        }
        catch (Exception failure)
        {
            News.Post(() => Log.Error("Sound effects", failure));
        }
    });

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => Mixer.Main.Mix(new Span<float>(buffer, (int)frames * Channels));
}
