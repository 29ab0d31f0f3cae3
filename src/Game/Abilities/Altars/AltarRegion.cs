using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// Offers power-ups to the hero who comes near. The offer is drawn once and lies there whenever he returns, until something is bought. All altars share
/// one window.
/// </summary>
internal sealed class AltarRegion : Component
{
    internal string _altarControllerID = Windows.AttributeAltar, _altarWindowID = Windows.AttributeAltar;

    /// <summary>What else happens in the room when the altar is used up.</summary>
    internal Action? _onUsed;

    private bool _used, _offered;

    private static WindowManager? WindowManager => Workflow.Instance.DIContainer.Get<WindowManager>();

    protected override void WhenEntered(Collider collider)
    {
        if (_used || collider.Object.Tag != Tags.Player)
            return;
        if (RunScreens.Get<AltarController>(_altarControllerID) is { } window)
            Offer(window);
        WindowManager?.Open(_altarWindowID);
    }

    /// <summary>A hero who dies here does not leave, so his revive offer stays open.</summary>
    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object.Tag == Tags.Player)
            WindowManager?.Close(_altarWindowID);
    }

    private void Offer(AltarController window)
    {
        if (_offered)
            window.ReturnTo(this);
        else
        {
            _offered = true;
            var scene = Workflow.Instance.DIContainer;
            var given = World.First<OverrideAltarPowerups>()?.GetOverrideIDs();
            window.SetPowerups(scene.Get<AttributeAltarService>()!.DrawOffer(scene.Get<PowerUpModule>()!, given), this);
        }

        window.SetBuyCallback(Use);
    }

    private void Use()
    {
        _used = true;
        _onUsed?.Invoke();
    }
}

/// <summary>Altars in this room offer exactly these.</summary>
internal sealed class OverrideAltarPowerups : Component
{
    internal required List<int> _powerups;

    public List<int> GetOverrideIDs() => _powerups;
}
