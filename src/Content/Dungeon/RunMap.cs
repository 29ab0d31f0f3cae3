using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The map of a run with everything that makes, fills and clears its rooms.</summary>
internal sealed class RunMap
{
    private static readonly DungeonEnvironments Environments = new()
    {
        Environments = [OldGate.Environment, .. CampaignPlaces.All, .. EventPlaces.All],
    };

    public RunMap(RunCamera camera, ScreenFader? fader)
    {
        var room = new SceneObject { Name = "Room" };
        Loader = new LevelLoaderModule { _fader = fader };
        Object = new SceneObject
        {
            Name = "Map",
            Components =
            {
                Controller,
                new ModulesController(),
                new MapEventsModule(),
                new MapLayoutModule(),
                new MapDataModule(),
                new MapRoomGeneratorModule
                {
                    _environments = Environments,
                    _roomParent = room,
                    _cameraContraints = camera.Bounds,
                    _cameraController = camera.Follower,
                    _cameraContraintStartOffset = 7.6f,
                    _cameraContraintEndOffset = 2,
                    _cameraContraintsWidth = 1.2f,
                },
                new MapEnemiesModule(),
                new MapTreasureChestsModule(),
                new MapVeinsModule(),
                new MapRoomAmbientMusicModule { _idle = Songs.Forest, _combat = Songs.Boss },
                new MapAdventureBoosterModule(),
                Loader,
            },
            Children = { room, new SceneObject { Name = "Camera bounds", Tag = DIConstants.CameraConstraints, Components = { camera.Bounds } } },
        };
    }

    public MapController Controller { get; } = new();

    public LevelLoaderModule Loader { get; }

    public SceneObject Object { get; }
}
