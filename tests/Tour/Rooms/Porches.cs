/*
 * Enters one ground for each kind that a place has, removes the creatures and films the hero
 * before the doors, with one film for each place.
 */
using Playing;
using Quendal.Content;
using Quendal.Dungeon;

namespace Tour;

/// <summary>The doors of each kind of place, as the hero comes up to them.</summary>
internal sealed class Porches : RoomStop
{
    public override void Visit(Guide guide)
    {
        foreach (var (place, i) in CampaignPlaces.All.Select((place, i) => (place, i)))
        {
            using var film = new Film(3, 640, 360);
            // The first ground of each kind stands for the rest. Those for which KindOf gives null
            // count as one kind and share a picture.
            foreach (var number in Enumerable.Range(0, place.Chunks.Grounds.Count).DistinctBy(number => KindOf(place.Chunks.Grounds[number][0])))
            {
                Enter(guide, new Outing(i + 2) { Piece = $"Ground {number}" });
                Living.ForEach(static creature => creature.Object.Destroy());
                var doors = World.All<EndPortal>();
                // Midway between the doors: with two at X -3 and 3 he stands at 0.
                Stand(new Vector3(doors.Average(door => door.Object.Position.X), 0, doors[0].Object.Position.Z - 2.6f));
                guide.Shoot(film, 1, 1.2f);
            }

            Keep(film, $"{place.Type}".ToLowerInvariant());
        }
    }

    private static object? KindOf(AssetRef<Template> ground) => ((PlannedTemplate)ground.Asset!).Design.Looks is [var style, var palette, ..]
        ? palette switch { ForestPalette wood => wood.Kind, DeepPalette deep => deep.Kind, _ => style } : null;
}
