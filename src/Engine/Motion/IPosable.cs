namespace Quendal.Engine;

/// <summary>A body that knows movements by name.</summary>
public interface IPosable
{
    /// <summary>
    /// Begins a clip; an unknown one is ignored, and the base clip that is already playing goes on. <paramref name="seconds"/> stretches one that plays once.
    /// </summary>
    void Play(string clip, float seconds = 0);

    /// <summary>The speed of the base clip: a slowed creature also walks slowly.</summary>
    float Speed { get; set; }

    void Advance(float seconds);
}
