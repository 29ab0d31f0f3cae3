using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Flames lick at the hero while he burns: the health that it costs him has a reason that one sees on him.</summary>
internal sealed class Aflame : BaseModule
{
    internal required Particles _flames;

    private ConditionModule? _conditions;
    private bool _burns;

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
