using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Puts the trail of a fighter's blows to the far end of what he holds. Who strikes with bare teeth leaves none.</summary>
internal sealed class WeaponTrail : BaseModule
{
    /// <summary>How far above the grip a weapon does its work.</summary>
    private const float Tip = 0.75f;

    internal required SceneObject _graphicsParent;
    internal required Trail _trail;

    /// <summary>The tag of what the trail hangs on.</summary>
    internal required string _holder;

    public static Trail Make(Color colour) => new() { On = false, Time = 0.14f, Width = 0.3f, Color = colour, Add = 0.7f };

    public override void Initialize()
    {
        base.Initialize();
        _graphicsParent.FindBelow(_holder, inactiveToo: true)?.Children.Add(
            new SceneObject { Name = "Trail", Position = Vector3.UnitY * Tip, Components = { _trail } });
    }
}
