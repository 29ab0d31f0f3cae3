using System.Collections;

namespace Quendal.Dungeon;

/// <summary>A floor of tiles that go on and off frame by frame, in one of its storage's patterns.</summary>
internal sealed class TimedStateGridController : Component
{
    internal required TimedStateGridDataStorage _gridDataStorage;
    internal required float _frameDuration;
    internal required Template<TimedStateGridTile> _tileTemplate;
    internal required SceneObject _tilesParent;
    internal bool _looping = true;

    private List<TimedStateGridTile> _tiles = [];
    private Routine? _updateRoutine;

    /// <summary>Logs every frame that it shows.</summary>
    public bool DEBUG { get; set; }

    /// <summary>Starts a newly drawn pattern, unless the floor is still switched off: it begins with one once it is there.</summary>
    public void Play()
    {
        Stop();
        var layout = GetLayout();
        if (Object.ActiveInScene)
            _updateRoutine = Run(IE_Update(layout));
    }

    /// <summary>The tiles stay as they are.</summary>
    public void Stop() => _updateRoutine?.Stop();

    public TimedStateGridData GetLayout() => _gridDataStorage.Data[Dice.Rules.Int(0, _gridDataStorage.Data.Count)];

    public int ValidateFrame(int frame, TimedStateGridData layout)
    {
        if (frame >= 0 && frame <= layout.Frames)
            return frame;
        return _looping ? 0 : layout.Frames;
    }

    public void ApplyFrame(int frame, TimedStateGridData layout)
    {
        if (DEBUG)
            Log.Info($"Apply frame {frame}");
        for (var i = 0; i < _tiles.Count; i++)
        {
            if (layout.Tiles[i].IsEnabledInFrame(frame))
                _tiles[i].Activate();
            else
                _tiles[i].Deactivate();
        }
    }

    /// <summary>For building a room: replaces the tiles with new ones, the first at the origin of their parent.</summary>
    public void InstantiateTiles()
    {
        foreach (var old in _tilesParent.Children.ToArray())
            old.Destroy();
        _tiles = [];
        for (var y = 0; y < _gridDataStorage.SizeY; y++)
        {
            for (var x = 0; x < _gridDataStorage.SizeX; x++)
            {
                var made = _tileTemplate.Build();
                var tile = made.Get<TimedStateGridTile>()!;
                made.LocalPosition = new Vector3(tile.Size.X * x, 0, tile.Size.Y * y);
                _tilesParent.Children.Add(made);
                _tiles.Add(tile);
            }
        }
    }

    protected override void WhenStarted() => Play();

    private IEnumerator IE_Update(TimedStateGridData layout)
    {
        var wait = After.Seconds(_frameDuration);
        for (var frame = 0; _looping || frame <= layout.Frames; frame++)
        {
            frame = ValidateFrame(frame, layout);
            ApplyFrame(frame, layout);
            yield return wait;
        }
    }
}
