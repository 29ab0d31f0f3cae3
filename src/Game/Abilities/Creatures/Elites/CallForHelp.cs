using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// At half its health it blows a horn, and two small ones come out beside it: fell it at one go, or be ready for three. Whoever leads a room does so sooner.
/// </summary>
internal sealed class CallForHelp : EliteDeed
{
    private const int Helpers = 2;
    private const float Wounded = 0.5f, Hurt = 0.7f;

    [Inject] internal MapEnemiesModule? _room;

    /// <summary>What shows where those will come out whom it has called.</summary>
    internal required Func<SceneObject> _mark;

    private bool _hasCalled;

    public event Action? OnCalled;

    public override void Initialize()
    {
        base.Initialize();
        Action<Trait, TraitValueChangeEventArgs> listen = (_, _) => Call();
        Listen(Life?.Hits, listen, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    /// <summary>Two more come.</summary>
    protected override IEnumerator DoInEarnest()
    {
        Blow();
        yield break;
    }

    private void Call()
    {
        if (_hasCalled || !Controller.IsPlaying || Life is not { IsAlive: true, Hits.Progress: var left }
            || left >= (Crown is { IsFought: true } ? Hurt : Wounded))
            return;
        _hasCalled = true;
        Blow();
    }

    private void Blow()
    {
        Times++;
        OnCalled?.Invoke();
        _room?.CallHelp(Body.Position, Helpers, _mark);
    }
}
