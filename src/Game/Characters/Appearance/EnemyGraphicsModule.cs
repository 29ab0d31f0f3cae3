using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>Dresses a creature in the body that its factory loaded.</summary>
internal sealed class EnemyGraphicsModule : BaseModule
{
    /// <summary>The highest that the chest point may be: seen from above, a higher one would cover whoever stands behind the body.</summary>
    private const float HighestChest = 0.8f;

    internal required SceneObject _graphicsParent;

    /// <summary>Shown once the body is set.</summary>
    internal SceneObject? _shadow;

    /// <summary>The anchor of the bars; placed at the top of the body.</summary>
    internal SceneObject? _top;

    /// <summary>The anchor of floating numbers.</summary>
    internal SceneObject? _chest;

    /// <summary>The mark around its feet, made for a body of common size.</summary>
    internal SceneObject? _aim;

    private CharacterAnimator? _characterAnimator;
    private Animator? _cachedAnimator;

    public SceneObject GraphicsParent => _graphicsParent;

    public SceneObject? Body { get; private set; }

    /// <summary>The object tagged as the body's weapon, or null.</summary>
    public SceneObject? Weapon { get; set; }

    public SceneObject? Shiled { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _characterAnimator = Controller.GetModule<CharacterAnimator>();
        if (_cachedAnimator is not null)
            _characterAnimator?.Animator = _cachedAnimator;
    }

    /// <summary>Keeps the placement that the body's maker gave it.</summary>
    public void SetBody(SceneObject? body)
    {
        Body = body;
        if (body is null)
            return;
        body.AttachTo(_graphicsParent, Keep.Local);
        _cachedAnimator = body.GetBelow<Animator>().FirstOrDefault();
        _characterAnimator?.Animator = _cachedAnimator;
        Weapon = body.FindBelow(Tags.Weapon) ?? Weapon;
        Shiled = body.FindBelow(Tags.Shield) ?? Shiled;
        _shadow?.Active = true;
        if (body.Get<BodySize>() is { } size)
            MakeRoom(size);
    }

    private void MakeRoom(BodySize size)
    {
        if (Controller.Object.Get<CharacterCapsule>() is { } capsule)
            (capsule.Radius, capsule.Height) = (size.Radius, size.Height);
        if (Controller.Object.Get<GroundAgent>() is { } agent)
            agent.Radius = size.Reach;
        _top?.LocalPosition = new Vector3(0, size.Height + 0.3f, 0);
        _chest?.LocalPosition = new Vector3(0, Math.Min(size.Height * 0.4f, HighestChest), 0);
        _aim?.LocalScale = new Vector3(size.Radius / BodySize.Common);
        _shadow?.LocalScale = new Vector3(size.Reach / BodySize.Common);
    }
}
