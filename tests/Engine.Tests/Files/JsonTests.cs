/*
 * Checks the text that Json writes and what it reads back: the choice and order of members,
 * letters beyond ASCII, reading over an existing object, and dates. Totals has a sample of each
 * kind of member, namely fields, a property that can be set and one that only follows from it.
 */
using System.Globalization;

namespace Engine.Tests;

public class JsonTests
{
    private sealed class Totals
    {
        public int Runs;
        public string Name = "Ana";
        public List<int> Rooms = [1];

        public DateTime Saved { get; set; }

        /// <summary>
        /// It has no setter and follows from Saved, so it must not turn up in the text.
        /// </summary>
        public bool IsOld => Saved.Year < 2000;
    }

    [Fact]
    public void Members_keep_their_names_and_letters_and_what_follows_from_others_is_left_out() =>
        Assert.Equal(
            """{"Saved":"2025-01-15T10:00:00.0000001Z","Runs":0,"Name":"Žofie <Łucja> \"Иван\"","Rooms":[1]}""",
            Json.Write(new Totals { Name = "Žofie <Łucja> \"Иван\"", Saved = new DateTime(2025, 1, 15, 10, 0, 0, DateTimeKind.Utc).AddTicks(1) }));

    [Fact]
    public void Reading_over_an_object_changes_only_the_members_present()
    {
        var totals = new Totals { Runs = 5, Name = "Bo", Rooms = [1, 2] };

        // Names match by case, so "runs" must not turn the 7 into 9. The unknown member is skipped
        // along with the Runs inside it, and Name and Rooms, being absent, stay.
        Json.ReadOver("""{"Runs":7,"runs":9,"Unknown":{"Runs":1}}""", totals);

        Assert.Equal((7, "Bo", 2), (totals.Runs, totals.Name, totals.Rooms.Count));
    }

    [Fact]
    public void Reading_over_an_object_makes_new_objects_inside_it()
    {
        var outer = new Dictionary<string, Totals>();

        Json.ReadOver("""{"a":{"Runs":1},"b":{"Runs":2}}""", outer);

        Assert.Equal((1, 2), (outer["a"].Runs, outer["b"].Runs));
    }

    [Theory]
    [InlineData(DateTimeKind.Utc)]
    [InlineData(DateTimeKind.Unspecified)]
    public void A_date_returns_to_the_tick(DateTimeKind kind)
    {
        // The lowest and the highest date, and one with 0.1234567 s, which needs all seven
        // decimals.
        foreach (var ticks in new[] { 0, 638724420001234567, DateTime.MaxValue.Ticks })
        {
            var date = new DateTime(ticks, kind);
            var back = Json.Read<DateTime>(Json.Write(date));
            Assert.Equal((ticks, kind), (back.Ticks, back.Kind));
        }
    }

    [Fact]
    public void A_date_with_an_offset_is_read_as_utc()
    {
        var date = Json.Read<DateTime>("\"2025-01-15T10:00:00+02:00\"");

        // 10:00 at +02:00 is 08:00 UTC. "O" ends in Z for the kind Utc only, so the kind is
        // checked too.
        Assert.Equal("2025-01-15T08:00:00.0000000Z", date.ToString("O", CultureInfo.InvariantCulture));
    }
}
