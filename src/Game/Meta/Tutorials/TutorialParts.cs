namespace Quendal.Meta;

internal abstract class BaseTutorialPart
{
    /// <summary>Once done, a part stays done.</summary>
    public bool Done { get; set; }

    public void BinaryWrite(BinaryWriter writer) => writer.Write(Done);

    public void BinaryRead(BinaryReader reader) => Done = reader.ReadBoolean();
}

/// <summary>The first run.</summary>
internal sealed class ForestTutorialPart : BaseTutorialPart;

internal sealed class EquipTutorialPart : BaseTutorialPart;

internal sealed class MainStoryTutorialPart : BaseTutorialPart;

internal sealed class PerksTutorialPart : BaseTutorialPart;

internal sealed class MagicChestTutorialPart : BaseTutorialPart;
