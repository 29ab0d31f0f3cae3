using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A creature's blows sound as its body does.</summary>
internal sealed class BlowVoice : SoundController
{
    private SoundController? _body;

    /// <summary>Holds the body once the creature has one.</summary>
    public required SceneObject Graphics { get; init; }

    public override void Play(int type)
    {
        _body ??= Graphics.FirstBelow<SoundController>();
        _body?.Play((int)BodySound.Strike);
    }
}
