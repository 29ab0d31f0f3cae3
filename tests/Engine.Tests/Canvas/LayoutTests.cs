/*
 * Checks where the layout puts nodes and how large they come out. The tests hang nodes into a
 * canvas from Kit, change a size, a text, a child or the window, and then read Rect, Corners or
 * Position. Many read directly after the change, without host.Step, so the layout has to be up to
 * date by the time it is read. The last tests look at what CanvasView.Collect returns for drawing
 * and at the memory that a frame allocates.
 */
namespace Engine.Tests;

public class LayoutTests
{
    /// <summary>
    /// The canvas is 1920 by 1200 units. At a corner or the centre, Size is the node's own size; in
    /// a direction that the anchor stretches, it is added to the parent's: 1920 + 200 = 2120, which
    /// overhangs by 100 on both sides.
    /// </summary>
    public static TheoryData<Anchor, Rect> Places => new()
    {
        { Anchor.TopRight, new Rect(1720, 1100, 200, 100) },
        { Anchor.Center, new Rect(860, 550, 200, 100) },
        { Anchor.BottomLeft, new Rect(0, 0, 200, 100) },
        { Anchor.TopEdge, new Rect(0, 1100, 2120, 100) with { X = -100 } },
        { Anchor.Fill, new Rect(-100, -50, 2120, 1300) },
    };

    [Theory]
    [MemberData(nameof(Places))]
    public void Anchors_place_a_node_in_its_parent(Anchor anchor, Rect expected)
    {
        using var host = new TestHost();
        var node = new Node { Anchor = anchor, Size = new Vector2(200, 100) };
        World.Add(Kit.Canvas(node));

        Assert.Equal(expected, node.Corners.Area);
    }

    /// <summary>
    /// The unit is the smaller of width / 1080 and height / 1200: 1080 / 1200 = 0.9 in the wide
    /// window, 540 / 1080 = 0.5 in the narrow one.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 0.9f)]
    [InlineData(540, 1200, 0.5f)]
    public void A_resized_window_keeps_room_for_1080_by_1200_units(int width, int height, float unit)
    {
        using var host = new TestHost();
        // Has a Canvas of its own inside the outer one, whose PixelRect must be the whole window
        // and not the area of this node.
        var corner = new Node { Anchor = Anchor.TopRight, Offset = new Vector2(-32, -32), Size = new Vector2(100, 100), Components = { new Canvas() } };
        var canvas = World.Add(Kit.Canvas(corner));
        host.Step();

        Screen.Size = new Vector2(width, height);

        Assert.Equal(new Vector3(unit), canvas.LocalScale);
        Assert.Equal(new Rect(0, 0, width, height), corner.Canvas!.PixelRect);
        Assert.True(Vector2.Distance(new Vector2(width - 32 * unit, height - 32 * unit), corner.Corners.UpperRight) < 0.01f);
        Assert.Equal(100 * unit, corner.Corners.UpperRight.X - corner.Corners.LowerLeft.X, 2);
    }

    [Fact]
    public void Inactive_and_dying_children_take_no_room()
    {
        using var host = new TestHost();
        var (a, b, c) = (Box(100), Box(50), Box(30));
        var row = new Node { Components = { new RowLayout { Gap = 10, Padding = 5 } }, Children = { a, b, c } };
        World.Add(Kit.Canvas(row));
        // 5 + 100 + 10 + 50 + 10 + 30 + 5. Without a, its gap goes too, which leaves 100; without
        // c only b and the padding remain, 60, though no frame has passed since Destroy.
        Assert.Equal(210, row.Rect.Width);

        a.Active = false;
        Assert.Equal(100, row.Rect.Width);
        c.Destroy();
        Assert.Equal(60, row.Rect.Width);
        a.Active = true;
        a.Index = 1;
        Assert.True(b.Position.X < a.Position.X);
    }

    [Fact]
    public void Left_over_room_goes_to_those_who_grow_and_missing_room_is_taken_from_texts()
    {
        using var host = new TestHost();
        var text = new Node { Components = { new Label { Font = Kit.Text, Text = "Collects every coin within ten steps" }, new LayoutSize { Grow = 1 } } };
        var row = new Node { Size = new Vector2(1000, 100), Components = { new RowLayout { Gap = 20 } }, Children = { Box(80), text, Box(80) } };
        World.Add(Kit.Canvas(row));
        // 1000 less two boxes of 80 and two gaps of 20. At 500 only 300 are left: the boxes keep
        // their size, and the text wraps into two lines of 40.
        Assert.Equal(800, text.Rect.Width, 2);
        Assert.Equal(40, text.Rect.Height);

        row.Size = new Vector2(500, 100);
        Assert.Equal(300, text.Rect.Width, 2);
        Assert.Equal(80, text.Rect.Height);
    }

    [Fact]
    public void A_grid_follows_its_number_of_columns()
    {
        using var host = new TestHost();
        var layout = new GridLayout { Columns = 3, Gap = 10 };
        var grid = new Node { Size = new Vector2(320, 0), Components = { layout }, Children = { Box(50), Box(50), Box(50), Box(50) } };
        World.Add(Kit.Canvas(grid));
        // A column gets (320 - 2 * 10) / 3 = 100, and two rows of 50 with a gap make 110. With two
        // columns it is (320 - 10) / 2 = 155.
        Assert.Equal((100, 110), (((Node)grid.Children[3]).Rect.Width, grid.Rect.Height));

        layout.CentresLastRow = true;
        Assert.Equal(((Node)grid.Children[1]).Rect.X, ((Node)grid.Children[3]).Rect.X);

        layout.Columns = 2;
        Assert.Equal((155, 110), (((Node)grid.Children[3]).Rect.Width, grid.Rect.Height));
        Assert.True(grid.Children[2].Position.Y < grid.Children[1].Position.Y);
    }

