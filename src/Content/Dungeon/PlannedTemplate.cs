namespace Quendal.Content;

/// <summary>Makes a piece, and still knows its design: what stands in it can be looked up without its stones.</summary>
internal sealed class PlannedTemplate(PlannedChunk design) : Template(design.Name, design.Build)
{
    public PlannedChunk Design => design;
}
