/*
 * Takes the tutorial from the save, or starts a new one.
 */
namespace Quendal.Meta;

internal sealed class PrepareTutorialService : PrepareService<TutorialService>
{
    protected override TutorialService Create() => new(Saved?.Tutorial ?? new Tutorial());
}
