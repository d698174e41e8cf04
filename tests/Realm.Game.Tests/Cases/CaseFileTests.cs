/*
 * Checks the small language in which cases are written: how values are converted, how mistakes are
 * reported and that a case starts from a clean state. Each test writes a case file with Write and
 * runs it through Stage.Show. Calls in the text land in the static CaseProbe, whose methods turn
 * their arguments into a string in Heard, and the test compares that string with the expected one.
 */
namespace Realm.Game.Tests.Cases;

public sealed class CaseFileTests : CaseTest
{
    public static class CaseProbe
    {
        public static string Heard = "";
        public static List<uint> Ids = [];

        /// <summary>
        /// The flag has a default, so a case may leave it out and True is heard.
        /// </summary>
        public static void Plain(uint number, float part, string text, ViewLayer layer, bool flag = true) =>
            Heard = $"{number} {part} {text} {layer} {flag}";
        public static void Goods(PGoods goods) => Heard = $"{goods.goodsId} {goods.count} {goods.equip.Count}";
        public static void Many(Dictionary<int, string[]> lists) => Heard = string.Join(' ', lists[2]);
        /// <summary>
        /// Together with the byte overload this shows how a call is chosen: 5 goes to byte, while
        /// 500u arrives here as UInt32.
        /// </summary>
        public static void Any(object what) => Heard = what.GetType().Name;
        public static void Any(byte what) => Heard = "byte";
    }

    /// <summary>
    /// A # inside quotes is text, and outside them it starts a comment. An indented line continues
    /// the call above it. Null for a string prints as nothing, which leaves two spaces in "-2
    /// BaseLayer", and 0 for a ViewLayer gives BaseLayer.
    /// </summary>
    [Theory]
    [InlineData("call CaseProbe.Plain 5 1.5 \"a \\\"#\" TopLayer # why", "5 1.5 a \"# TopLayer True")]
    [InlineData("call CaseProbe.Plain SysItemVo[1001].id -2\n  null 0 false", "1001 -2  BaseLayer False")]
    [InlineData("call CaseProbe.Goods {goodsId:7 count:2 equip:[{pos:1} {}]}", "7 2 2")]
    [InlineData("include hero\nreply 5/1 repos:1 goodsInfo:[{id:4 goodsId:1001 count:9}]\ncall CaseProbe.Goods GoodsMode.AllDic[4]",
        "1001 9 0")]
    [InlineData("include hero\ncall CaseProbe.Many {2:[MeVo.Name \"b\"]}", "Aldric b")]
    [InlineData("call CaseProbe.Any 5", "byte")]
    [InlineData("call CaseProbe.Any 500u", "UInt32")]
    [InlineData("call CaseProbe.Any PGoods{id:1}", "PGoods")]
    [InlineData("set CaseProbe.Ids [3 4]\ncall CaseProbe.Plain CaseProbe.Ids[1] 0 \"\" 0", "4 0  BaseLayer True")]
    public void Values_take_the_type_of_their_place(string text, string heard)
    {
        Stage.Show(Write("Nothing", text));
        Assert.Equal(heard, CaseProbe.Heard);
    }

    [Fact]
    public void A_slip_names_file_and_line()
    {
        (string Text, string Named)[] slips =
        [
            ("request 1/0", "is a request"),
            ("opne", "not 'opne'"),
            ("reply 7/4 cod:3", "no field cod"),
            ("reply 255/255 bytes:00", "no Control hears 255/255"),
            ("include nobody", "there is no nobody.txt"),
            ("include usual", "includes itself"),
            ("open GoodsVeiw", "there is no class GoodsVeiw"),
            ("open GoodsView 5 6 7 8", "not 4"),
            ("call CaseProbe.Plain -1 0 \"\" 0", "-1 is no UInt32"),
            ("call CaseProbe.Plain 1 0 \"open 0", "no closing quote"),
            ("call CaseProbe.Goods {cuont:2}", "PGoods has no field cuont"),
            ("call CaseProbe.Goods GoodsMode.AllDic[4]", "finds nothing at [4]"),
            ("call CaseProbe.Goods null", "NullReferenceException"),
            ("tap btn_nothing", "has no \"btn_nothing\""),
            ("wait", "other values"),
        ];
        foreach (var (text, named) in slips)
        {
            var file = Write("GoodsView", $"include hero\n# a comment\n{text}\n");
            string message = Assert.Throws<CaseException>(() => Stage.Show(file)).Message;
            Assert.StartsWith($"{file.Path}(3): ", message);
            Assert.Contains(named, message);
        }
    }

    [Fact]
    public void A_case_finds_nothing_of_the_one_before()
    {
        var bag = Show("GoodsView", "full");
        // Makes sure that the full bag did fill the store, as otherwise finding it empty later
        // would prove nothing.
        Assert.NotEmpty(GoodsMode.Instance.AllDic);
        Stage.Show(Write("Nothing", ""));
        Assert.False(bag.Window.Alive());
        Assert.Empty(GoodsMode.Instance.AllDic);
        Assert.Equal(0u, MeVo.instance.Id);
    }
}
