/*
 * Connects the game's links and then looks for gaps by reflection: questions that only the
 * interface's own default body would answer, and empty slots in three MeHooks tables. Connecting
 * fills static state, so Dispose resets FeatureLinks afterwards.
 */
using System.Reflection;
using Realm.Game.App.Links;

namespace Realm.Game.Tests.App;

public sealed class LinkTests : IDisposable
{
    public void Dispose() => FeatureLinks.Reset();

    [Fact]
    public void Every_question_of_shared_code_has_a_real_answer()
    {
        GameLinks.Connect();
        var open = new List<string>();
        foreach (var link in typeof(FeatureLinks).GetProperties(BindingFlags.Public | BindingFlags.Static))
        {
            // The interface map pairs each interface method with the body that runs for it. A body
            // declared by the interface itself means that the connected class has none of its own.
            var map = link.GetValue(null)!.GetType().GetInterfaceMap(link.PropertyType);
            for (int i = 0; i < map.InterfaceMethods.Length; i++)
                if (map.TargetMethods[i].DeclaringType == link.PropertyType) open.Add($"{link.Name}.{map.InterfaceMethods[i].Name}");
        }
        Assert.Empty(open);
        Assert.All(Enum.GetValues<MeHooks.Hp>(), slot => Assert.NotNull(MeHooks.HpChanged[slot]));
        Assert.All(Enum.GetValues<MeHooks.FightMode>(), slot => Assert.NotNull(MeHooks.FightModeChanged[slot]));
        Assert.All(Enum.GetValues<MeHooks.Vip>(), slot => Assert.NotNull(MeHooks.VipChanged[slot]));
    }
}
