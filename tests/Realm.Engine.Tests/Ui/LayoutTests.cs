/*
 * Reads small layouts written as XML in the tests and checks where their parts land, how
 * components and fields find their nodes, and which faults are reported. Open reads a layout and
 * clones the result, so a test that goes through it looks at a copy. Place then finds a part by
 * its path and gives its centre relative to the root, with its width and height. Where a size, a
 * list or the window changes, the test runs Platform.Frame before it measures, since the new
 * places are taken up by the frame. The binding tests pass the opened tree to Binder.Bind and look
 * at the fields and at the returned faults.
 */
using Realm.Engine.Diagnostics;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Tests.Ui;

public sealed class LayoutTests
{
    public LayoutTests() => Platform.Start();

    /// <summary>
    /// Because of the Clone, references and places are tested in a copy and not in the layout that
    /// was read. "ui/Test.xml" is only the name used in fault messages; the text comes from the
    /// argument.
    /// </summary>
    static SceneObject Open(string layout) => Layouts.Read(layout, "ui/Test.xml").Clone();

    static (float X, float Y, int Width, int Height) Place(SceneObject root, string path)
    {
        // A path that finds nothing, or a node without a UIWidget, fails here with a null
        // reference and not with an assertion.
        var node = root.Find(path)!;
        // Centres are counted from the root's position, with y growing upwards. In a root of 400 x
        // 200, left 10 and width 40 give -200 + 10 + 20 = -170; top 20 and height 30 give 100 - 20
        // - 15 = 65.
        var middle = node.Get<UIWidget>()!.WorldBounds.Center - new System.Numerics.Vector2(root.Position.X, root.Position.Y);
        return (middle.X, middle.Y, node.Get<UIWidget>()!.width, node.Get<UIWidget>()!.height);
    }

    /// <summary>
    /// Two opposite sides set the size: left 10 and right 30 leave 360 of 400, with the centre at
    /// (-190 + 170) / 2 = -10. A single number for size counts for both directions, and a part
    /// without any place fills its surroundings.
    /// </summary>
    [Theory]
    [InlineData("left='10' top='20' size='40 30'", -170, 65, 40, 30)]
    [InlineData("right='10' bottom='20' size='40 30'", 170, -65, 40, 30)]
    [InlineData("left='10' right='30' top='0' height='20'", -10, 90, 360, 20)]
    [InlineData("x='5' y='-5' size='20'", 5, -5, 20, 20)]
    [InlineData("", 0, 0, 400, 200)]
    public void A_part_is_placed_by_the_sides_of_what_surrounds_it(string place, float x, float y, int width, int height) =>
        Assert.Equal((x, y, width, height), Place(Open($"<widget size='400 200'><widget name='a' {place}/></widget>"), "a"));

    [Fact]
    public void Rows_and_columns_place_their_parts_and_leave_no_object_behind()
    {
        // The row and the column without use of their own names must dissolve: a and b are found
        // directly under the root. A column that has a name stays as a node, so its parts are
        // reached through "named/".
        var root = Open("""
            <widget size="400 200">
              <row left="0" right="0" top="0" height="40" gap="10">
                <widget name="a" size="50 40"/>
                <widget name="b" width="*"/>
                <column name="named" width="60" gap="4"><widget name="c" size="60 10"/><widget name="d" size="20 10"/></column>
              </row>
            </widget>
            """);
        // The row reaches from -200 to 200 and its middle lies at 100 - 20 = 80.
        Assert.Equal((-175, 80, 50, 40), Place(root, "a"));
        // The star takes what is left: 400 - 50 - 60 - two gaps of 10 = 270. It begins at -140, so
        // its centre is -140 + 135 = -5.
        Assert.Equal((-5, 80, 270, 40), Place(root, "b"));
        // The column's content is 10 + 4 + 10 = 24 high and centred on 80, so it begins at 92 and
        // c has its centre at 87.
        Assert.Equal((170, 87, 60, 10), Place(root, "named/c"));
        // Narrower parts keep to the left edge of the column: 140 + 10 = 150.
        Assert.Equal((150, 73, 20, 10), Place(root, "named/d"));
    }

