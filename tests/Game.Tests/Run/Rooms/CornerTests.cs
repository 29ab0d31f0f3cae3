using Game.Tests.Characters;
using Playing;
using Quendal.Content;
using Quendal.Dungeon;
using Quendal.Online;

namespace Game.Tests.Run;

public sealed class CornerTests : RealOuting
{
    private const int Vault = 1000;

    /// <summary>Beside a heap of gold in the vault's last room the ground leans towards the side that is shut.</summary>
    [Theory]
    [InlineData(-1, 10.1f)]
    [InlineData(1, 10.1f)]
    public void Whoever_holds_a_key_gets_round_what_he_runs_into(float x, float z)
    {
        Begin(new Outing(Vault) { Piece = "Hoard" });
        Hero.At(x, z);
        for (var i = 0; i < 90; i++)
            Hero.Object.Get<GroundAgent>()!.Steer(new Vector3(-0.09f * MathF.Sign(x), 0, 0));
        Assert.True(Hero.Object.Position.X * x < 0, $"{Hero.Object.Position}");
    }

    /// <summary>Feet are kept off a railing and a row of stones, but shots end only where those are seen.</summary>
    /// <param name="aside">Metres from the middle of the last cell of a wall to the line of the shot.</param>
    [Theory]
    [InlineData(2, "Ground 12", 0.9f)]
    [InlineData(5, "Ground 12", 1.42f)]
    public void He_shoots_past_the_end_of_a_wall(int dungeon, string piece, float aside)
    {
        const float away = 2.2f;
        EnterAlone(new Outing(dungeon) { Piece = piece });
        var chunks = RunMap.Environments.Environments.Find(place => place.Type == Get<MapDataModule>().CurrentRoom!.Environment)!.Chunks;
        var plan = chunks.GetMainChunks(Get<AdventureService>().Data!.Seed).Select(ground => ((PlannedTemplate)ground.Chunk.Asset!).Design)
            .First(ground => ground.Name == piece).Plan;
        var start = World.All<MapChunk>().Find(chunk => chunk.Object.Name == piece)!.Object.Position;
        var lines = (
            from cell in plan.Cells(Plan.Side)
            from x in (int[])[-1, 1]
            from z in (int[])[-1, 1]
            where plan[cell.Column, cell.Row] == Signs.Wall && plan[cell.Column + x, cell.Row + z] != Signs.Wall
                && plan[cell.Column + x, cell.Row] != Signs.Wall && plan[cell.Column, cell.Row + z] != Signs.Wall
            let middle = Plan.Middle(cell.Column, cell.Row)
            let past = start + new Vector3(middle.X, 0, middle.Y) + Vector3.Normalize(new Vector3(x, 0, z)) * aside
            let along = Vector3.Normalize(new Vector3(x, 0, -z)) * away
            where Ground.Nearest(past + along, 0.01f, out _) && Ground.Nearest(past - along, 0.01f, out _)
            select (past + along, past - along)).ToList();
        Assert.NotEmpty(lines);
        foreach (var (here, there) in lines)
        {
            Hero.At(here.X, here.Z);
            var target = Dummy(there);
            target.Object.Get<GroundAgent>()!.Enabled = false;
            target.Object.Position = there;
            var whole = target.Health();
            Wait(1.5f);
            Assert.True(target.Health() < whole, $"From {here} he does not strike who stands at {there}");
            target.Object.Destroy();
            Host.Step();
        }
    }
}
