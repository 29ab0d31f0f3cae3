namespace Quendal.Meta;

/// <summary>A step of the town alone: each time it is entered, the player comes home.</summary>
internal sealed class PrepareTownPlaces : PrepareService<TownPlaces>
{
    protected override TownPlaces Create() => new(Need<HintService>(), Need<TutorialService>().Tutorial, Need<TownTalk>());

    protected override void EnterScene(TownPlaces places) => places.ComeHome();
}
