/*
 * Runs CSV text through CsvUtility and checks the objects that come out. Keyed sheets give one
 * object per row, grouped sheets give lists split by rows of empty cells, and in block mode a new
 * header follows each separator. A cell that fails to convert is logged and skipped, whereas a
 * sheet of the wrong shape throws. The nested classes at the end are the targets; a Class column
 * picks among them by full name, which needs the registration in the static constructor.
 */
using System.Globalization;
using Quendal.Core;

namespace Game.Tests.Core;

public class CsvTests
{
    /// <summary>
    /// Nested types are joined to their outer type by a plus sign in reflection names, and the
    /// Class column has to use that form.
    /// </summary>
    private const string SwordClass = "Game.Tests.Core.CsvTests+Sword";

    /// <summary>
    /// Registers the marked classes of this assembly before the first test runs; without it the
    /// Class cells could not be resolved.
    /// </summary>
    static CsvTests() => SheetClasses.AddFrom(typeof(CsvTests).Assembly);

    [Fact]
    public void Keyed_rows_read_the_same_on_every_machine()
    {
        var before = CultureInfo.CurrentCulture;
        // Czech writes decimals with a comma, so reading 1.5 correctly here shows that parsing
        // does not follow the machine's culture.
        CultureInfo.CurrentCulture = new CultureInfo("cs-CZ");
        // Headers are trimmed but cells are not: " Damage " finds its property while " a//b "
        // keeps its spaces and, in a keyed sheet without blocks, its doubled slash. Nobody matches
        // no property and is passed over.
        var items = Keyed("ID, Damage ,Kind,Sharp,Note,Nobody,power\r\n3,1.5,Axe,TRUE, a//b ,x,4\r\n4,-2,12,false,,y,5");
        CultureInfo.CurrentCulture = before;

        Assert.Equal([3, 4], items.Keys);
        Assert.Equal((1.5f, Kind.Axe, true, " a//b ", 4), (items[3].Damage, items[3].Kind, items[3].Sharp, items[3].Note, items[3].Strength));
        // A number is accepted for an enum even when no member has it, so 12 becomes (Kind)12.
        Assert.Equal((-2f, (Kind)12, false, ""), (items[4].Damage, items[4].Kind, items[4].Sharp, items[4].Note));
    }

    [Theory]
    [InlineData("Damage", "1,5")]
    [InlineData("Damage", "")]
    [InlineData("Sharp", "1")]
    [InlineData("Kind", "axe")]
    [InlineData("Fixed", "3")]
    public void A_cell_that_does_not_convert_is_logged_and_costs_only_itself(string column, string cell)
    {
        List<string> logged = [];
        void Listen(LogLevel level, string text) => logged.Add(text);
        Log.Written += Listen;
        // The tab as separator lets "1,5" arrive as one cell. The failed property keeps its
        // initial value, such as 7 for Damage, and the Note after it is still read.
        var items = CsvUtility.GetDictionary<int, Item>($"ID\t{column}\tNote\n1\t{cell}\tkept", "ID", false, '\n', '\t');
        Log.Written -= Listen;

        Assert.StartsWith($"[CSV Parse Exception] object={typeof(Item).FullName} property={column} value={cell}", Assert.Single(logged));
        Assert.Equal((7f, Kind.None, "kept"), (items[1].Damage, items[1].Kind, items[1].Note));
    }

    /// <summary>
    /// In order: a row with too few cells, an empty last line, a repeated key, a key that is no
    /// number and a repeated column.
    /// </summary>
    [Theory]
    [InlineData("ID,Damage\n1")]
    [InlineData("ID,Damage\n1,2\n")]
    [InlineData("ID,Damage\n1,2\n1,3")]
    [InlineData("ID,Damage\none,2")]
    [InlineData("ID,Damage,Damage\n1,2,3")]
    public void A_keyed_sheet_of_the_wrong_shape_fails_as_a_whole(string text) => Assert.ThrowsAny<Exception>(() => Keyed(text));

