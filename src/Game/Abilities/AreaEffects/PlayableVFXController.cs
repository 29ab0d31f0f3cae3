namespace Quendal.Abilities;

/// <summary>An effect in several steps.</summary>
internal sealed class PlayableVFXController : BaseVFXController
{
    internal required Timeline _director;

    public override void Play() => _director.Play();
}
