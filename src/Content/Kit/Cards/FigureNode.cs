using Quendal.Core;

namespace Quendal.Content;

/// <summary>A hero who breathes, seen by a camera of his own. It draws only while the picture is on the screen.</summary>
internal sealed class FigureNode : Node
{
    private const int OwnLayer = 20, Places = 16;

    /// <summary>Metres between two figures' stages: further than a camera sees.</summary>
    private const float Apart = 100;

    private static int _made;

    private readonly SceneObject _set;

    public FigureNode()
    {
        var picture = new Texture(840, 840);
        var lighting = new Lighting
        {
            Key = new Vector3(-0.55f, 0.85f, -0.75f),
            RimColour = new Vector3(1.1f, 0.6f, 0.35f),
            FogStart = 90,
            DarkBelow = -9,
            Vignette = 0,
            ShadowReach = 2,
        };
        Camera = new Camera { Target = picture, Background = null, FieldOfView = 20.5f, Mask = Layers.Of(OwnLayer), Lighting = lighting };
        _set = new SceneObject
        {
            Name = "Figure",
            Active = false,
            Position = new Vector3(Apart * (2 + _made++ % Places), 0, 0),
            Children =
            {
                new SceneObject { Name = "Pedestal", Components = { new Model(PropModels.Pedestal) } },
                new SceneObject { Name = "Hero", LocalRotation = Turn.ByYaw(168), LocalScale = new Vector3(0.87f), Components = { Hero } },
                new SceneObject
                {
                    Name = "Camera",
                    LocalPosition = new Vector3(0, 1.85f, -6.4f),
                    LocalRotation = Turn.ByPitch(10.2f),
                    Components = { Camera },
                },
            },
        };
        _set.SetLayerBelow(OwnLayer);
        Name = "Figure";
        Components.Add([new Image { Texture = picture, TakesInput = false }, new Watch(_set)]);
    }

    public StandingHero Hero { get; } = new();

    public Camera Camera { get; }

    /// <summary>
    /// Switches the camera on only while the figure is in sight; being active is not enough, since pages beside the open one are active too. Behind a window
    /// the last picture stays.
    /// </summary>
    private sealed class Watch(SceneObject set) : Component
    {
        private WindowView? _window;

        protected override void WhenCreated()
        {
            _window = Object.GetAbove<WindowView>();
            World.Add(set);
        }

        protected override void EachFrame()
        {
            var corners = ((Node)Object).Corners;
            var isInFront = Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow == _window;
            set.Active = isInFront && corners.UpperRight.X > 0 && corners.LowerLeft.X < Screen.Size.X;
        }

        protected override void WhenInactive() => set.OrNull()?.Active = false;

        protected override void WhenDestroyed() => set.OrNull()?.Destroy();
    }
}