    [Fact]
    public void Groups_run_from_separator_to_separator()
    {
        // The first row of a group gives its key, so the row marked 99 still lands in group 12 and
        // gets Key 12. Row fills Index. In grouped sheets "a/," reads as "a," and "a//" as "a/".
        var groups = Grouped("Key,Class,Row,Damage,Note\n12,,0,1,a/,b\n99,,10,2,a//b\n,,,,\n13," + SwordClass + ",0,3,c", blocks: false);

        Assert.Equal([12, 13], groups.Keys);
        Assert.Equal([("a,b", 12, 0), ("a/b", 12, 10)], groups[12].Select(i => (i.Note, i.Key, i.Index)));
        Assert.IsType<Sword>(Assert.Single(groups[13]));
    }

    [Fact]
    public void In_blocks_every_group_has_a_header_of_its_own()
    {
        const string text = $"Key,Note,Class,Row,Damage\n4,x,{SwordClass},0,1.5\n,,,,\nKey,Note,Class,Row,Edge,Damage\n5,y,{SwordClass},0,8,2";
        var groups = CsvUtility.GetDictionaryList<Item>(text, true, '\n', ',', designIDColumn: true);

        Assert.Equal(1.5f, groups[4][0].Damage);
        Assert.Equal((8, 2f), (((Sword)groups[5][0]).Edge, groups[5][0].Damage));
    }

    /// <summary>
    /// In order: two groups with the same key, an empty last line, a Row that is no number and a
    /// registered class that is not an Item.
    /// </summary>
    [Theory]
    [InlineData("Key,Class,Row,Damage\n1,,0,2\n,,,\n1,,0,3")]
    [InlineData("Key,Class,Row,Damage\n1,,0,2\n")]
    [InlineData("Key,Class,Row,Damage\n1,,first,2")]
    [InlineData("Key,Class,Row,Damage\n1,Game.Tests.Core.CsvTests+Stranger,0,2")]
    public void A_grouped_sheet_of_the_wrong_shape_fails_as_a_whole(string text) => Assert.ThrowsAny<Exception>(() => Grouped(text, blocks: false));

    [Fact]
    public void Keyed_blocks_skip_a_block_whose_class_is_unknown()
    {
        List<string> logged = [];
        void Listen(LogLevel level, string text) => logged.Add(text);
        Log.Written += Listen;
        var items = CsvUtility.GetDictionary<int, Item>(
            $"ID,Class,Damage\n1,Nothing,1\n2,Nothing,1\n,,\nID,Class,Edge,Note\n3,{SwordClass},5,a/,b\n4,{SwordClass},6,", "ID", true, '\n', ',');
        Log.Written -= Listen;

        // Two rows name the unknown class, yet there is a single log entry, since the block is
        // dropped as a whole and the next one is read normally.
        Assert.Equal(["CSVREader: Neexistujici typ pro deserializaci. Nothing"], logged);
        Assert.Equal([3, 4], items.Keys);
        Assert.Equal((5, "a,b"), (((Sword)items[3]).Edge, items[3].Note));
    }

    [Theory]
    [InlineData("a,,b,", "a", "", "b", "")]
    [InlineData("a/,b,c//", "a,b", "c/")]
    [InlineData("")]
    public void Escaped_commas_split_and_join(string row, params string[] cells)
    {
        Assert.Equal(cells, DelimitedString.Split(row));
        Assert.Equal(row, DelimitedString.Join(cells));
    }

    private static Dictionary<int, Item> Keyed(string text) => CsvUtility.GetDictionary<int, Item>(text, "ID", false, '\n', ',');

    private static Dictionary<int, List<Item>> Grouped(string text, bool blocks) => CsvUtility.GetDictionaryList<Item>(text, blocks, '\n', ',');

    public enum Kind { None, Axe }

    internal class Item : IKey, IIndex
    {
        public int ID { get; set; }
        public float Damage { get; set; } = 7;
        public Kind Kind { get; set; }
        public bool Sharp { get; set; }
        public string Note { get; set; } = "";
        /// <summary>
        /// Has no setter, so a column of this name cannot be written and is reported like a bad
        /// cell.
        /// </summary>
        public int Fixed => 2;
        public int Key { get; set; }
        public int Index { get; set; }
        [CsvProperty(Name = "power")] public int Strength { get; set; }
    }

    [SheetClass]
    internal sealed class Sword : Item
    {
        public int Edge { get; set; }
    }

    [SheetClass]
    internal sealed class Stranger
    {
        public float Damage { get; set; }
    }
}
