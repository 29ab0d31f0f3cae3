using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Shows the thing broken once its hit points are gone, a moment after it stopped being in the way.</summary>
internal sealed class DestroyModule : BaseModule
{
    internal SceneObject? _undestroyed, _destroyed;
    internal Collider? _collider;
    internal SoundController? _soundController;

    public override void Initialize()
    {
        base.Initialize();
        var attributes = Controller.GetModule<AttributesModule>();
        Listen(attributes, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public void Destroy()
    {
        _soundController?.Play(0);
        _undestroyed?.Active = false;
        _destroyed?.Active = true;
    }

    public void DelayedDestroy(float delay) => this.DelayedAction(delay, Destroy);

    private void HandleDeath()
    {
        _collider?.Enabled = false;
        _undestroyed?.Get<Obstacle>()?.Enabled = false;

        // objects struck at the same time should not break in step
        DelayedDestroy(Dice.Looks.Float(0, 0.25f));
    }
}
