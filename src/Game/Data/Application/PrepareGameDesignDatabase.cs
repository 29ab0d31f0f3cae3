using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// Reads the design sheets once for the program's lifetime. Data that cannot be used ends the start: a half-read database would hand out wrong rewards.
/// </summary>
internal sealed class PrepareGameDesignDatabase : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        if (Workflow.DIContainer.Get<GameDesignDatabase>() is not null)
            yield break;

        GameDesignDatabase data;
        try
        {
            data = GameDesignDatabaseFactory.Create(Tables.Shipped.Take());
        }
        catch (Exception failure)
        {
            Host.Fail($"The design data cannot be used. {failure.Message}");
            throw;
        }

        Workflow.DIContainer.Set(data, copyToApplicationContainer: true);
    }
}
