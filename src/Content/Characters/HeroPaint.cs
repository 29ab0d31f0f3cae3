/*
 * Marks the living hero with a ring and a silhouette, takes both away when he dies and tips over,
 * and brings them back when ReviveModule reports that he has risen.
 */
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>The hero is found at a glance: a ring lies at his feet, and nothing hides him.</summary>
internal sealed class HeroPaint : BodyPaint
{
    private const float Length = 1.8f;

    private static readonly Color Silhouette = "#2fe0ccd8";

    internal required SceneObject _ring;

    private ReviveModule? _revive;

    public override void Initialize()
    {
        base.Initialize();
        _revive = Controller.GetModule<ReviveModule>();
        // Deinitialize takes this back; otherwise a second Initialize would handle each revival
        // twice.
        _revive?.OnRevived += HandleRevived;
        Mark(true);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _revive?.OnRevived -= HandleRevived;
    }

    protected override void HandleDeath()
    {
        Mark(false);
        Run(TipOver(Length));
    }

    private void HandleRevived()
    {
        // Ends a fall still under way before the body is put back, or it could go on moving it.
        StopRoutines();
        _models.FirstOrDefault()?.Object.LocalPosition = Vector3.Zero;
        Mark(true);
    }

    private void Mark(bool isAlive)
    {
        _ring.Active = isAlive;
        foreach (var model in _models)
            model.Silhouette = isAlive ? Silhouette : Color.Clear;
    }
}
