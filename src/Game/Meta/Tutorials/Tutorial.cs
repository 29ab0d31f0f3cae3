/*
 * Holds the tutorial's parts and stores them as a version number followed by one flag for each
 * part. Writing and reading both walk through Parts, so the two stay in step.
 */
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Which parts of the tutorial are done.</summary>
internal sealed class Tutorial : ISaveBlock<Tutorial>
{
    public int Version { get; set; }
    public ForestTutorialPart ForestTutorialPart { get; set; } = new();
    public EquipTutorialPart EquipTutorialPart { get; set; } = new();
    public MainStoryTutorialPart MainStoryTutorialPart { get; set; } = new();
    public PerksTutorialPart PerksTutorialPart { get; set; } = new();
    public MagicChestTutorialPart MagicChestTutorialPart { get; set; } = new();

    /// <summary>
    /// This order is the save format: the flags carry no names, so swapping two parts would give
    /// each the other's flag.
    /// </summary>
    private IEnumerable<BaseTutorialPart> Parts => [ForestTutorialPart, EquipTutorialPart, MainStoryTutorialPart, PerksTutorialPart, MagicChestTutorialPart];

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(Version);
        foreach (var part in Parts)
            part.BinaryWrite(writer);
    }

    /// <summary>Saves before version 23 do not store single parts.</summary>
    public static Tutorial BinaryRead(BinaryReader reader, int version)
    {
        var tutorial = new Tutorial { Version = reader.ReadInt32() };
        // At version 22 only the number is read and the parts stay not done; at 23 the flags
        // follow.
        if (version > 22)
            foreach (var part in tutorial.Parts)
                part.BinaryRead(reader);
        return tutorial;
    }
}
