/*
 * Checks by reflection that methods named like Fun_7_2 are registered under the code in their
 * name. Handlers collects the methods; Faults makes their owners, reads the handlerList field of
 * AppNet.main and yields one line of text for each mismatch. One test runs this over the game's
 * assembly, another over SloppyControl, whose mismatches are known, and a third compares the
 * features made by AppFacde.Init with those marked as made later. The tests share static game
 * state, so they start with GameData.Reset and end with Features.Forget.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Realm.Game.Tests.Net;

public sealed partial class HandlerTests
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Faults joins the two groups to a code: Fun_7_24 gives 7/24. The anchors keep out names with
    /// anything before or after.
    /// </summary>
    [GeneratedRegex(@"^Fun_(\d+)_(\d+)$")]
    private static partial Regex HandlerName { get; }

    [Fact]
    public void Every_handler_is_registered_under_the_code_in_its_name()
    {
        GameData.Reset();
        var handlers = Handlers(typeof(Main).Assembly.GetTypes());
        // Without a known handler in the list, a search that finds nothing would yield no faults
        // and pass.
        Assert.Contains(handlers, handler => handler.DeclaringType == typeof(GoodsControl));
        // Joining runs the lazy Faults to its end before Forget, and the assertion waits until
        // after it, so Forget is reached even when there are faults.
        string faults = string.Join('\n', Faults(handlers));
        Features.Forget();
        Assert.True(faults.Length == 0, faults);
    }

    [Fact]
    public void A_handler_that_is_forgotten_misplaced_or_wrongly_marked_is_named()
    {
        GameData.Reset();
        // Fun_7_1 and Fun_7_5 are in order and give no line. Reflection promises no order of
        // methods, hence the sorting.
        Assert.Equal(
        [
            "SloppyControl.Fun_7_2 should hear 7/2 but hears nothing",
            "SloppyControl.Fun_7_3 should hear 7/3 but hears 7/4",
            "SloppyControl.Fun_7_6 is marked as unregistered but hears 7/6",
        ], Faults(Handlers([typeof(SloppyControl)])).Order());
        Features.Forget();
    }

    [Fact]
    public void Every_feature_hears_the_server_from_the_start_but_for_those_that_say_otherwise()
    {
        GameData.Reset();
        Features.Forget();
        AppFacde.Init();
        var made = Main.Controls.Select(control => control.GetType()).ToHashSet();
        var all = typeof(Main).Assembly.GetTypes().Where(type => type is { IsAbstract: false, BaseType.IsGenericType: true }
            && type.BaseType.GetGenericTypeDefinition() == typeof(BaseControl<>));
        // Equality catches both mistakes: made at the start though marked, and neither made nor
        // marked.
        Assert.DoesNotContain(all, type => made.Contains(type) == type.IsDefined(typeof(MadeAtFirstUseAttribute)));
        Features.Forget();
    }

    /// <summary>
    /// DeclaredOnly lists an inherited handler just once, under the type that declares it.
    /// </summary>
    static List<MethodInfo> Handlers(Type[] types) =>
        [.. types.SelectMany(type => type.GetMethods(Any | BindingFlags.DeclaredOnly)).Where(method => HandlerName.IsMatch(method.Name))];

    /// <summary>
    /// Reading Instance makes the owner; FlattenHierarchy is needed because that static property
    /// may sit on the base class, as with SloppyControl.
    /// </summary>
    static IEnumerable<string> Faults(List<MethodInfo> handlers)
    {
        // A feature registers when it is made.
        foreach (var owner in handlers.Select(handler => handler.DeclaringType!).Distinct())
            owner.GetProperty("Instance", Any | BindingFlags.FlattenHierarchy)?.GetValue(null);
        var table = (Dictionary<uint, HandlerList<NetMsgCallback>>)typeof(Main).GetField("handlerList", Any)!.GetValue(AppNet.main)!;
        // The key holds the command in its low byte: 7 * 256 + 2 = 1794 reads as 7/2. A lookup
        // gives an empty sequence for a method nobody registered.
        var heardBy = table.SelectMany(entry => entry.Value.All, (entry, callback) => (entry.Key, callback.Method))
            .ToLookup(pair => pair.Method.MethodHandle, pair => $"{pair.Key >> 8}/{pair.Key & 255}");

        foreach (var handler in handlers)
        {
            string name = $"{handler.DeclaringType!.Name}.{handler.Name}", code = HandlerName.Replace(handler.Name, "$1/$2");
            string[] heard = [.. heardBy[handler.MethodHandle]];
            bool marked = handler.IsDefined(typeof(UnregisteredAttribute));
            if (marked && heard.Contains(code)) yield return $"{name} is marked as unregistered but hears {code}";
            // Hearing further codes is no fault as long as the handler's own is among them.
            if (!marked && !heard.Contains(code))
                yield return $"{name} should hear {code} but hears {(heard is [] ? "nothing" : string.Join(", ", heard))}";
        }
    }

    sealed class SloppyControl : BaseControl<SloppyControl>
    {
        public override void NetListener()
        {
            AppNet.main.addCMD(CMD.CMD_7_1, Fun_7_1);
            AppNet.main.addCMD(CMD.CMD_7_4, Fun_7_3);
            AppNet.main.addCMD(CMD.CMD_7_6, Fun_7_6);
        }

        public void Fun_7_1(INetData data) { }
        public void Fun_7_2(INetData data) { }
        public void Fun_7_3(INetData data) { }
        [Unregistered("The server never sends it.")] public void Fun_7_5(INetData data) { }
        [Unregistered("Once true.")] public void Fun_7_6(INetData data) { }
    }
}
