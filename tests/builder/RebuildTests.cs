/*
 * Changes one thing in a small made-up content folder that is already built, builds again, and
 * checks both the result and how much work was repeated. The constructor makes that first build,
 * and xUnit runs it anew for each test case, so no test sees another's changes. Builds hand on
 * what they know through the output folder: its tables, its pages and the cache of drawings.
 */
using QuorrinWorld.Builder;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>A second build does only what a change needs, and gives what a first build would give.</summary>
public class RebuildTests : WorldTest
{
    const string Square = """<rect width="20" height="20"/>""", Bar = """<rect width="90" height="10"/>""";
    const string Lid = $"""<g inkscape:label="lid">{Square}</g>""";

    public RebuildTests()
    {
        Draw("room/apple", Square);
        Draw("room/pot", Bar + Lid);
        Write("room/stove.tree", "stove\n  pot draw=pot");
        Write("ui/uitazuinteract/layout/mainclassify/2.tree", "kitchen rect furnituretab\n  small furniturekind id=201 cell=60,60");
        Write("room/x.rows", "unit 1 apple\nunit 2 lid drawing=pot/lid\nunit 3 stove\neditFurniture 201001 apple relatedUnitId=apple");
        Build();
    }

    string Content => Path.Combine(Folder, "content");

    [Theory]
    [InlineData(Bar)]
    [InlineData(Bar + Lid)]
    [InlineData(Square + """<polygon class="collider" points="0,0 20,0 20,10"/>""")]
    [InlineData("""<rect width="2000" height="900"/>""")]
    [InlineData("")]
    public void After_a_change_the_catalogue_is_that_of_a_first_build(string newApple)
    {
        // Square and Bar have equally many characters, and a drawing with its old length and date
        // counts as unchanged. The space gives the file another length, even if both writes get
        // the same date.
        Draw("room/apple", newApple + " ");
        Build();

        var fresh = Path.Combine(Folder, "fresh");
        Assert.True(new Build(Content, fresh) { IsExcerpt = true }.Run());
        Assert.Equal(CatalogueIn(fresh), CatalogueIn(Built));

        static byte[] CatalogueIn(string folder) => File.ReadAllBytes(Path.Combine(folder, Catalogue.FileName));
    }

    [Fact]
    public void Rows_are_not_read_again_for_a_part_that_none_of_them_asks_about()
    {
        // The pot loses its bar and gains a handle, but keeps the lid, which is the part that unit
        // 2 asks about. So the tables can stay while the stove still gets the new part.
        Draw("room/pot", Lid + """<g inkscape:label="handle"/>""");
        var build = Builder();

        Assert.True(build.Run());
        Assert.True(build.KeptTables);
        World.Assets.Open(Built);
        Assert.NotNull(World.Assets.Instantiate("room/stove")!.Find("pot/handle"));
    }

    [Theory]
    [InlineData("unit 1 lid drawing=pot/lid", "there is no drawing at pot/lid")]
    [InlineData("unit 1 pot\n  holder Normal 1 area=top", "top of room/pot has no touch shape")]
    [InlineData("unit 1 stove\n  holder Normal 1 area=pot/top", "pot/top of room/stove has no touch shape")]
    public void A_row_is_refused_when_a_drawing_loses_what_the_row_needs(string rows, string fault)
    {
        Draw("room/pot", Lid + """<g inkscape:label="top"><polygon class="collider" points="0,0 20,0 20,10"/></g>""");
        Write("room/x.rows", rows);
        Build();
        Draw("room/apple", Bar + Lid);    // a build that keeps the tables must keep their questions too
        Build();

        // What remains is a top without a polygon, and no lid, so one drawing breaks the row of
        // each case.
        Draw("room/pot", """<g inkscape:label="top"/>""");
        Assert.Contains(fault, Assert.Single(Faults()));
    }

    [Fact]
    public void A_build_whose_pages_were_deleted_is_not_up_to_date()
    {
        Assert.True(Builder().IsUpToDate);
        Directory.Delete(Path.Combine(Built, "pages"), recursive: true);
        Assert.False(Builder().IsUpToDate);
    }

    [Fact]
    public void An_unchanged_drawing_is_not_read_again()
    {
        var pot = new FileInfo(Path.Combine(Content, "room/pot.svg"));
        var (length, date) = (pot.Length, pot.LastWriteTimeUtc);
        // Zeros are no drawing, so reading the pot again would fail. With length and date kept the
        // build must rely on what it knows, and the new pear gives it a reason to run.
        Write("room/pot.svg", new byte[length]);
        File.SetLastWriteTimeUtc(pot.FullName, date);
        Draw("room/pear", Bar);
        Build();

        Assert.NotNull(World.Assets.Load<Picture>("room/pot/lid"));
    }

    [Fact]
    public void A_fault_in_a_drawing_is_reported_by_every_build_until_it_is_mended()
    {
        Draw("room/apple", """<use href="#nothing"/>""");
        Assert.Equal(Assert.Single(Faults()), Assert.Single(Faults()));
    }

    [Fact]
    public void A_lost_part_stays_a_fault_when_the_drawing_is_only_repainted_afterwards()
    {
        Write("room/stove.tree", "stove\n  lid draw=pot/lid");
        // Without rows, the fault can come only from the tree, which draws the lost lid.
        Write("room/x.rows", "");
        Build();
        Draw("room/pot", Bar);
        Assert.Single(Faults());

        Draw("room/pot", Square + " ");
        Assert.Single(Faults());
    }

    [Fact]
    public void A_cache_that_was_cut_short_is_made_again()
    {
        var cache = Path.Combine(Built, "pages", "drawings.cache");
        File.WriteAllBytes(cache, File.ReadAllBytes(cache)[..^20]);
        // A changed apple makes the build run. The untouched pot must then still yield its lid, 22
        // wide for a square of 20.
        Draw("room/apple", Bar + " ");
        Build();

        Assert.Equal(22, World.Assets.Load<Picture>("room/stove/pot/lid")!.Size.X);
    }
}
