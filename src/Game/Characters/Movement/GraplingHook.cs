/*
 * Draws a line between two scene objects, at once when Tie sets them and again late in each frame,
 * so that it follows both.
 */
namespace Quendal.Characters;

/// <summary>The line of the grappling hook, between two moving things.</summary>
internal sealed class GraplingHook : Component
{
    internal required Polyline _line;

    private SceneObject? _source, _target;

    public void Tie(SceneObject source, SceneObject target)
    {
        (_source, _target) = (source, target);
        Draw();
    }

    protected override void EachFrameLate() => Draw();

    private void Draw()
    {
        // With either end gone the line keeps its last points.
        if (_source.Exists() && _target.Exists())
            _line.Set([_source.Position, _target.Position]);
    }
}