    [Fact]
    public void A_fitted_node_has_a_say_in_its_size()
    {
        using var host = new TestHost();
        var label = new Label { Font = Kit.Text, Text = "A bonus line" };
        var node = new Node { Size = new Vector2(900, 900), Components = { label, new Limited() } };
        World.Add(Kit.Canvas(node));
        Assert.Equal(40, node.Rect.Height);

        // Ten lines of 40 would be 400; SizeFor in Limited cuts them to 300. The Size of 900 does
        // not count in either case.
        label.Text = string.Join('\n', Enumerable.Repeat("A bonus line", 10));

        Assert.Equal(300, node.Rect.Height);
    }

    [Fact]
    public void A_place_in_the_window_survives_the_next_arrangement()
    {
        using var host = new TestHost();
        var handle = Box(40);
        var goal = new Node { Anchor = Anchor.Right, Size = new Vector2(40, 40) };
        var canvas = World.Add(Kit.Canvas(new Node { Size = new Vector2(300, 60), Children = { handle, goal } }));

        // The assignment must reach what Relayout works from, such as the Offset from the node's
        // own anchor, or handle would jump back to its old place.
        handle.Position = goal.Position;
        canvas.Relayout();

        Assert.Equal(goal.Position, handle.Position);
    }

    [Fact]
    public void An_entry_moved_into_a_list_takes_the_place_that_the_list_gives()
    {
        using var host = new TestHost();
        var entry = Box(50);
        entry.Offset = new Vector2(300, 200);
        var list = new Node { Anchor = Anchor.TopLeft, Components = { new ColumnLayout() }, Children = { Box(50) } };
        World.Add(Kit.Canvas(entry, list));
        host.Step();

        // The Offset of 300, 200 must lose its effect: the entry comes directly below the first
        // one, which is 50 high.
        entry.AttachTo(list);

        Assert.Equal(list.Children[0].Position - new Vector3(0, 50, 0), entry.Position);
    }

    [Fact]
    public void What_follows_a_point_of_the_world_is_drawn_there_in_the_same_frame()
    {
        using var host = new TestHost();
        var bar = new Node { Anchor = Anchor.BottomLeft, Pivot = new Vector2(0.5f), Size = new Vector2(100, 20), Components = { new Image() } };
        var canvas = World.Add(Kit.Canvas(bar));
        // A move made this late must still reach the drawing of the same frame. With the pivot in
        // its middle and the anchor at the lower left, the bar's Offset is its centre, so a
        // quarter and a half of the canvas match the same shares of the window.
        Canvas.BeforeDraw += () => bar.Offset = new Vector2(0.25f, 0.5f) * canvas.Rect.Size;

        host.Step();

        Assert.Equal(Screen.Size * new Vector2(0.25f, 0.5f), CanvasView.Collect()[0].Pixels.Center);
    }

    [Theory]
    [InlineData(0.01f, 1)]
    [InlineData(1e-6f, 0)]
    public void What_a_fade_leaves_too_faint_to_change_any_pixel_is_not_drawn(float opacity, int drawn)
    {
        using var host = new TestHost();
        World.Add(Kit.Canvas(new Node { Size = new Vector2(100, 20), Components = { new Image(), new FadeGroup { Opacity = opacity } } }));
        host.Step();
        Assert.Equal(drawn, CanvasView.Collect().Length);
    }

    /// <summary>What a fight does all the time: numbers and bars move, timers tick, and nothing is to be cleared away afterwards.</summary>
    [Fact]
    public void Moving_nodes_and_changing_numbers_allocate_nothing()
    {
        using var host = new TestHost();
        var canvas = World.Add(Kit.Canvas(SampleScreens.CoinCounter(out var count), SampleScreens.Settings(out _, out _, out _, () => { })));
        var damage = new Node { Anchor = Anchor.BottomLeft, Components = { new Label { Font = Kit.Number, Text = "28" } } };
        canvas.Children.Add(damage);
        string[] numbers = ["52 340", "52 355"];
        // Three rounds beforehand draw both numbers, so that what is built only once is not
        // counted. The strings are made in advance for the same reason.
        for (var i = 0; i < 3; i++)
            Play(i);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Play(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // Goes through the stages of a frame in their order. It is called directly and not made
        // into a delegate, so the variables it captures need no object on the heap.
        void Play(int i)
        {
            damage.Offset = new Vector2(i, 2 * i);
            count.Text = numbers[i % 2];
            Frame.Run();
            Frame.BeforeDrawing();
            Assert.True(CanvasView.Collect().Length > 10);
            Frame.End();
        }
    }

    private static Node Box(float size) => new() { Size = new Vector2(size, 50), Components = { new Image() } };

    private sealed class Limited : FitContent
    {
        protected override float SizeFor(Axis axis, float wanted) => MathF.Min(wanted, 300);
    }
}
