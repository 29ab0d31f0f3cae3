using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A component that does something when the pointer does. An event goes to the front graphic's node, or to its nearest parent that handles that kind, and
/// there to all that do. <see cref="Pointer"/> says where it stands.
/// </summary>
public interface ITakesPointer;

public interface ITakesPress : ITakesPointer
{
    void WhenPressed();

    /// <summary>Called on release, wherever the pointer is by then.</summary>
    void WhenReleased();
}

/// <summary>Pressed and released on the same node, without being dragged in between.</summary>
public interface ITakesClick : ITakesPointer
{
    void WhenClicked();
}

public interface ITakesHover : ITakesPointer
{
    void WhenPointerCame();

    void WhenPointerWent();
}

public interface ITakesDrag : ITakesPointer
{
    /// <summary>A list that moves only up and down leaves a sideways drag to the pages it lies on.</summary>
    bool TakesDragAlong(Vector2 way) => true;

    /// <summary>Pressed, and perhaps about to be dragged.</summary>
    void WhenDragReady();

    void WhenDragBegan();

    void WhenDragged();

    void WhenDragEnded();
}

public interface ITakesScroll : ITakesPointer
{
    /// <summary>Called when the wheel turns; read the amount from <see cref="Pointer.Wheel"/>.</summary>
    void WhenScrolled();
}
