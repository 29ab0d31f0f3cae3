namespace Quendal.Content;

/// <summary>Makes a piece, and still knows its design: what stands in it can be looked up without its stones.</summary>
/// <param name="design">What it is in the present run.</param>
internal sealed class PlannedTemplate(string name, Func<PlannedChunk> design) : Template(name, () => design().Build())
{
    public PlannedTemplate(PlannedChunk design) : this(design.Name, () => design)
    {
    }

    public PlannedChunk Design => design();
}
