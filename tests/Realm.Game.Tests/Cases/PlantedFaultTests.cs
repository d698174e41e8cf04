/*
 * Tests the walk itself by giving it windows with one known fault each and comparing what it
 * finds. Misses writes a case that opens PlantedView with a layout and a Fault, sends it through
 * the walk and returns a description if the findings differ from the expected text. Layout faults
 * lie in the layout string, while faults of opening and closing are played by PlantedView
 * according to its fault field. Harmless lookalikes are planted too, with an empty expected text,
 * so that false alarms count as misses.
 */
using System.Collections;
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Tests.Cases;

/// <summary>Each fault that the walk looks for is put into a window once, and so is what only looks like one.</summary>
public sealed class PlantedFaultTests : CaseTest
{
    /// <summary>
    /// The case text names these values as the second argument of OpenView, so a renamed member
    /// also changes the text that Misses writes.
    /// </summary>
    public enum Fault { None, ThrowingInit, Shut, DeafToEscape, Stays, Handler, StaticHandler, MeantHandler, Timer, Task, Object, Growing }

    public sealed class PlantedView : BaseView<PlantedView>
    {
        /// <summary>The tables keep it closed.</summary>
        const int Guild = 7;

        /// <summary>
        /// The layout must have a child "title". A window element brings one, the bare panel in the
        /// table does not and is reported for it, and the screen layouts add a label of that name.
        /// </summary>
        [Child("title")] UILabel title;
        Fault fault;

        public override ViewLayer layerType => ViewLayer.MiddleLayer;
        public override int panelID => Guild;
        /// <summary>
        /// A window that must stay may ignore the attempt to close it, so Fault.Stays expects no
        /// finding.
        /// </summary>
        public override bool MustStay => fault == Fault.Stays;

        /// <summary>
        /// The fault is stored first, because the overrides called during opening read it. The
        /// layout is read only while there is no gameObject yet, and returning early leaves the
        /// window shut, which is what Fault.Shut plays.
        /// </summary>
        public void OpenView(string layout, Fault planted = Fault.None)
        {
            fault = planted;
            if (!CheckOpen() || fault == Fault.Shut) return;
            gameObject ??= Layouts.Read(layout, "PlantedView.xml").Clone(ViewTree.go);
            OpenView();
        }

        /// <summary>
        /// The discard is there only to make a throw expression possible. Without the fault, title
        /// is read and nothing happens.
        /// </summary>
        public override void Init() => _ = fault == Fault.ThrowingInit ? throw new InvalidCastException("planted") : title;

        public override void OnEscape()
        {
            if (fault != Fault.DeafToEscape) CloseView();
        }

        /// <summary>
        /// Runs at each opening, so whatever is started here piles up if closing does not clear it.
        /// The handler added through Listen must not be reported, whereas the same handler added to
        /// GoodsMode with += must be.
        /// </summary>
        public override void HandleAfterOpenView()
        {
            Listen(RoleMode.Instance, DataUpdated);
            switch (fault)
            {
                case Fault.Handler: GoodsMode.Instance.dataUpdated += DataUpdated; break;
                case Fault.StaticHandler: ServerTime.secondCall += Tick; break;
                case Fault.MeantHandler: GoodsMode.Instance.dataUpdated += Lasting; break;
                // The walk names a lambda after the method that holds it, so the finding says
                // HandleAfterOpenView and not Tick.
                case Fault.Timer: Platform.Timers.Repeat(1, 1, 0, () => Tick()); break;
                case Fault.Task: Platform.Tasks.Start(Spin()); break;
                // The clone hangs beside the window and not inside it, so it is still on the
                // screen when the window has gone.
                case Fault.Object: title.Owner.Clone(ViewTree.go); break;
                // The row lies inside the window and vanishes with it, so only comparing several
                // openings shows that their number grows.
                case Fault.Growing: _ = new SceneObject("row", gameObject); break;
            }
        }

        public void Tick() => title.alpha = 1;

        /// <summary>
        /// The attribute declares that the handler may stay after closing. It is added just like
        /// the one for Fault.Handler, yet no finding is expected.
        /// </summary>
        [OutlivesWindow]
        void Lasting(object sender, int code) { }

