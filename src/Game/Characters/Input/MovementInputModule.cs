/*
 * Keeps the controller's movement module for subclasses, whose Initialize must call this one
 * before they use it.
 */
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Steers the character it belongs to.</summary>
internal abstract class MovementInputModule : BaseModule
{
    protected MovementModule? _movement;

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
    }
}
