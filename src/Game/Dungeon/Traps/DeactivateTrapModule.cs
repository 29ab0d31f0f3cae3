using System.Collections;

namespace Quendal.Dungeon;

/// <summary>Takes the harmful parts of a trap away when the room is cleared or its activity is over.</summary>
internal sealed class DeactivateTrapModule : BaseTrapModule
{
    private const float ShrinkTime = 0.5f;

    internal ActivateTrapModule? _activateModule;
    internal List<SceneObject> _partsToDeactivation = [];

    /// <summary>The parts shrink to nothing and stay active, instead of being switched off.</summary>
    internal bool _useAnimation;

    private bool _deactivated;

    /// <summary>Only the first call counts.</summary>
    public void Deactivate()
    {
        if (_deactivated)
            return;
        _deactivated = true;
        _activateModule?.CanActivate = false;
        if (_useAnimation)
            Run(IE_Shrink());
        else
            DeactivateImmediately();
    }

    public void DeactivateImmediately()
    {
        foreach (var part in _partsToDeactivation)
            part.Active = false;
        _activateModule?.StopActivationTrap();
    }

    protected override void HandleRoomCleared() => Deactivate();

    private IEnumerator IE_Shrink()
    {
        var start = Clock.Time;
        while (true)
        {
            var share = Math.Clamp((Clock.Time - start) / ShrinkTime, 0, 1);
            foreach (var part in _partsToDeactivation)
                part.LocalScale = new Vector3(1 - share);
            if (share >= 1)
                yield break;
            yield return null;
        }
    }
}
