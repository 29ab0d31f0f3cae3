/*
 * Visits every task twice: first the hero plays it to its finish, then the same outing is entered
 * again and made to fail, with the chests shown after both. TakePart drives the hero until a
 * condition holds, through the inherited Play or through a GrateWalker. Each task keeps a film of
 * its own, while one tall film collects a picture from all.
 */
using Playing;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Each activity: its banner, the scripted player at work, his win, and how it looks when it has failed.</summary>
internal sealed class Challenges : RoomStop
{
    private static readonly (int Dungeon, string Piece)[] Tasks =
    [
        (1002, "Hold the lamp"), (2, "Walk the grate"), (3, "Quick hands"), (1002, "Blades"), (1002, "Finale"), (4, "Hold out"), (2, "Wave after wave"),
    ];

    /// <summary>
    /// Searched again on every read, so that it follows Enter into the new room.
    /// </summary>
    private static MapRoomActivityController Activity => World.First<MapRoomActivityController>()!;

    public override void Visit(Guide guide)
    {
        using var tall = new Film(5, 360, 640);
        foreach (var (dungeon, piece) in Tasks)
        {
            using var film = new Film(2, 800, 450);
            var outing = new Outing(dungeon) { Piece = piece };
            Enter(guide, outing);
            guide.Shoot(film, 1, 0.7f);
            // Made once for each task, because both calls of TakePart go on with the same walker;
            // without a safe point, Play does the work.
            var walker = Activity.SafePoint is null ? null : new GrateWalker();
            TakePart(guide, walker, () => Activity.LifetimeProgress.Value > 0.15f);
            guide.Shoot(film, 1, 0);
            guide.Shoot(tall, 1, 0);
            TakePart(guide, walker, () => Activity.IsFinished);
            // A task that was not won is only logged, and the tour goes on to the chests.
            if (Activity.IsFailed || Activity.Points.Value < Activity.Rewards[0].RequiredPoints)
                Log.Error($"{piece} was not won");
            ShowChests(guide, film);

            Enter(guide, outing);
            guide.Until(() => Activity.IsRunning);
            Activity.Fail();
            ShowChests(guide, film);
            Keep(film, piece.Replace(' ', '-').ToLowerInvariant());
        }
        Keep(tall, "tall");
    }

    private void TakePart(Guide guide, GrateWalker? walker, Func<bool> happened)
    {
        if (walker is null)
        {
            Play(guide, happened);
            return;
        }

        guide.Until(() =>
        {
            walker.Turn();
            return happened();
        }, most: 40);
    }

    private static void ShowChests(Guide guide, Film film)
    {
        LetGo();
        Stand(Activity.Rewards[1].RewardController.Object.Position - Vector3.UnitZ * 2);
        guide.Shoot(film, 1, 0.9f);
    }
}
