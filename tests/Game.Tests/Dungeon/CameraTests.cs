/*
 * Tests the camera rigs, the lens settings for window shapes and the blood effect by stepping the
 * host and reading positions, angles or amounts. Rig builds a LookAtCameraController with an
 * offset of 3 and a zoom of 20, on which the expected numbers of the first three tests rest. Most
 * checks look both at a point on the way and at the end, so they fix the pace as well as the goal.
 */
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public class CameraTests
{
    [Fact]
    public void The_rig_follows_the_hero_to_the_edge_of_the_room()
    {
        using var host = new TestHost();
        var hero = World.Add(new SceneObject());
        var (camera, _) = Rig();
        camera._cameraConstraints = new BoxVolume { Box = new Box(new Vector3(-1, -1, 0), new Vector3(1, 1, 10)) };
        camera.LookAtTransform = hero;
        hero.Position = new Vector3(4, 0, 5);
        host.Step(10);
        // Ten frames cover 2, which is 0.2 a frame. The goal is about 8.06 away, so at that pace
        // it takes 41 frames, and the 50 in all are enough.
        Assert.Equal(2, camera.Object.Position.Length(), 0.001f);
        host.Step(40);
        // The hero's X of 4 is held at the box's edge of 1, while his Z of 5 plus the offset of 3
        // lies inside and gives 8.
        Assert.Equal(new Vector3(1, 0, 8), camera.Object.Position);

        hero.Destroy();
        host.Step(10);
        Assert.Equal(new Vector3(1, 0, 8), camera.Object.Position);
    }

    /// <summary>
    /// The rows give the companion's place and how far the rig leaves its usual place 3 in front of
    /// the hero. A negative `back` moves it forward: -1.8 means Z 4.8. From -8 to -20 the rise
    /// grows by 0.8 a unit, from 3.6 to 13.2. The shift would reach 9.9 at the rate of 3 to 4, but
    /// is expected to end at 8.
    /// </summary>
    [Theory]
    [InlineData(0, -3, 0, 0, 0)]
    [InlineData(0, -8, 0, 2.7f, 3.6f)]
    [InlineData(0, -20, 0, 8, 13.2f)]
    [InlineData(5, 6, 0, 0, 0)]
    [InlineData(5, 10, 0, -1.8f, 2.4f)]
    [InlineData(9, 0, 1.8f, 0, 2.4f)]
    public void The_rig_leaves_the_hero_and_draws_back_for_a_boss_who_would_be_out_of_the_picture(float x, float z, float aside, float back, float up)
    {
        using var host = new TestHost();
        var (camera, _) = Rig();
        camera.SetElevate(90);
        (camera.LookAtTransform, camera.Companion) = (World.Add(new SceneObject()), World.Add(new SceneObject { Position = new Vector3(x, 0, z) }));
        // The rig starts at the origin and the farthest goal, (0, 13.2, -5), is about 14 away, so
        // it needs more frames than in the test above.
        host.Step(80);
        Assert.Equal(0, Vector3.Distance(new Vector3(aside, up, 3 - back), camera.Object.Position), 0.001f);
    }

    [Fact]
    public void A_wide_room_is_seen_from_farther_away_until_it_is_cleared()
    {
        using var host = new TestHost();
        var (camera, holder) = Rig();
        camera.SetDefaultZoom(0);
        (camera.CameraConstrainWidth, camera.CameraConstrainZoomWidth) = (2, 6);
        var bounds = camera._cameraConstraints = new BoxVolume { Box = new Box(new Vector3(-1, 0, 0), new Vector3(1, 1, 10)) };

        camera.SetZoom(30, 2);
        host.Step(50);
        // Half of the way: the zoom is at 25 between 20 and 30, and the box is 4 wide between 2
        // and 6. The zoom is the holder's negative local Z.
        Assert.Equal((-25, 4), (MathF.Round(holder.LocalPosition.Z), MathF.Round(bounds.Box.Size.X)));
        host.Step(52);
        Assert.Equal((30, 6), (camera.GetCurrentZoom(), bounds.Box.Size.X));

        new MapEventsModule().InvokeRoomCleared();
        host.Step(102);
        // Clearing the room leads back to the 20 that Rig set as the default zoom, and to the
        // narrow width of 2, over as many frames.
        Assert.Equal((20, 2), (camera.GetCurrentZoom(), bounds.Box.Size.X));
    }

    /// <summary>
    /// 1.2 and 2.4 lie outside the two given shapes and take the nearer end. 1.665 is the middle of
    /// 1.33 and 2, so it gives 55, the middle of 60 and 50.
    /// </summary>
    [Theory]
    [InlineData(1.2f, 60)]
    [InlineData(1.665f, 55)]
    [InlineData(2.4f, 50)]
    public void Tall_windows_see_wider(float aspect, float expected)
    {
        using var host = new TestHost();
        Screen.Size = new Vector2(1000 * aspect, 1000);
        var camera = new Camera();
        var shapes = new CameraFOVBasedOnAspectRatio { _camera = camera, _aspectRatioFOVs = [new(1.33f, 60), new(2, 50)] };
        World.Add(new SceneObject { Components = { camera, shapes } });
        host.Step();
        Assert.Equal(expected, camera.FieldOfView, 0.01f);

        // A second component with the same two points has to arrive at the same angle.
        var other = new Camera();
        World.Add(new SceneObject { Components = { other, new AspecRatioZoom { _camera = other, Min = new(1.33f, 60), Max = new(2, 50) } } });
        host.Step(2);
        Assert.Equal(expected, other.FieldOfView, 0.01f);
    }

    [Theory]
    [InlineData(12, 12)]
    [InlineData(8, 0.4f)]
    public void An_orbiting_camera_jumps_to_what_is_far_glides_to_what_is_near_and_keeps_its_ranges(float distance, float afterOneFrame)
    {
        using var host = new TestHost();
        var camera = new Camera();
        // The parts are nested, so each does one job: the root moves, `turn` yaws, `tilt` pitches
        // and the holder's negative Z is the zoom. The orbit takes its first tilt of 30 and zoom
        // of 6 from them.
        var holder = new SceneObject { Position = new Vector3(0, 0, -6), Components = { camera } };
        var tilt = new SceneObject { Rotation = Turn.ByPitch(30), Children = { holder } };
        var turn = new SceneObject { Children = { tilt } };
        var root = new SceneObject { Children = { turn } };
        var orbit = new OrbitalCamera
        {
            RootTransform = root,
            PolarTransform = turn,
            ElevateTransform = tilt,
            ZoomTransform = holder,
            JumpDistance = 10,
            ElevateRange = (10, 60),
        };
        root.Components.Add(orbit);
        World.Add(root);
        host.Step();
        Assert.Equal((30, 6), (MathF.Round(orbit.Elevate), orbit.Zoom));

        orbit.TargetPosition = Vector3.UnitX * distance;
        orbit.ApplySettings(new OrbitalSettings(Elevate: 80, Polar: 40, Zoom: 20));
        host.Step();
        // 12 is beyond the JumpDistance of 10 and is reached at once. 8 is within it, and one
        // frame covers 0.4 of it.
        Assert.Equal(afterOneFrame, root.Position.X, 0.001f);
        // Yaw, tilt and zoom each move by 5 in the first frame, from 0, 30 and 6, even when the
        // root jumps.
        Assert.Equal((5, 35, 11), Pose());
        host.Step(20);
        // The tilt asked for was 80, but ElevateRange ends at 60.
        Assert.Equal((40, 60, 20), Pose());

        orbit.ApplySettings(new OrbitalSettings(60, 40, Zoom: 3, Orthographic: true));
        // In orthographic mode the zoom of 3 goes straight to OrthographicSize, without a frame in
        // between, and the orbit's own zoom stays at 20.
        Assert.Equal((3, 20), (camera.OrthographicSize, orbit.Zoom));

        (float, float, float) Pose() => (MathF.Round(turn.Yaw), MathF.Round(Turn.Pitch(tilt.LocalRotation)), MathF.Round(-holder.LocalPosition.Z));
    }

    [Theory]
    [InlineData(true, 50)]
    [InlineData(false, 20)]
    public void A_drag_turns_the_view_and_keeps_its_tilt(bool isHeld, float yaw)
    {
        using var host = new TestHost();
        Devices.MousePosition = Vector2.Zero;
        var view = World.Add(new SceneObject { Rotation = Turn.ByYaw(20) * Turn.ByPitch(30), Components = { new CameraOrbit() } });
        Devices.Find("<Mouse>/leftButton")!.IsPressed = isHeld;
        host.Step(2);
        // The mouse moves on both axes, but only the yaw may follow, from 20 to 50, and only while
        // the button is held.
        Devices.MousePosition = Screen.Size / 4;
        host.Step(2);
        Assert.Equal((yaw, 30), (MathF.Round(view.Yaw), MathF.Round(Turn.Pitch(view.Rotation))));
    }

    [Fact]
    public void Wounds_flash_and_fade_and_little_health_pulses()
    {
        using var host = new TestHost();
        var (effects, blood) = (new PostEffects(), new BloodVignetteEffect());
        World.Add(new SceneObject { Components = { effects, blood } });
        blood.ShowInjury(1);
        host.Step();
        Assert.Equal(0.5f, effects.BloodAmount);
        blood.ShowInjury(1);
        blood.ShowInjury(1);
        host.Step();
        // One injury gave 0.5. Two more would make 1.5, but the amount ends at 1.
        Assert.Equal(1, effects.BloodAmount);

        // a warning hides the flash, which waits for its end
        blood.StartLowHealth();
        for (var i = 0; i < 100; i++)
        {
            host.Step();
            Assert.InRange(effects.BloodAmount, 0.5f, 1);
        }

        blood.StopLowHealth();
        host.Step();
        // The flash stood at 1 before the warning and lost nothing during its 100 frames. It now
        // fades by 0.01 a frame, so 101 more frames are enough to end it.
        Assert.Equal(0.99f, effects.BloodAmount, 0.001f);
        host.Step(101);
        Assert.False(effects.Blood);
    }

    private static (LookAtCameraController Camera, SceneObject Holder) Rig()
    {
        var (tilt, holder) = (new SceneObject(), new SceneObject());
        var camera = new LookAtCameraController { _elevate = tilt, _zoom = holder, _offset = 3, _defaultZoom = 20 };
        World.Add(new SceneObject { Components = { camera }, Children = { tilt, holder } });
        return (camera, holder);
    }
}
