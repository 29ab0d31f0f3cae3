/*
 * Creates the shared clock, whose day begins at midnight UTC.
 */
namespace Quendal.Meta;

internal sealed class PrepareTimeService : PrepareService<TimeService>
{
    protected override TimeService Create() => new(resetInUTCHours: 0);
}
