/*
 * Exercises windows written as scripts, using a sample purse that BaseLuaView opens. An ordinary
 * close keeps the window's object for the next opening, while CloseViewByLua removes it, so the
 * next opening builds the window and runs its Init again. Tests that replace a script step
 * therefore remove the window first and then open it by name.
 */
using Realm.Game.App.Scripts;

namespace Realm.Game.Tests.Ui;

public sealed class ScriptWindowTests : CaseTest
{
    const string Purse = "SamplePurse";

    static void Run(string script) => MyXLua.luaenv!.Run(script, "test");
    /// <summary>
    /// Script windows are recognised by their purse node, and closed ones that still exist are
    /// counted too.
    /// </summary>
    static int Windows() => ViewTree.go.Children.Count(window => window.Find("purse") != null);

    UIHand Reopen()
    {
        MyXLua.OpenViewByLua(Purse);
        Stage.Settle();
        // Single also makes sure that reopening did not leave two script windows open.
        return new(ViewManager.OpenViews.OfType<BaseLuaView>().Single().gameObject!);
    }

    [Fact]
    public void The_sample_fills_its_grid_follows_the_gold_and_opens_again_without_leaving_a_layout()
    {
        var window = Show("BaseLuaView");
        Assert.Equal("52,750", window.Text("purse/gold"));
        Assert.Equal([1002u, 1004, 1021, 2002, 2005, 2006, 3013, 3023],
            window.Window.AllBelow<ItemContainer>().Select(cell => cell.GoodsId));
        Assert.NotNull(window.Node("purse/coin").GetBelow<EffectDepth>());

        window.Tap("btn_close");
        MeVo.instance.gold = 7;
        RoleMode.Instance.UpdateFortune();
        // The closed window must not follow the gold; it catches up when it opens again.
        Assert.Equal((false, "52,750"), (MyXLua.ViewIsOpened(Purse), window.Node("purse/gold").Get<UILabel>()!.text));
        Assert.Same(window.Window, Reopen().Window);
        Assert.Equal("7", window.Text("purse/gold"));

        MyXLua.CloseViewByLua(Purse);
        // Closing a name that was never opened must pass without an error.
        MyXLua.CloseViewByLua("never opened");
        Assert.Equal(0, Windows());
        // The tuple is evaluated from left to right, so the window is open again before Windows
        // counts it.
        Assert.Equal(("7", 1, true), (Reopen().Text("purse/gold"), Windows(), MyXLua.ViewIsOpened(Purse)));
    }

    [Theory]
    [InlineData("CreateItemRender")]
    [InlineData("CreateItemContainers2")]
    public void A_grid_tells_its_script_of_each_row_and_of_the_end(string filler)
    {
        Show("BaseLuaView");
        MyXLua.CloseViewByLua(Purse);
        // Each row reports its creation with a plus, then its word and its index from 0. Only
        // createComplete writes the label, so the text also proves that the end was announced, and
        // HandleAfterOpenView is removed to keep it from overwriting the result.
        Run($$"""
            Scripts.windows.{{Purse}}.Init = function(window)
                local told, rows = '', {}
                function rows:init(row) told = told .. '+' end
                function rows.updateData(row, word, index) told = told .. word .. math.floor(index) end
                function rows.createComplete() window:Find('purse/gold'):Get(class 'UILabel').text = told end
                class('MyXLua').{{filler}}(window:Find('grid'):Get(class 'UIGrid'), { 'a', 'b' }, rows, 2, 0, 1, nil, true)
            end
            Scripts.windows.{{Purse}}.HandleAfterOpenView = nil
            """);
        Assert.Equal("+a0+b1", Reopen().Text("purse/gold"));
    }

    /// <summary>
    /// Each step fails at a different point of the opening. In all three the error is logged, the
    /// half-built window is removed and nothing is left that would catch a touch.
    /// </summary>
    [Theory]
    [InlineData("Init")]
    [InlineData("RegisterUpdateHandler")]
    [InlineData("HandleAfterOpenView")]
    public void A_script_that_fails_while_it_opens_leaves_no_mask(string step)
    {
        Show("BaseLuaView");
        MyXLua.CloseViewByLua(Purse);
        Run($"Scripts.windows.{Purse}.{step} = function() error 'slip' end");
        List<string> logged = [];
        void Note(string message, string trace, LogKind kind) => logged.Add(message);
        Log.Written += Note;
        try
        {
            MyXLua.OpenViewByLua(Purse);
            Stage.Settle();
        }
        finally { Log.Written -= Note; }
        Assert.Contains(logged, line => line.Contains("slip"));
        Assert.Equal((false, 0), (MyXLua.ViewIsOpened(Purse), Windows()));
        Assert.Null(UIEvents.HitAt(new(100, 100)));
    }
}
