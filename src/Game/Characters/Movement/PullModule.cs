/*
 * Drags the character through the push routine of PushedModule and remembers who drags it, so that
 * this one is told once the drag runs out or the character dies.
 */
using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>Lets its character be dragged, and tells whoever drags it when that is over.</summary>
internal sealed class PullModule : PushedModule, IPullable
{
    private IPuller? _puller;

    public override void Initialize()
    {
        base.Initialize();
        var attributesModule = Controller.GetModule<AttributesModule>();
        Listen(attributesModule, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    /// <summary>Bosses cannot be pulled.</summary>
    public bool CanBePulled(IPuller? puller) => Controller.Object.Get<Character>() is { IsAlive: true } and not EnemyCharacter { Boss: true };

    public void Pull(IPuller? puller, float duration, IDamageSource? damageSource)
    {
        if (puller.Exists())
            Pull(puller, WayOf(damageSource, puller.PullDirection), puller.PullDistance, duration);
    }

    public void Pull(IPuller? puller, Vector3 direction, float distance, float duration)
    {
        _puller = puller;
        Push(direction, distance, duration);
    }

    public bool PullToDistance(IPuller? puller, Vector3 center, float toDistance, float duration)
    {
        var way = center - Controller.Object.Position;
        // Only the surplus is covered: from 5 metres away with toDistance 2 it is dragged 3; at 2
        // or nearer nothing starts and the puller hears nothing.
        var distance = way.Length() - toDistance;
        if (distance <= 0)
            return false;
        Pull(puller, way, distance, duration);
        return true;
    }

    /// <summary>
    /// Also reached when the character goes over an edge midway, as that merely ends the push loop
    /// early.
    /// </summary>
    protected override void HandlePushed() => LetGo();

    private void HandleDeath()
    {
        // A stopped push does not call HandlePushed, so the puller has to be released here.
        StopPush();
        LetGo();
    }

    private void LetGo()
    {
        var puller = _puller.OrNull();
        // Cleared before the call, so a pull begun from within StopPulling keeps its own puller.
        _puller = null;
        if (Controller.Object.Get<Character>() is { } dragged)
            puller?.StopPulling(dragged);
    }
}
