using Quendal.Data;

namespace Quendal.Characters;

/// <summary>Dresses a creature in the body that its factory loaded.</summary>
internal sealed class EnemyGraphicsModule : BaseGraphicsModule
{
    /// <summary>The highest that the chest point may be: seen from above, a higher one would cover whoever stands behind the body.</summary>
    private const float HighestChest = 0.8f;

    /// <summary>Shown once the body is set.</summary>
    internal SceneObject? _shadow;

    /// <summary>The anchor of the bars; placed at the top of the body.</summary>
    internal SceneObject? _top;

    /// <summary>The anchor of floating numbers.</summary>
    internal SceneObject? _chest;

    /// <summary>The mark around its feet, made for a body of common size.</summary>
    internal SceneObject? _aim;

    public SceneObject? Body { get; private set; }

    /// <summary>The object tagged as the body's weapon, or null.</summary>
    public SceneObject? Weapon { get; set; }

    /// <summary>The object tagged as the body's shield, or null.</summary>
    public SceneObject? Shiled { get; set; }

    /// <summary>The body keeps the local position and rotation of its template.</summary>
    public void SetBody(SceneObject? body)
    {
        Body = body;
        if (body is null)
            return;
        AttachBody(body);
        Weapon = body.FindBelow(Tags.Weapon) ?? Weapon;
        Shiled = body.FindBelow(Tags.Shield) ?? Shiled;
        _shadow?.Active = true;
        if (body.Get<BodySize>() is { } size)
            MakeRoom(size);
    }

    /// <summary>Shows the body larger than others of its kind; what it touches and where it fits stay the same.</summary>
    public void Grow(float times)
    {
        foreach (var part in (SceneObject?[])[Body, _shadow])
            part?.LocalScale *= times;
        _top?.LocalPosition *= times;
    }

    private void MakeRoom(BodySize size)
    {
        if (Controller.Object.Get<CharacterCapsule>() is { } capsule)
            (capsule.Radius, capsule.Height) = (size.Radius, size.Height);
        Controller.Object.Get<GroundAgent>()?.Radius = size.Reach;
        if (size.IsHeavy)
            Controller.GetModule<DestroyDestructiblesModule>()?.Trample(size.Reach);
        _top?.LocalPosition = new Vector3(0, size.Height + 0.3f, 0);
        _chest?.LocalPosition = new Vector3(0, Math.Min(size.Height * 0.4f, HighestChest), 0);
        _aim?.LocalScale = new Vector3(size.Radius / BodySize.Common);
        _shadow?.LocalScale = new Vector3(size.Reach / BodySize.Common);
    }
}
