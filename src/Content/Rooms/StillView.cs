namespace Quendal.Content;

/// <summary>From where a place that never moves is looked at.</summary>
internal enum StillView
{
    /// <summary>From the ground, also from below.</summary>
    Ground,

    /// <summary>From the near side, as steeply as a run is seen.</summary>
    Above,

    /// <summary>By the camera of a run, which hardly leaves the middle: of what stands at a side, the outer faces are never seen.</summary>
    Run,
}