        /// <summary>
        /// Runs on while the fault is Task, so it ends by itself once this view is opened with
        /// another fault.
        /// </summary>
        IEnumerator Spin()
        {
            while (fault == Fault.Task) yield return null;
        }
    }

    /// <summary>
    /// Far wider than the 100 units that most of the tight labels get, so it must be cut, shrink or
    /// run over.
    /// </summary>
    const string Words = "Some words that need a good deal of room";

    /// <summary>
    /// Attributes are in single quotes because Misses puts the whole layout between double quotes
    /// in the case text.
    /// </summary>
    static string Window(string inner) => $"<window title='Planted' size='600 400'>{inner}</window>";

    /// <returns>What the walk says otherwise than expected: nothing, or one finding for each part of the expected text.</returns>
    IEnumerable<string> Misses(Walk walk, string layout, Fault fault, string expected, string before = "")
    {
        var found = walk.Through(Write(nameof(PlantedView), $"{before}open PlantedView \"{layout}\" {fault}"));
        bool right = expected.Length == 0 ? found.Count == 0 : found.Count == 1 && found[0].ToString().Contains(expected);
        return right ? [] : [$"{fault} {layout}\n  expected: {expected}\n  found: {string.Join("\n         ", found)}"];
    }

    /// <summary>
    /// Many faults stand next to a twin that is allowed: cutoff='true' permits a cut text,
    /// overlap='true' permits lying over others, and a scroll may hold more than it shows. A veil
    /// over "Under" is fine while the button "Over" lies above it, but a veil over the only button
    /// is a fault. The last rows use the screen's edges, so a button can be fine at one aspect
    /// ratio and covered or outside at another.
    /// </summary>
    [Fact]
    public void What_a_player_would_see_is_found_with_its_path()
    {
        (string Layout, string Expected)[] planted =
        [
            (Window($"<label text='{Words}'/><button name='a' y='-90' text='Yes'/>"), ""),
            ("<panel size='600 400'/>", "\"title\" (UILabel title) does not exist"),
            (Window($"<label name='a' fit='cut' size='100 26' text='{Words}'/>"), "PlantedView/usual: a: \"Some"),
            (Window($"<label name='a' fit='cut' size='100 26' text='{Words}' cutoff='true'/>"), ""),
            (Window($"<label name='a' fit='shrink' size='100 26' text='{Words}'/>"), "has shrunk"),
            (Window($"<panel name='p' clip='true' size='100 60'><label name='a' text='{Words}'/></panel>"), "is cut off by its panel"),
            (Window($"<scroll name='p' size='200 60'><label name='a' width='120' text='{Words}'/></scroll>"), ""),
            (Window($"<label name='a' x='250' text='{Words}'/>"), "runs out of"),
            (Window("<button name='a' size='160 44' text='Change contents'/>"), "touches the edges of its button"),
            (Window($"<label name='a' text='{Words}'/><label name='b' x='100' text='12'/>"), "b: \"12\" runs over \"Some"),
            (Window($"<label name='a' text='{Words}'/><label name='b' x='100' text='12' overlap='true'/>"), ""),
            (Window("<node name='pop' overlap='true'><label name='a' text='One'/><label name='b' text='Two'/></node>"),
                "pop/b: \"Two\" runs over"),
            (Window("<label name='a' text='RoleView_100'/>"), "a: the key RoleView_100"),
            (Window("<label name='a' text='Buy: Shop.missing'/><label name='b' y='50' text='Shop.missing'/>"), "b: the key Shop.missing"),
            (Window("<label name='a' text='Level 1.5, e.g. Sir_Bob'/>"), ""),
            (Window("<sprite name='a' sprite='icon_of_nothing' size='40'/>"), "a: the sprite \"icon_of_nothing\" is missing"),
            (Window("<button name='a'/><button name='b' x='20'/>"), "a: the button is covered by b"),
            (Window("<button name='a'/><touch name='b' size='300 100'/>"), "a: the button is covered by b"),
            (Window("<button name='a'/><button name='b' x='20' overlap='true'/>"), ""),
            (Window("<press name='row' size='400 80'/><press name='cell' size='60'/>"), ""),
            (Window("<button name='a' text='Under'/><touch name='veil' size='3000'/><button name='b' text='Over'/>"), ""),
            (Window("<button name='a'/><touch name='veil' size='3000'/>"), "veil: it covers every button"),
            (Window("<button name='a' y='9000'/>"), "to fit the screen"),
            ("<screen><label name='title'/><button name='a' left='1200'/></screen>", "a: the button is outside the screen at 4:3"),
            ("<screen><label name='title'/><button name='a' x='400'/><button name='b' right='40'/></screen>", "covered by b at 4:3"),
            ("<screen><label name='title'/><button name='a' x='-400'/><button name='b' left='460'/></screen>", "covered by b at 21:9"),
            ("<window title='Wide' size='1280 700'/>", ""),
        ];
        var walk = new Walk(Stage);
        var misses = planted.SelectMany(one => Misses(walk, one.Layout, Fault.None, one.Expected)).ToList();
        // The text is set after opening, so the placeholder is never filled. The doubled braces
        // belong to the C# string, and the case file holds "{0} left".
        var unfilled =
            walk.Through(Write(nameof(PlantedView), $"open PlantedView \"{Window("")}\"\nset PlantedView.title.text \"{{0}} left\""));
        // All misses are gathered first, so one failing run shows each wrong row and not just the
        // first.
        Assert.True(misses.Count == 0, string.Join('\n', misses));
        Assert.Equal("PlantedView/usual: title: {0} is not filled in \"{0} left\"", Assert.Single(unfilled).ToString());
    }

