using System.Collections;

namespace Quendal.Abilities;

/// <summary>Does nothing and is over at once: for trying out slots and cooldowns.</summary>
internal sealed class TestAbility : BaseAbility
{
    protected override IEnumerator IE_Cast(Action callback)
    {
        Finish(callback);
        yield break;
    }
}
