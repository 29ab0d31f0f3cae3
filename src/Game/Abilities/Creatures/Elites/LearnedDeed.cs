using System.Collections;

namespace Quendal.Abilities;

/// <summary>It has learnt what others have not: its ability says all. Whoever leads a room begins with it.</summary>
internal sealed class LearnedDeed : EliteDeed
{
    /// <summary>The share of the rest between two of them that is left to whoever does it in earnest.</summary>
    private const float Rest = 0.4f;

    /// <summary>Seconds in which his name is read first.</summary>
    private const float Introduction = 2;

    private AbilitySlot? _slot;
    private bool _isCalled, _isBusy, _isFirst;

    public override bool IsFirm => _isBusy && _isFirst;

    public override void Initialize()
    {
        base.Initialize();
        _slot = Controller.GetModule<CreatureAbilitiesModule>()?.Slots.Find(slot => slot.Ability.ID == AbilityID);
    }

    protected override void EachFrame()
    {
        if (!_isCalled && Crown is { Fought: > Introduction })
        {
            _isCalled = true;
            Controller.GetModule<CreatureAbilitiesModule>()?.Press(AbilityID, rest: 1);
        }

        var wasBusy = _isBusy;
        _isBusy = _slot is { InCastingState: true };
        if (wasBusy || !_isBusy)
            return;
        _isFirst = Crown is { IsFought: true } && !IsShown;
        Times++;
    }

    /// <summary>At once, and again and again from then on, whether somebody stands still for it or not.</summary>
    protected override IEnumerator DoInEarnest()
    {
        Controller.GetModule<CreatureAbilitiesModule>()?.Press(AbilityID, Rest);
        yield break;
    }
}
