using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Corrupts the hero who goes through a door, once.</summary>
internal sealed class EndPortalCorruption : Component
{
    internal SceneObject? _corruptionEffect;

    private int _corruption;
    private bool _canApply, _corruptable;

    public bool CanApplyCorruption => _canApply && _corruption > 0;

    /// <summary>Sets whether the door is corruptible.</summary>
    public void SetCurruptable(bool corruptable) => _corruptable = corruptable;

    public void SetCorruption(int corruption)
    {
        if (_corruptable)
            _corruption = corruption;
        HandleShowCorruptionEffect(CanApplyCorruption);
    }

    /// <summary>The door's corruption is used up even if the hero can take no more.</summary>
    public void ApplyCorruption(PlayerCharacter hero)
    {
        if (hero.CurseModule is not { } curses)
            return;
        _canApply = false;
        HandleShowCorruptionEffect(false);
        if (curses.CanAddCurruption())
            curses.Corruption.Value += _corruption;
    }

    public void HandleShowCorruptionEffect(bool show) => _corruptionEffect?.Active = show;

    protected override void WhenActive() => _canApply = true;

    protected override void WhenInactive() => _canApply = false;
}