    [Fact]
    public void A_full_screen_follows_the_window_by_the_sides_of_its_parts()
    {
        // The test keeps hold of the window so that it can change its size after the layout is
        // open.
        var window = new Realm.Engine.Devices.NoWindow();
        Platform.Start(window);
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        var root = Open("""
            <screen>
              <widget name="map" right="20" top="0" size="200 100"/>
              <row right="300" top="0" gap="10"><widget name="a" size="50"/><widget name="b" size="50"/></row>
              <widget name="middle" size="100"/>
              <widget name="exp" left="0" right="0" bottom="0" height="10"><widget name="fill" left="5" right="5"/></widget>
            </screen>
            """);
        // 600 + 100 + 20 = 720 is half of a screen 1440 wide, and 355 + 50 = 405 is half of 810.
        // This is measured before any frame has run.
        Assert.Equal((600, 355, 200, 100), Place(root, "map"));
        (window.Width, window.Height) = (1890, 810);
        // The new window size is taken up during the frame, so the places below are only right
        // after it.
        Platform.Frame();
        // Half of 1890 is 945; less 20 and half of 200 that is 825. The height has not changed,
        // and neither has y.
        Assert.Equal((825, 355, 200, 100), Place(root, "map"));
        // The row ends at 945 - 300 = 645, and b, its last part, has its centre 25 before that.
        Assert.Equal((620, 380, 50, 50), Place(root, "b"));
        Assert.Equal((0, 0, 100, 100), Place(root, "middle"));
        Assert.Equal((0, -400, 1890, 10), Place(root, "exp"));
        // The inner part follows through its parent: 1890 less 5 on both sides.
        Assert.Equal((0, -400, 1880, 10), Place(root, "exp/fill"));
        // A copy made after the change must stand where the changed tree does, not where the
        // layout was first placed.
        Assert.Equal((825, 355, 200, 100), Place(root.Clone(), "map"));
    }

    /// <summary>The list has room for 300; of the window, 100 are above and below it.</summary>
    [Theory]
    [InlineData(500, 400)]
    [InlineData(200, 300)]
    [InlineData(20, 160)]
    public void A_window_gets_as_low_as_its_list_and_back(int content, int height)
    {
        // The expected height is the content, held between 60 ("least") and the room of 300, plus
        // the 100 around the list: 500 gives 300 + 100, 200 gives 200 + 100, and 20 gives 60 +
        // 100.
        var root = Open("""
            <panel size="300 400">
              <fits list="part/list" least="60"/>
              <box name="bg" look="window"/>
              <widget name="head" top="0" height="60"/>
              <widget name="part" top="60" bottom="40">
                <scroll name="list"><widget name="text" top="0" height="300"/></scroll>
              </widget>
              <widget name="foot" bottom="0" height="40"/>
            </panel>
            """);
        // The content goes to its value, to the full 300 and back, so a window that has shrunk
        // must also grow again and end at the same height.
        foreach (int now in (int[])[content, 300, content])
        {
            root.Find("part/list/text")!.Get<UIWidget>()!.height = now;
            // The scroll view is told that its content has changed; the frame that follows then
            // fits the window.
            root.Find("part/list")!.Get<UIScrollView>()!.InvalidateBounds();
            Platform.Frame();
        }
        Assert.Equal((0, 0, 300, height), Place(root, "bg"));
        // The window shrinks around its middle, so head and foot move in by half the difference:
        // at a height of 300 the head stands at 120 and the foot at -130.
        Assert.Equal((0, height / 2 - 30, 300, 60), Place(root, "head"));
        Assert.Equal((0, 20 - height / 2, 300, 40), Place(root, "foot"));
        // The part between them keeps its centre at -10 at any height, as the head is 20 higher
        // than the foot.
        Assert.Equal((0, -10, 300, height - 100), Place(root, "part"));
    }

