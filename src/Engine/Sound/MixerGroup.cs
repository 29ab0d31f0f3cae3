using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>Sounds whose level is set together.</summary>
public sealed class MixerGroup
{
    internal MixerGroup(string name) => Name = name;

    public string Name { get; }

    /// <summary>Decibels, from -100, which is silent, to 0.</summary>
    public float Level
    {
        get;
        set
        {
            field = float.IsNaN(value) ? Mixer.Silent : Math.Clamp(value, Mixer.Silent, 0);
            Gain = field <= Mixer.Silent ? 0 : (float)Signal.Gain(field);
        }
    }

    internal float Gain { get; private set; } = 1;
}
