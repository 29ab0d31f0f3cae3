using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The fires around a task. They go out one after the other as its time runs out, or light up one by one while a lamp fills: wherever the hero looks, the room
/// itself shows how far it is.
/// </summary>
/// <param name="flames">In the order in which they go out.</param>
/// <param name="fills">Whether they light up.</param>
internal sealed class TaskFires(MapRoomActivityController activity, List<SceneObject> flames, bool fills) : Component
{
    private readonly Particles[] _smoke = Bursts.Fumes("#8a8494", 0.5f);
    private readonly SoundSource _voice = new() { Output = Mixer.Main.Sound };
    private int _burning = -1;

    private int Burning => !activity.IsRunning ? (activity.IsFinished ? !activity.IsFailed : !fills) ? flames.Count : 0
        : fills ? (int)(activity.LifetimeProgress.Value * flames.Count)
        : (int)MathF.Ceiling((1 - activity.LifetimeProgress.Value) * flames.Count);

    public static SceneObject In(Plan plan, MapRoomActivityController activity, Color colour, bool fills)
    {
        Vector2[] places = [.. plan.Find(Signs.Fire)];
        var middle = places.Aggregate(Vector2.Zero, (sum, at) => sum + at / places.Length);
        var flames = places.OrderBy(at => MathF.Atan2(at.X - middle.X, at.Y - middle.Y)).Select(at => Flame(at, colour)).ToList();
        var fires = new TaskFires(activity, flames, fills);
        var puff = new SceneObject { Name = "Smoke", Components = { fires._smoke } };
        return new SceneObject { Name = "Fires", Components = { fires, fires._voice }, Children = { flames, puff } };
    }

    protected override void WhenCreated()
    {
        foreach (var part in _smoke)
            part.PlaysAtOnce = false;
    }

    protected override void EachFrame()
    {
        if (Burning is var burning && burning == _burning)
            return;
        for (var i = 0; i < flames.Count; i++)
            flames[i].Active = i < burning;
        if (activity.IsRunning && _burning >= 0)
            Tell(flames[Math.Min(burning, _burning)]);
        _burning = burning;
    }

    private void Tell(SceneObject changed)
    {
        _voice.PlayOnce(fills ? Sounds.Fire : Sounds.LockTick, 0.5f);
        if (fills)
            return;
        _smoke[0].Object.Position = changed.Position;
        Array.ForEach(_smoke, part => part.Play());
    }

    private static SceneObject Flame(Vector2 at, Color colour) => new()
    {
        Name = "Flame",
        Position = new Vector3(at.X, PropModels.FireHeight, at.Y),
        Components = { new Model(PropModels.TaskFlame) { CastsShadow = false }, new Fire { Color = colour } },
    };
}
