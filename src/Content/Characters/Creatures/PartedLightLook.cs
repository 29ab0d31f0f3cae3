/*
 * Each frame draws one line from the boss's chest to every bearer of his light, from a pool that
 * grows on demand and never shrinks.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A thread of light leads from a boss to each of those among whom he has parted his own.</summary>
internal sealed class PartedLightLook : BaseModule
{
    private const float Chest = 0.8f;

    private readonly List<Polyline> _threads = [];
    private PartedLight? _light;

    public override void Initialize()
    {
        base.Initialize();
        // Stays null if the boss has no body or no such component on it, and then no thread is
        // ever drawn.
        _light = Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<PartedLight>();
    }

    protected override void EachFrame()
    {
        if (_light is null)
            return;
        var (shown, heart) = (0, Controller.Object.Position + Vector3.UnitY * Controller.GetModule<CreaturePaint>()!.Chest);
        foreach (var bearer in _light.Bearers)
        {
            // With two threads and a third bearer, shown is 2 and equals the count, so one is
            // added before index 2 is read.
            if (shown == _threads.Count)
                Add();
            _threads[shown++].Set([heart, bearer.Object.Position + Vector3.UnitY * Chest]);
        }

        // Threads left over are switched off and kept: if three bearers become one, only thread 0
        // stays on.
        for (var i = 0; i < _threads.Count; i++)
            _threads[i].On = i < shown;
    }

    private void Add()
    {
        _threads.Add(new Polyline { Flat = false, Width = 0.2f, Color = "#ffeeb0", EndColor = "#ffb45a", Add = 0.7f });
        Controller.Object.Children.Add(new SceneObject { Name = "Thread", Components = { _threads[^1] } });
    }
}