    /// <summary>
    /// Its fields are filled from the attributes of the same names: "pages" takes several paths
    /// parted by blanks, "strip" takes one path and yields the component on that node.
    /// </summary>
    sealed class Pager : Component
    {
        public List<SceneObject> pages = [];
        public UIPanel? strip = null;
    }

    [Fact]
    public void A_component_finds_other_parts_of_its_layout_by_their_paths_also_in_a_copy()
    {
        // The element name has to be known before a layout that uses it is read.
        Layouts.Part<Pager>("pager");
        // The pager becomes a component of the window around it, so its paths start there. The
        // strip is written behind the pager, so a path may also point forward.
        var pager = Open("<window><node name='one'/><node name='two'/><pager pages='one two' strip='strip'/><panel name='strip' clip='true' size='200 40'/></window>").Get<Pager>()!;
        // Compared with the nodes under the copy's own owner: references still pointing into the
        // layout that was read would fail here.
        Assert.Equal([pager.Owner.Find("one")!, pager.Owner.Find("two")!], pager.pages);
        Assert.Same(pager.Owner.Find("strip"), pager.strip!.Owner);
        Assert.Equal(new(0, 0, 200, 40), pager.strip.finalClipRegion);
        // The path must exist at the time of opening; a missing part is an error and does not
        // leave a null in the list.
        Assert.Contains("no such part", Assert.Throws<LayoutException>(() => Open("<window><pager pages='one'/></window>")).Message);
    }

    [Fact]
    public void A_repeat_counts_and_walks_its_lists_also_inside_a_block_of_the_layout()
    {
        // The outer repeat has three entries, parted by "|", so "a b" stays one word. Without
        // "from", i counts from 1 while n counts from 0; the inner repeat sets from='0' and
        // therefore makes star0, star1 and so on.
        var root = Open("""
            <widget size='200'>
              <colors warm='gold orange'/>
              <block name='stars' stars='1'><node><repeat count='{stars}' from='0'><box name='star{i}' fill='warm/50'/></repeat></node></block>
              <repeat word='a b | c | d'>
                <stars name='rank{i}' stars='{i}' x='{10 + 20 * (n % 2)}' y='{-(n // 2) * 30}'><label text='{word} {0}' font='name'/></stars>
              </repeat>
            </widget>
            """);
        // For n = 0, 1, 2 the column n % 2 is 0, 1, 0 and the row n // 2 is 0, 0, 1, which gives
        // these three places.
        Assert.Equal([new(10, 0, 0), new(30, 0, 0), new(10, -30, 0)], root.Children.Select(rank => rank.LocalPosition));
        // What is written inside a use of the block comes behind the block's own parts.
        Assert.Equal(["star0", "star1", "label"], root.Find("rank2")!.Children.Select(part => part.Name));
        // Only known names in braces are filled in; {0} has to survive for a later format call.
        Assert.Equal("a b {0}", root.Find("rank1/label")!.Get<UILabel>()!.text);
        // "/50" makes the named colours half opaque, which is 128 of 255.
        Assert.Equal(Color32.Rgb(0xFFB35C, 128), root.Find("rank3/star2")!.Get<UISprite>()!.look!.FillBottom);
        // A block belongs to the layout that declares it, so another layout does not know it.
        Assert.Throws<LayoutException>(() => Open("<widget><stars/></widget>"));
    }

