using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>The shader of figures' hulls, and the locations of its uniforms.</summary>
internal sealed class HullShader : IDisposable
{
    private readonly Shader _shader;
    private readonly int _view, _grow, _lift, _colour, _opening, _before;

    /// <param name="opens">Whether they may open before the hero, as the figures themselves do.</param>
    public HullShader(bool opens)
    {
        _shader = opens ? new Shader("hull", ("OPENS", 1)) : new Shader("hull");
        (_view, _grow, _lift, _colour, Parts) = (_shader["uView"], _shader["uGrow"], _shader["uLift"], _shader["uColour"], _shader["uParts"]);
        (_opening, _before) = (_shader["uOpening"], _shader["uBefore"]);
    }

    public int Parts { get; }

    /// <param name="width">Metres by which they are grown.</param>
    /// <param name="lift">So much nearer than they are, in depth, they count as standing.</param>
    public void Begin(in Lens lens, float width, float lift)
    {
        _shader.Use();
        Shader.Set(_view, lens.Both);
        Shader.Set(_grow, new Vector4(lens.Forward, width));
        Shader.Set(_lift, lift);
    }

    public void Open(Opening opening, float radius)
    {
        Shader.Set(_opening, opening.Middle);
        Shader.Set(_before, opening.For(radius));
    }

    public void Paint(Vector4 colour) => Shader.Set(_colour, colour);

    public void Dispose() => _shader.Dispose();
}
