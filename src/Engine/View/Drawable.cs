namespace Quendal.Engine;

/// <summary>Anything solid that cameras see. It enters and leaves their sight with its component.</summary>
public abstract class Drawable : Component, IRegistered
{
    int IRegistered.Place { get; set; } = -1;

    /// <summary>What to draw now; null while it has no shape.</summary>
    internal abstract DrawItem? Item { get; }

    /// <summary>Advances its animation by that many game seconds.</summary>
    internal virtual void Advance(float seconds) { }

    /// <summary>Puts <see cref="Item"/> where the object is drawn in this frame.</summary>
    internal abstract void Arrange();

    internal override void Joined()
    {
        Stage.Bodies.Add(this);
        if (Item is { Still: true } or { Rests: true })
            Stage.StillVersion++;
    }

    internal override void Left()
    {
        Stage.Bodies.Remove(this);
        if (Item is { Still: true } or { Rests: true })
            Stage.StillVersion++;
    }

    internal override void LayerChanged()
    {
        if (Item is { } item)
            item.Layer = Object.Layer;
    }
}
