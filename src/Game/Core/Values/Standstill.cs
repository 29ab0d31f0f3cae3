namespace Quendal.Core;

/// <summary>Tells whoever has stopped somewhere from whoever walks past.</summary>
internal struct Standstill
{
    private Vector3 _place;
    private double _since;

    /// <summary>Call once a frame. True as long as the walker has not moved for so many seconds.</summary>
    public bool Follow(Vector3 place, double least = 0.25)
    {
        if (!Turn.Same(place, _place))
            (_place, _since) = (place, Clock.TotalTime);
        return Clock.TotalTime - _since >= least;
    }
}