    /// <summary>
    /// A fault inside a block is reported at the line that uses the block, with the block's own
    /// line added in the text. An element left open is reported where the closing tag does not
    /// match.
    /// </summary>
    [Theory]
    [InlineData("<window>\n<repeat count='2'>\n<label x='{k * 2}'/></repeat></window>", 3, "k is no parameter")]
    [InlineData("<window>\n<repeat a='1 2' b='1'/></window>", 2, "b has 1 entries")]
    [InlineData("<window>\n<block name='button'><node/></block></window>", 2, "is taken")]
    [InlineData("<window>\n<block name='a'><node><a/></node></block>\n<a/></window>", 3, "made of itself")]
    [InlineData("<window>\n<block name='a'><label font='titel'/></block>\n<a/></window>", 3, "in the block at ui/Test.xml(2)")]
    [InlineData("<window>\n  <buton/>\n</window>", 2, "neither an element nor a block")]
    [InlineData("<window>\n  <label text='a' colour='red'/>\n</window>", 2, "\"colour\" means nothing here")]
    [InlineData("<window>\n\n  <label color='red'/>\n</window>", 3, "no colour")]
    [InlineData("<window>\n  <button size='wide'/>\n</window>", 2, "\"wide\" is not a number")]
    [InlineData("<window>\n  <label>\n</window>", 3, "label")]
    public void A_fault_names_file_and_line(string layout, int line, string fault)
    {
        // Read alone has to throw: a faulty layout must not get as far as being cloned.
        var error = Assert.Throws<LayoutException>(() => Layouts.Read(layout, "ui/Test.xml"));
        Assert.StartsWith($"ui/Test.xml({line}): ", error.Message);
        Assert.Contains(fault, error.Message);
    }

#pragma warning disable CS0649, CS8618
    /// <summary>
    /// The fields have no assignment in code; Binder.Bind sets them by the path in their Child
    /// attribute, hence the disabled warnings.
    /// </summary>
    sealed class TestView
    {
        [Child("title")] public UILabel title;
        [Child("list/grid")] public UIGrid grid;
        [Child("btn_ok")] public UIButton ok;
        /// <summary>
        /// The nullable type marks a node that may be missing: it stays null and is not counted as
        /// a fault.
        /// </summary>
        [Child("extra")] public UILabel? extra;
    }
#pragma warning restore

    [Fact]
    public void Fields_find_their_nodes_and_a_missing_one_is_named_and_replaced()
    {
        var log = new List<string>();
        // Listening lasts only for the Bind call, so the list holds what was logged during it.
        Log.Written += Keep;
        var view = new TestView();
        var faults = Binder.Bind(view, Open("<window title='Bag'><list name='list'><cell/></list></window>"));
        Log.Written -= Keep;
        Assert.Equal("Bag", view.title.text);
        Assert.Null(view.extra);
        // A missing node that is not optional still gets a stand-alone component, so a view can
        // use the field without a null check.
        Assert.NotNull(view.ok);
        var fault = Assert.Single(faults);
        Assert.StartsWith("TestView: \"btn_ok\" (UIButton ok) does not exist; the window holds", fault);
        Assert.Contains(fault, log);

        void Keep(string message, string trace, LogKind kind) => log.Add(message);
    }

    /// <summary>
    /// Counts the clicks that reach it through IUIEvents, which shows that a component added from
    /// outside gets the events of its button.
    /// </summary>
    public sealed class GameButton : Component, IUIEvents
    {
        public int Clicks;
        void IUIEvents.OnClick() => Clicks++;
    }

    sealed class GameView
    {
        /// <summary>
        /// Two fields share the path "name" and differ in type: the input must carry the game's
        /// component as well as its own.
        /// </summary>
        [Child("btn_ok")] public GameButton ok;
        [Child("name")] public UIInput name;
        [Child("name")] public GameButton touched;
    }

    [Fact]
    public void The_game_puts_its_own_class_on_every_button()
    {
        // Registered before the layout is opened, so that the buttons made from it carry the
        // component.
        Layouts.AddToButtons<GameButton>();
        var view = new GameView();
        UIRoot.AddCamera(new SceneObject("camera"), 1, Layers.UI);
        var window = Open("<widget size='300 100'><button name='btn_ok' left='0' size='100 40' text='OK'/><input name='name' right='0' size='150 40'/></widget>");
        Assert.Empty(Binder.Bind(view, window));
        Platform.Frame();
        new UIHand(window).Tap("btn_ok");
        Assert.Equal(1, view.ok.Clicks);
    }
}
