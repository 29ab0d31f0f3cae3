using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>The hero is found at a glance: a ring lies at his feet, and nothing hides him. Each power-up sends light through him.</summary>
internal sealed class HeroPaint : BodyPaint
{
    private const float Length = 1.8f;

    private static readonly Color Silhouette = "#2fe0ccd8";

    internal required SceneObject _ring;

    private ReviveModule? _revive;
    private PowerUpModule? _powerUps;
    private bool _hasBegun;

    public override void Initialize()
    {
        base.Initialize();
        (_revive, _powerUps) = (Controller.GetModule<ReviveModule>(), Controller.GetModule<PowerUpModule>());
        _revive?.OnRevived += HandleRevived;
        _powerUps?.OnPowerupAdded += HandlePowerUp;
        Mark(true);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _revive?.OnRevived -= HandleRevived;
        _powerUps?.OnPowerupAdded -= HandlePowerUp;
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _hasBegun = true;
    }

    protected override void HandleDeath()
    {
        Mark(false);
        Run(TipOver(Length));
    }

    private void HandleRevived()
    {
        StopRoutines();
        _models.FirstOrDefault()?.Object.LocalPosition = Vector3.Zero;
        Mark(true);
    }

    /// <summary>The power-ups that he brings along into the run do not flash.</summary>
    private void HandlePowerUp(PowerUpID powerUp)
    {
        if (_hasBegun)
            Show(HitEffects.PowerUp);
    }

    private void Mark(bool isAlive)
    {
        _ring.Active = isAlive;
        foreach (var model in _models)
            model.Silhouette = isAlive ? Silhouette : Color.Clear;
    }
}
