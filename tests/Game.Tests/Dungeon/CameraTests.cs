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
        Assert.Equal(2, camera.Object.Position.Length(), 0.001f);
        host.Step(40);
        Assert.Equal(new Vector3(1, 0, 8), camera.Object.Position);

        hero.Destroy();
        host.Step(10);
        Assert.Equal(new Vector3(1, 0, 8), camera.Object.Position);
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
        Assert.Equal((-25, 4), (MathF.Round(holder.LocalPosition.Z), MathF.Round(bounds.Box.Size.X)));
        host.Step(52);
        Assert.Equal((30, 6), (camera.GetCurrentZoom(), bounds.Box.Size.X));

        new MapEventsModule().InvokeRoomCleared();
        host.Step(102);
        Assert.Equal((20, 2), (camera.GetCurrentZoom(), bounds.Box.Size.X));
    }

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
