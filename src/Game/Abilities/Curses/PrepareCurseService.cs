using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>A continued run goes on with the curses that were to come.</summary>
internal sealed class PrepareCurseService : PrepareService<CurseService>
{
    protected override CurseService Create()
    {
        var service = new CurseService(Need<GameDesignDatabase>().Curses, Need<DungeonService>());
        if (Services.Get<SaveBinaryData>()?.Adventure is { } run)
            service.Seed = run.CurseGeneratorSeed;
        return service;
    }
}
