using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>A thin line from whoever is going to leap or strike from afar to his mark: else a circle would lie beside the hero without an author.</summary>
/// <param name="striker">His object.</param>
internal sealed class Tether(SceneObject striker)
{
    /// <summary>Metres above the floor, and those from him to the edge of the mark below which both are seen at one glance.</summary>
    private const float Height = 0.2f, Shortest = 0.8f;

    private Polyline? _line;

    /// <param name="blow">Null if there is none.</param>
    public void Show(BaseTarget? blow, Color colour)
    {
        var (from, circle) = (striker.Position with { Y = Height }, blow as BaseAreaTarget);
        var way = ((circle?.Object.Position ?? from) - from) with { Y = 0 };
        var length = way.Length() - (circle?.Range ?? 0);
        if (length < Shortest)
        {
            _line?.On = false;
            return;
        }

        if (_line is null)
            striker.Children.Add(new SceneObject { Name = "Tether", Components = { (_line = new Polyline { Flat = false, Width = 0.12f }) } });
        _line.Set([from, from + Turn.Unit(way) * length]);
        (_line.On, _line.Color, _line.EndColor) = (true, colour.Fade(0.4f), colour);
    }
}
