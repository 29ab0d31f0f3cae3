/*
 * Tests rooms with a gate in two ways: the first test plays three named grounds, the second only
 * reads plans. The played test compares where hero, foes, doors and gate stand, resumes to see
 * that the gate keeps its place, then clears and leaves the room. The other begins no outing; it
 * maps the signs of a plan to the spots they can strike and measures from there to the gate.
 */
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Rooms that are entered through a gate at a side.</summary>
public class GateTests : RealOuting
{
    /// <summary>Both faces of a ground that lies across the way, and of one where the way leads down first.</summary>
    [Theory]
    [InlineData(3, "Ground 3")]
    [InlineData(3, "Ground 6")]
    [InlineData(5, "Ground 12")]
    public void Whoever_comes_in_from_a_side_leaves_at_the_other_and_comes_back_to_the_same_gate(int dungeon, string ground)
    {
        Begin(new Outing(dungeon) { Piece = ground });
        var gate = World.ByName("Gate")!.Position;
        Assert.True(Vector3.Distance(Hero.Object.Position, gate) < 4, $"The hero stands at {Hero.Object.Position}, the gate at {gate}");
        Assert.All(World.All<EnemyCharacter>(), foe => Assert.True(Vector3.Distance(foe.Object.Position, Hero.Object.Position) > 4));
        var doors = World.All<EndPortal>().Average(door => door.Object.Position.X);
        // The product is below zero only if doors and gate lie on opposite sides of X = 0: doors
        // at 6 and a gate at -7 give -42. A gate in the middle gives 0 and fails.
        Assert.True(doors * gate.X < 0, $"The doors are at {doors}, the gate at {gate}");
        Resume();
        Assert.Equal(gate, World.ByName("Gate")!.Position);
        ClearRoom();
        LeaveRoom();
    }

    /// <summary>On both faces of every ground: a few steps are free before anything strikes.</summary>
    [Fact]
    public void Nothing_strikes_whoever_comes_in_through_a_gate()
    {
        const float reach = 5.5f;
        var plans = CampaignPlaces.All.SelectMany(place => place.Chunks.Grounds).SelectMany(faces => faces)
            .Select(face => ((PlannedTemplate)face.Asset!).Design.Plan).Where(plan => plan.Gate is not null).ToList();
        // Without this the loop would pass unseen if no plan had a gate.
        Assert.NotEmpty(plans);
        foreach (var plan in plans)
        {
            // A sign that strikes on the spot yields the middle of its own cell, one that strikes
            // along a line yields its whole lane, and other signs yield nothing.
            var struck = plan.Cells(Plan.Side).Select(cell => Plan.Middle(cell.Column, cell.Row)).SelectMany(at => plan.SignAt(at) switch
            {
                Signs.Spikes or Signs.Thorns or Signs.LooseRoof or Signs.SteamVent or Signs.Blade or Signs.HangingLamp or Signs.Coals => [at],
                Signs.Trunk or Signs.Cart or Signs.SteamPipe or Signs.SpikeRow or Signs.Darts => plan.Lane(at),
                _ => Enumerable.Empty<Vector2>(),
            });
            Assert.All(struck, at => Assert.True(Vector2.Distance(at, plan.Gate!.Value) >= reach, $"{plan.Landmarks[0].Figure().Name}, {plan.Gate}: {at}"));
        }
    }
}
