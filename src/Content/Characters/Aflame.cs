using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Flames lick at the hero while he burns: the health that it costs him has a reason that one sees on him.</summary>
internal sealed class Aflame : BaseModule
{
    internal required Particles _flames;

    private ConditionModule? _conditions;
    private bool _burns;

    public static Particles Flames() => new()
    {
        PlaysAtOnce = false,
        Loop = true,
        Rate = 16,
        Radius = 0.3f,
        Direction = Vector3.UnitY,
        Spread = 0.3f,
        Speed = (0.5f, 1.4f),
        Life = (0.3f, 0.55f),
        Size = (0.22f, 0.38f),
        EndSize = 0.3f,
        Shape = EffectShape.Flame,
        Tilt = 20,
        Color = "#ffb04a",
        EndColor = "#e8301800",
        Add = 0.3f,
        Pull = new Vector3(0, 2, 0),
    };

    public override void Initialize()
    {
        base.Initialize();
        _conditions = Controller.GetModule<ConditionModule>();
    }

    protected override void EachFrame()
    {
        var burns = false;
        for (var i = 0; i < _conditions?.Conditions.Count; i++)
            burns |= _conditions.Conditions[i].IconID == FighterParts.FireIcon;
        if (burns == _burns)
            return;
        _burns = burns;
        if (burns)
            _flames.Play();
        else
            _flames.Stop();
    }
}
