using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>Shows the hero what he is bidden to do.</summary>
internal sealed class BiddingLight : BaseVFXController
{
    public float Range { get; set; }

    /// <summary>The share of the announcement that is over.</summary>
    public float Share { get; set; }

    /// <summary>From now on it counts what he does.</summary>
    public bool IsDue { get; set; }

    /// <summary>He does the wrong thing, whether it counts already or not.</summary>
    public bool IsWrong { get; set; }

    /// <summary>He has done the right thing, and is seen to be safe.</summary>
    public bool HasSaved { get; set; }

    public PlayerCharacter? Hero { get; set; }

    /// <summary>Called as it appears, for sounds.</summary>
    public Action? Begun { get; set; }

    /// <summary>Called as it becomes due.</summary>
    public Action? Due { get; set; }

    public override void Play() => Begun?.Invoke();

    public void BeDue()
    {
        IsDue = true;
        Due?.Invoke();
    }
}
