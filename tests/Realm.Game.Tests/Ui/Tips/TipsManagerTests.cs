/*
 * Checks which tips window opens for which goods, equipment, monster or text. Cells are built
 * under the view tree and then clicked, or TipsManager is called directly; the tests look at the
 * recorded call, the opened views or the texts on screen. Where only the choice of window matters,
 * Pretence replaces the window's method and records its calls. The view and manager instances are
 * shared, so the order of clicks within a test counts.
 */
namespace Realm.Game.Tests.Ui.Tips;

public sealed class TipsManagerTests : CaseTest
{
    const uint Sword = 101100301, Ore = 2001, Guardian = 77001, Soul = 77002;

    readonly Pretence pretence = new();

    /// <summary>
    /// The case must run before any test body, since Node hangs its cells under ViewTree.go.
    /// </summary>
    public TipsManagerTests() => Show(Write("GoodsTipsView", "include hero\nopen GoodsTipsView.openViewByGoodsId 2001 B_ManualRule"));

    static SceneObject Node() => new("cell", ViewTree.go);
    static ItemContainer Cell() => Node().Add<ItemContainer>().initContainer();

    /// <summary>
    /// Type 12 stands here twice because the kind alone does not decide: with click mode it opens
    /// StarEquipTipsView, without it EquiptTipsView.
    /// </summary>
    [Theory]
    [InlineData(1, true, typeof(EquiptTipsView), "OpenViewByVo")]
    [InlineData(7, true, typeof(OtherEquipTipsView), "OpenView")]
    [InlineData(8, false, typeof(OtherEquipTipsView), "OpenView")]
    [InlineData(11, false, typeof(PetEquiptTipsView), "OpenView")]
    [InlineData(12, true, typeof(StarEquipTipsView), "OpenView")]
    [InlineData(26, true, typeof(ElfEquipTipsView), "OpenView")]
    [InlineData(27, true, typeof(ElfStoneTipsView), "OpenView")]
    [InlineData(12, false, typeof(EquiptTipsView), "OpenViewByVo")]
    public void Equipment_opens_the_tips_of_its_kind(byte type, bool clickMode, Type window, string method)
    {
        GameData.Add(Sword + 90, new SysEquipVo { id = (int)Sword + 90, type = type, name = "Piece", icon = 7111, color = 1 });
        var calls = pretence.Replace(window, method);
        var cell = Cell();
        cell.equipTipsModeClick = clickMode;
        cell.Show(Sword + 90);
        cell.OnClick();
        Assert.Single(calls);
    }

    [Theory]
    [InlineData(191200u, typeof(GoodsRandomSelectTipsView))]
    [InlineData(1027u, typeof(GoodsSelectTipsView))]
    public void Boxes_open_their_own_windows(uint box, Type window)
    {
        var calls = pretence.Replace(window, "OpenView");
        TipsManager.Instance.ShowGoodsTips(box, Vector3.Zero);
        // Only the last two arguments are compared, the box id and 0u, so the two windows may
        // differ in what comes before them.
        Assert.Equal([box, 0u], Assert.Single(calls)[^2..]);
    }

    [Fact]
    public void Goods_open_the_detail_window_then_the_second_one_and_a_new_map_closes_both()
    {
        (bool, bool) Click(uint goods)
        {
            TipsManager.Instance.ShowGoodsTips(goods, Vector3.Zero);
            Stage.Settle();
            return (GoodsDetailView.Instance.IsOpened, GoodsDetail2View.Instance.IsOpened);
        }
        // The clicks run from left to right and add up: an id that opens nothing, then Ore in the
        // first window, then 1001 in the second while the first stays open.
        Assert.Equal([(false, false), (true, false), (true, true)], [Click(424242), Click(Ore), Click(1001)]);
        TipsManager.Instance.CloseAllTips();
        Assert.Equal((false, false), Click(424242));
    }

    [Fact]
    public void Handlers_of_guardians_and_souls_are_added_once_beside_what_is_there()
    {
        GameData.Add(Guardian, new SysItemVo { id = (int)Guardian, type = 25, subtype = 1 });
        GameData.Add(Soul, new SysEleSoul { id = Soul, name = "Soul of Rain" });
        var cell = Cell();
        cell.onClick = _ => { };
        cell.setGoods(Guardian);
        cell.setGoods(Guardian);
        // Two handlers are the test's own lambda and one for the guardian; a third would mean that
        // the second setGoods had added it again.
        Assert.Equal(2, cell.onClick!.GetInvocationList().Length);
        cell.setGoods(Ore);
        cell.setGoods(Soul);
        // The lambda is gone by now, so setting other goods does not merely pile up handlers on a
        // reused cell.
        Assert.Equal(["OnItemClick", "OnYuLingTipsBtnClick"], cell.onClick!.GetInvocationList().Select(handler => handler.Method.Name));
        cell.OnClick();
        Stage.Settle();
        Assert.Contains("Soul of Rain", Texts());
    }

    [Theory]
    [InlineData(PopupRule.A_AutoRule, false)]
    [InlineData(PopupRule.B_ManualRule, true)]
    public void A_monster_stays_after_the_press_by_the_manual_rule_and_a_text_never(PopupRule rule, bool stays)
    {
        var monster = Node().Add<MonsterContainer>().Init(true);
        TipsManager.Instance.openTipsByMonsterId(11019, monster, rule, ViewLayer.HighLayer);
        TipsManager.Instance.registTextTips(monster, "Beware", rule);
        ((IUIEvents)monster).OnPress(true);
        Stage.Settle();
        Assert.Superset(new HashSet<string> { "Iron Tusk", "Beware" }, Texts().ToHashSet());
        Assert.Equal(ViewLayer.HighLayer, MonsterTipsView.Instance.layerType);
        ((IUIEvents)monster).OnPress(false);
        // Both tips were up during the press, so this tells what the release closed: the text
        // under either rule, the monster only under A_AutoRule.
        Assert.Equal((stays, false), (MonsterTipsView.Instance.IsOpened, TextTipsView.Instance.IsOpened));
    }

    public override void Dispose()
    {
        pretence.Dispose();
        base.Dispose();
    }
}