    /// <summary>
    /// The layout is the same plain window throughout, so a finding can come only from the planted
    /// fault or from the line put before "open".
    /// </summary>
    [Fact]
    public void What_goes_wrong_in_opening_and_closing_is_found()
    {
        (Fault Fault, string Expected)[] planted =
        [
            (Fault.ThrowingInit, "usual.txt(1): InvalidCastException: planted"),
            (Fault.Shut, "it stays shut"),
            (Fault.DeafToEscape, "Escape does not close it"),
            (Fault.Stays, ""),
            (Fault.Handler, "the handler PlantedView.DataUpdated is left in GoodsMode"),
            (Fault.StaticHandler, "the handler PlantedView.Tick is left in ServerTime"),
            (Fault.MeantHandler, ""),
            (Fault.Timer, "the timer PlantedView.HandleAfterOpenView (a lambda) is left"),
            (Fault.Task, "the task PlantedView.Spin is left"),
            (Fault.Object, "the object is left on the screen"),
            (Fault.Growing, "row: every opening leaves 1 more objects"),
        ];
        var walk = new Walk(Stage);
        // The three extra cases plant no fault in the view but change what surrounds it: limits
        // that keep it shut, another window in front of it, and a "shows" line that is not true.
        // That line stands first in the file, hence "(1)".
        var misses = planted.SelectMany(one => Misses(walk, Window(""), one.Fault, one.Expected))
            .Concat(Misses(walk, Window(""), Fault.None, "it stays shut", before: "limits\n"))
            .Concat(Misses(walk, Window(""), Fault.None, "it is hidden behind StartLoadingView", before: "open StartLoadingView\n"))
            .Concat(Misses(walk, Window(""), Fault.None, "(1): RoleView is not on the screen", before: "shows RoleView\n")).ToList();
        Assert.True(misses.Count == 0, string.Join('\n', misses));
    }

    /// <summary>
    /// Starts from the fullest case and lets 0.2 seconds pass after the changes before the walk
    /// looks. Contains is used because other findings may come along.
    /// </summary>
    [Fact]
    public void A_third_row_on_the_main_screen_is_found() => Assert.Contains(new Walk(Stage).Through(Write(nameof(MainTopRightView), """
        include MainTopRightView/everything
        call MainTopRightView.menu.Clear
        set MainTopRightView.needUpdateButtonStatus true
        wait 0.2
        """)), found => found.ToString().Contains("make a third row"));

    /// <summary>
    /// Leaves out the files that match GoodsSellView, so the walk must name that window as having
    /// no case.
    /// </summary>
    [Fact]
    public void A_window_without_a_case_is_found() =>
        Assert.Contains(new Walk(Stage).WithoutCase(CaseFile.All().Where(file => !file.Matches("GoodsSellView"))), found =>
            found.Case == "GoodsSellView");
}
