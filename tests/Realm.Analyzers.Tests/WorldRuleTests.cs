/*
 * Sets each snippet into the body of Write in a small invented game source and checks that
 * DroppedRefusals names the method whose ushort result gets lost, and that the same source draws
 * no message under the name Realm.Game.Tests.
 */
namespace Realm.Analyzers.Tests;

public class WorldRuleTests
{
    /// <summary>
    /// The lambda for Later becomes an Action and loses the ushort, while the one for Answer is a
    /// Func and hands it on; names.Take is the LINQ method of a list, not goods.
    /// </summary>
    [Theory]
    [InlineData("own.Give(5);", "Give")]
    [InlineData("_ = own.Take(5);", "Take")]
    [InlineData("bag?.Trade(5);", "Trade")]
    [InlineData("Later(() => own.Give(5));", "Give")]
    [InlineData("void Pay() => own.Take(5); Pay();", "Take")]
    [InlineData("own.Grant(5); own.Send(5); names.Take(5);", null)]
    [InlineData("if (own.Give(5) != 0) own.Send(5);", null)]
    [InlineData("ushort code = bag?.Take(5) ?? 0; own.Send(code);", null)]
    [InlineData("Answer(() => own.Trade(5));", null)]
    public void A_refusal_of_goods_is_heard(string code, string? dropped)
    {
        string feature = $$"""
            class Inventory
            {
                public ushort Give(int goods) => 0; public ushort Take(int goods) => 0; public ushort Trade(int goods) => 0;
                public void Grant(int goods) { } public ushort Send(int code) => 0;
            }
            class Postcards
            {
                static void Later(Action act) { } static void Answer(Func<ushort> act) { }
                void Write(Inventory own, Inventory? bag, List<string> names) { {{code}} }
            }
            """;
        string[] messages = Planted.Messages(new DroppedRefusals(), feature, "Realm.Practice");
        Assert.Equal(dropped == null ? [] : [dropped], messages.Select(message => message.Split('\'')[1]));
        Assert.Empty(Planted.Messages(new DroppedRefusals(), feature, "Realm.Game.Tests"));
    }
}
