using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>Keeps a busy fight clear: not everything that could be heard is played.</summary>
internal sealed class VoiceLimits
{
    private const int MostVoices = 24;
    private const int MostOfAName = 4;
    private const int ShortestGap = Synth.Rate * 40 / 1000;

    private readonly Dictionary<string, (long StartsAt, int Variation)> _recent = [];

    /// <summary>
    /// Whether a clip may start; older voices may have to stop for it. Loops and songs always may, because nobody would start them again.
    /// </summary>
    public bool Admit(SoundClip clip, bool loop, long startsAt, List<Voice> voices)
    {
        if (loop || clip is SongClip)
            return true;
        if (_recent.TryGetValue(clip.Name, out var last) && Math.Abs(startsAt - last.StartsAt) < ShortestGap)
            return false;

        int all = 0, alike = 0;
        Voice? oldestAlike = null, weakest = null;
        foreach (var voice in voices)
        {
            if (voice.Loop || voice.IsStopping || voice.Clip is SongClip)
                continue;
            all++;
            if (voice.Clip.Name == clip.Name && alike++ == 0)
                oldestAlike = voice;
            if (weakest is null || voice.Clip.GivesWay && !weakest.Clip.GivesWay)
                weakest = voice;
        }
        if (alike >= MostOfAName)
            oldestAlike!.IsStopping = true;
        else if (all >= MostVoices)
        {
            if (clip.GivesWay && !weakest!.Clip.GivesWay)
                return false;
            weakest!.IsStopping = true;
        }
        return true;
    }

    /// <summary>Any variation but the one that was played last.</summary>
    public int NextVariation(SoundClip clip, long startsAt)
    {
        var variation = 0;
        if (clip.Variations > 1)
        {
            var isFirst = !_recent.TryGetValue(clip.Name, out var last);
            variation = Dice.Looks.Int(0, isFirst ? clip.Variations : clip.Variations - 1);
            if (!isFirst && variation >= last.Variation)
                variation++;
        }
        _recent[clip.Name] = (startsAt, variation);
        return variation;
    }

    /// <summary>Of many equal loops only the first few are heard; the others run on and take their places.</summary>
    public static bool IsDrowned(Voice voice, List<Voice> voices)
    {
        if (!voice.Loop)
            return false;
        var before = 0;
        foreach (var other in voices)
        {
            if (other == voice)
                return false;
            if (other.Loop && !other.IsStopping && other.Clip.Name == voice.Clip.Name && ++before == MostOfAName)
                return true;
        }
        return false;
    }

    public void Reset() => _recent.Clear();
}
