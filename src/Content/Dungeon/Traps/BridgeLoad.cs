using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Knows who is on a bridge, and lets it go under when that is too much for it. Creatures that it has struck know how to get over.</summary>
internal sealed class BridgeLoad : Component
{
    /// <summary>Seconds for which it carries one of them, and how many times faster it tires of two. Whoever goes straight across is gone by then.</summary>
    private const float Patience = 1.2f, OfTwo = 3;

    private readonly List<Character> _carried = [];
    private float _strain;

    public required Vector2 Size { get; init; }

    public required ActivateTrapModule Timer { get; init; }

    public List<Character> Carried
    {
        get
        {
            _carried.Clear();
            foreach (var one in Everybody.Here)
                if (one.IsAlive && Carries(one.Object.Position - Object.Position))
                    _carried.Add(one);
            return _carried;
        }
    }

    protected override void EachFrame()
    {
        if (!Timer.CanActivateTrap())
            return;
        var load = Carried.Count(static one => one.Object.Get<GroundAgent>() is not { IsWary: true });
        _strain = load == 0 ? Math.Max(0, _strain - Clock.Delta) : _strain + Clock.Delta * (load == 1 ? 1 : OfTwo);
        if (_strain < Patience)
            return;
        _strain = 0;
        Timer.ActivateTrap(0);
    }

    private bool Carries(Vector3 off) => MathF.Abs(off.X) < Size.X / 2 && MathF.Abs(off.Z) < Size.Y / 2;
}
