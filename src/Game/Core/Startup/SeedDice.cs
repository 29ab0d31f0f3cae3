using System.Collections;

namespace Quendal.Core;

/// <summary>
/// Seeds the dice anew. Without it every start would bring the same first run, and the seeds of a run would determine what the town draws after it.
/// </summary>
internal sealed class SeedDice : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        Dice.SeedAfresh();
        yield break;
    }
}
