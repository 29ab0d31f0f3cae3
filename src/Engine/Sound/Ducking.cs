using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>Lowers the music while a big effect or a reward is heard.</summary>
internal sealed class Ducking
{
    private const float Depth = -6, SecondsDown = 0.04f, SecondsBack = 0.4f;

    private float _decibels;

    /// <summary>The music's gain for the next <paramref name="frames"/>.</summary>
    public float Next(List<Voice> voices, long now, int frames)
    {
        var isWanted = false;
        foreach (var voice in voices)
            isWanted |= voice.Clip.DucksMusic && voice.StartsAt < now + frames && !voice.IsStopping;
        var step = -Depth * frames / Synth.Rate;
        _decibels = isWanted ? Math.Max(Depth, _decibels - step / SecondsDown) : Math.Min(0, _decibels + step / SecondsBack);
        return (float)Signal.Gain(_decibels);
    }
}
