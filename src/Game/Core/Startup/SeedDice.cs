using System.Collections;

namespace Quendal.Core;

/// <summary>Without it every start would bring the same first run, and the seeds of a run would foretell what the town draws after it.</summary>
internal sealed class SeedDice : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        Dice.SeedAfresh();
        yield break;
    }
}
