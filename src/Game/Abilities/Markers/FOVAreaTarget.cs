using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>A cone, or a whole circle, that fills from its middle and ends at walls.</summary>
internal sealed class FOVAreaTarget : BaseAreaTarget
{
    internal FieldOfView? _FOV;

    /// <summary>The cone's rim and its growing fill, both cut to the cone's angle.</summary>
    internal GroundMark? _rangeCircle, _progress;

    public override void Show()
    {
        base.Show();
        _FOV?.Show();
    }

    public override void Hide()
    {
        base.Hide();
        if (_FOV is null)
            return;
        Progress = _FOV.ViewRadius = 0;
        _FOV.Hide();
    }

    protected override void Fit()
    {
        if (_FOV is not null)
            (_FOV.ViewRadius, _FOV.ViewAngle) = (Progress * Range, Angle);
        if (_rangeCircle is not null)
            (_rangeCircle.Radius, _rangeCircle.Angle) = (Range, Angle);
        if (_progress is not null)
            (_progress.Radius, _progress.Angle) = (Progress * Range, Angle);
    }
}
