using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Holds a character's body and hands its animator to the <see cref="CharacterAnimator"/>, whichever of the two is there first.</summary>
internal abstract class BaseGraphicsModule : BaseModule
{
    internal required SceneObject _graphicsParent;

    private CharacterAnimator? _characterAnimator;
    private Animator? _cachedAnimator;

    public SceneObject GraphicsParent => _graphicsParent;

    public override void Initialize()
    {
        base.Initialize();
        _characterAnimator = Controller.GetModule<CharacterAnimator>();
        if (_cachedAnimator is not null)
            _characterAnimator?.Animator = _cachedAnimator;
    }

    /// <summary>The body keeps its local position and rotation.</summary>
    protected void AttachBody(SceneObject body)
    {
        body.AttachTo(_graphicsParent, Keep.Local);
        _cachedAnimator = body.FirstBelow<Animator>();
        _characterAnimator?.Animator = _cachedAnimator;
    }
}
