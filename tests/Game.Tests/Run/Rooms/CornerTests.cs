using Game.Tests.Characters;
using Playing;
using Quendal.Content;
using Quendal.Dungeon;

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
    [InlineData(2, 0.9f)]
    [InlineData(5, 1.42f)]
    public void He_shoots_past_the_end_of_a_wall(int dungeon, float aside)
    {
        const float away = 2.2f;
        List<(Vector3 Here, Vector3 There)> lines = [];
        foreach (var ground in CampaignPlaces.All[dungeon - 2].Chunks.Grounds.ConvertAll(faces => ((PlannedTemplate)faces[0].Asset!).Design)
            .Where(ground => ground.Plan.Own is null).OrderByDescending(ground => Ends(ground.Plan).Count()).TakeWhile(_ => lines.Count == 0))
        {
            EnterAlone(new Outing(dungeon) { Piece = ground.Name });
            lines = Lines(World.All<MapChunk>().Find(chunk => chunk.Object.Name == ground.Name)!.Object.Position);
        }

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

        List<(Vector3 Here, Vector3 There)> Lines(Vector3 start) =>
        [
            .. from end in Ends(GroundDesign.Current!.Plan)
               let past = start + end.Middle + Vector3.Normalize(end.Way) * aside
               let along = Vector3.Normalize(new Vector3(end.Way.X, 0, -end.Way.Z)) * away
               where Ground.Nearest(past + along, 0.01f, out _) && Ground.Nearest(past - along, 0.01f, out _)
               select (past + along, past - along),
        ];
    }

    /// <summary>The corners of its walls on whose both sides one can stand, and the way out from each.</summary>
    private static IEnumerable<(Vector3 Middle, Vector3 Way)> Ends(Plan plan) =>
        from cell in plan.Cells(Plan.Side)
        from x in (int[])[-1, 1]
        from z in (int[])[-1, 1]
        where plan[cell.Column, cell.Row] == Signs.Wall && plan[cell.Column + x, cell.Row + z] != Signs.Wall
            && plan[cell.Column + x, cell.Row] != Signs.Wall && plan[cell.Column, cell.Row + z] != Signs.Wall
            && Plan.IsFloor(plan[cell.Column + 2 * x, cell.Row]) && Plan.IsFloor(plan[cell.Column, cell.Row + 2 * z])
        let middle = Plan.Middle(cell.Column, cell.Row)
        select (new Vector3(middle.X, 0, middle.Y), new Vector3(x, 0, z));
}
