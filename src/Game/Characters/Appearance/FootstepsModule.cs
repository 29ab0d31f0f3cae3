using Quendal.Core;

namespace Quendal.Characters;

// unfinished
internal sealed class FootstepsModule : BaseModule
{
    /// <summary>Its first sound is a step.</summary>
    internal SoundController? _soundController;

    internal float _stepsInterval = 0.35f;
}
