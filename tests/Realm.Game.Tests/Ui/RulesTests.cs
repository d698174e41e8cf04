/*
 * Checks the windows that explain rules: RulesView shows either a text given by the caller or the
 * one stored for a function number, and Rules_1_View lists numbered parts. One test reuses the
 * same window for both kinds of text, so leftovers from an earlier call would show.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Tests.Ui;

public sealed class RulesTests : CaseTest
{
    [Fact]
    public void A_text_of_the_caller_is_shown_once_and_then_the_table_speaks_again()
    {
        var rules = Show(nameof(RulesView));
        int closed = 0;
        RulesView.instance.ShowWindow("Fishing", "Be patient.", () => closed++);
        Assert.Equal(("Fishing", "Be patient."), (rules.Text("title_bg"), rules.Text("tip")));
        rules.Tap("btn_close");

        RulesView.instance.ShowWindow(Function.Titles);
        Assert.Equal("Rules", rules.Text("title_bg"));
        Assert.StartsWith("Earning titles\n", rules.Text("tip"));
        // Neither number has a text, so the tip must be empty instead of keeping the one about
        // titles.
        foreach (int without in new[] { Function.Achievements, 999_999 })
        {
            RulesView.instance.ShowWindow(without);
            Assert.Equal("", rules.Text("tip"));
        }

        RulesView.instance.ShowWindow(Function.Titles, () => closed++);
        // Logout closes the window without its callback: the count stays at the 1 from the button
        // above.
        AppNet.main.ClearData(clearSocket: false);
        Assert.Equal((1, false), (closed, RulesView.instance.visible));
    }

    [Theory]
    [InlineData("226", 4)]
    [InlineData("999999", 0)]
    [InlineData("\"no number\"", 0)]
    public void The_numbered_rules_have_an_entry_for_each_part(string function, int entries)
    {
        var rules = Show(Write(nameof(Rules_1_View), $"open Rules_1_View {function}"));
        // Only active entries count, since hidden ones may stay in the list. An unknown number and
        // a word that is no number both leave it empty.
        Assert.Equal(entries, rules.Node("list/sv_/tab_").Children.Count(entry => entry.Active));
    }

    /// <summary>Rules mark their headings in gold, and stand on parchment here and on dark ground elsewhere.</summary>
    [Theory]
    [InlineData("ink", 0xA0520C)]
    [InlineData("white", 0xFFE08A)]
    public void A_golden_heading_is_legible_on_any_ground(string ofLabel, int shown) =>
        Assert.Equal(Color32.Rgb((uint)shown), Inks.Legible(Layouts.Color(ofLabel), Layouts.Color("gold")));
}
