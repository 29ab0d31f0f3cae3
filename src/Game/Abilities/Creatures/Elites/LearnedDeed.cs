using System.Collections;

namespace Quendal.Abilities;

/// <summary>It has learnt what others have not: its ability says all.</summary>
internal sealed class LearnedDeed : EliteDeed
{
    /// <summary>The share of the rest between two of them that is left to whoever does it in earnest.</summary>
    private const float Rest = 0.4f;

    /// <summary>At once, and again and again from then on, whether somebody stands still for it or not.</summary>
    protected override IEnumerator DoInEarnest()
    {
        Controller.GetModule<CreatureAbilitiesModule>()?.Press(AbilityID, Rest);
        yield break;
    }
}
