using Quendal.Content;

namespace Tour;

internal sealed class Menu : Stop
{
    public override void Visit(Guide guide)
    {
        guide.Open(() => [MenuCamera.Build(), .. TownGate.Build()]);
        guide.Run(0.5f);
        guide.Picture();
    }
}
