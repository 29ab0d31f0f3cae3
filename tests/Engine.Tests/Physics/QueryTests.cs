/*
 * Checks rays, overlaps and bounds against small worlds whose answers can be worked out by hand.
 * Solid puts a named object with one collider into the world, and Struck turns a ray into the name
 * of what it hit, so that the tests compare names. Layer, trigger flag, pose and lifetime are
 * varied to see which colliders a query may report.
 */
namespace Engine.Tests;

public class QueryTests
{
    private static SceneObject Solid(string name, Vector3 at, Collider collider, int layer = 0) =>
        World.Add(new SceneObject { Name = name, Position = at, Layer = layer, Components = { collider } });

    /// <summary>
    /// Gives null for a miss. Without a mask all layers count, while triggers are still expected to
    /// be passed over.
    /// </summary>
    private static string? Struck(Vector3 from, Vector3 direction, float length = 50, Layers? mask = null) =>
        Physics.Ray(from, direction, length, mask ?? Layers.All, out var hit) ? hit.Collider.Object.Name : null;

    [Fact]
    public void A_ray_finds_the_nearest_solid_collider_it_does_not_start_in()
    {
        using var host = new TestHost();
        Solid("far", new Vector3(0, 0, 9), new BoxCollider());
        // Holds the start of the rays below, so it must not be reported although it is the
        // closest.
        Solid("struck", Vector3.Zero, new SphereCollider { Radius = 1 });
        Solid("region", new Vector3(0, 0, 3), new SphereCollider { IsTrigger = true });
        Solid("mist", new Vector3(0, 0, 4), new SphereCollider(), layer: 2);
        var near = Solid("near", new Vector3(0, 0, 6), new BoxCollider { Size = new Vector3(2) });

        Assert.Equal("near", Struck(Vector3.Zero, Vector3.UnitZ, mask: Layers.Except(2)));
        Assert.Equal("mist", Struck(Vector3.Zero, Vector3.UnitZ));
        // The direction has length 7, yet distances stay in world units: the near box is 2 wide
        // around z 6, so its face is met at 5, with a normal pointing back at the ray.
        Assert.True(Physics.Ray(Vector3.Zero, new Vector3(0, 0, 7), 20, Layers.Of(0), out var hit));
        Assert.Equal((5f, 5f, -1f), (MathF.Round(hit.Distance, 3), MathF.Round(hit.Point.Z, 3), MathF.Round(hit.Normal.Z, 3)));

        // Ends 0.1 short of the face at 5.
        Assert.Null(Struck(Vector3.Zero, Vector3.UnitZ, 4.9f, Layers.Of(0)));
        Assert.Null(Struck(Vector3.Zero, Vector3.Zero));
        Assert.Null(Struck(Vector3.Zero, Vector3.UnitZ, 0));

        // poses count as they are at the call
        near.Position = new Vector3(9, 0, 6);
        Assert.Equal("far", Struck(Vector3.Zero, Vector3.UnitZ, mask: Layers.Of(0)));
        near.Position = new Vector3(0, 0, 6);
        near.Destroy();
        Assert.Equal("far", Struck(Vector3.Zero, Vector3.UnitZ, mask: Layers.Of(0)));
    }

    [Fact]
    public void An_overlap_lists_each_collider_once_in_order_of_creation_however_often_they_were_parked()
    {
        using var host = new TestHost();
        var crowd = new List<SceneObject>();
        // Rows of seven, one unit apart, so the whole crowd lies well within the 30 units asked
        // for below.
        for (var i = 0; i < 40; i++)
            crowd.Add(Solid($"{i}", new Vector3(i % 7, 0, i / 7), new CharacterCapsule()));
        // Going off and on again must neither list the third twice nor move it to the end.
        crowd[3].Active = false;
        crowd[3].Active = true;
        crowd[5].Destroy();
        crowd[6].Active = false;
        // Many frames in which nothing moves, so that colliders at rest are covered as well as
        // fresh ones.
        host.Step(120);
        Solid("region", Vector3.Zero, new SphereCollider { IsTrigger = true });
        Solid("last", Vector3.Zero, new SphereCollider());

        // The null entry shows that Overlap empties the list first; left in, it would break the
        // reading of names below.
        var found = new List<Collider> { null! };
        Physics.Overlap(Vector3.Zero, 30, Layers.All, found);
        Assert.Equal([.. Enumerable.Range(0, 40).Where(i => i is not 5 and not 6).Select(i => $"{i}"), "last"], found.Select(c => c.Object.Name));
    }

    [Fact]
    public void Colliders_stand_upright_and_grow_with_their_object()
    {
        using var host = new TestHost();
        var wall = Solid("wall", Vector3.Zero, new BoxCollider { Size = new Vector3(4, 2, 0.2f), Centre = new Vector3(0, 1, 0) });
        // Only the yaw may count. The width of 4 is doubled to 8 and turned onto z, while the
        // pitch of 0.5 must leave height and centre as they are.
        wall.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.PI / 2, 0.5f, 0);
        wall.LocalScale = new Vector3(2, 1, 1);

        var bounds = wall.Get<Collider>()!.Bounds;
        Assert.Equal(new Vector3(0.2f, 2, 8), new Vector3(MathF.Round(bounds.Size.X, 3), MathF.Round(bounds.Size.Y, 3), MathF.Round(bounds.Size.Z, 3)));
        Assert.Equal(1, bounds.Centre.Y, 3);
        // At z 3.9 the ray still meets the wall, which reaches to 4. From x 3 to its face at 0.1
        // is 2.9, just inside the limit of 3.
        Assert.True(wall.Get<Collider>()!.Ray(new Vector3(3, 1, 3.9f), -Vector3.UnitX, 3, out var hit) && MathF.Abs(hit.Distance - 2.9f) < 0.001f);
    }
}
