/*
 * Checks the base classes of the game's features: when their hooks run, how Instance is renewed
 * after Clear, and how messages and changes reach their subscribers. The probe classes write every
 * hook and constructor call into the shared list steps, from which the order is read.
 */
namespace Realm.Game.Tests.App;

public sealed class FeatureBaseTests
{
    /// <summary>
    /// Static because the probes are created by Instance and cannot be handed a list; a test that
    /// reads it clears it first.
    /// </summary>
    static readonly List<string> steps = [];

    sealed class ProbeControl : BaseControl<ProbeControl>
    {
        /// <summary>
        /// Field initialisers run before the base constructor, so the value is there when the hook
        /// is called. A value set in the constructor body would still be missing.
        /// </summary>
        readonly string field = "field";
        public ProbeControl() => steps.Add("constructor");
        public override void NetListener() => steps.Add($"NetListener {field} {Main.Controls.Contains(this)}");
    }

    sealed class ProbeMode : BaseMode<ProbeMode>
    {
        readonly string field = "field";
        public ProbeMode() => steps.Add("constructor");
        public override void InitMode() => steps.Add($"InitMode {field} {Main.Modes.Contains(this)}");
    }

    [Fact]
    public void A_feature_subscribes_before_its_own_constructor_runs_and_logout_makes_a_new_one()
    {
        steps.Clear();
        var control = ProbeControl.Instance;
        var mode = ProbeMode.Instance;
        // Both hooks run before the constructor body, but a control is not yet listed in Main at
        // that moment while a mode already is.
        Assert.Equal(["NetListener field False", "constructor", "InitMode field True", "constructor"], steps);
        Assert.Same(mode, ProbeMode.Instance);

        ((IClear)mode).Clear();
        Assert.NotSame(mode, ProbeMode.Instance);
        // Clearing only makes way for a new instance; the old one stays in the list.
        Assert.Contains(mode, Main.Modes);
        Assert.Contains(control, Main.Controls);
    }

    [Fact]
    public void A_message_reaches_the_handlers_of_its_code_once()
    {
        var heard = new List<string>();
        void First(INetData data) => heard.Add("first " + data.Read<RoleUpgradeMsg_3_11>().lvl);
        var message = new NetData(20);
        // Two command bytes, 3 and 11, then the level as two bytes with the high one first: 0, 7
        // is 7.
        byte[] bytes = [3, 11, 0, 7];
        bytes.CopyTo(message.GetBuffer(), 0);
        var main = new Main();
        main.addCMD(CMD.CMD_3_11, First);
        // Adding the same handler again has no effect, so "first 7" is expected once.
        main.addCMD(CMD.CMD_3_11, First);
        main.addCMD(CMD.CMD_3_11, _ => heard.Add("second"));
        main.CallHandlers(message);
        main.removeCMD(CMD.CMD_3_11);
        main.CallHandlers(message);
        Assert.Equal(["first 7", "second"], heard);
    }

    [Fact]
    public void Subscribers_hear_a_change_once_in_the_order_of_their_last_subscription()
    {
        var mode = new ProbeMode();
        var heard = new List<string>();
        void Late(object sender, int code) => heard.Add("late " + code);
        void A(object sender, int code) => heard.Add("A " + code);
        void B(object sender, int code)
        {
            heard.Add("B " + code);
            // Changes made during a delivery count from the next one: A still hears 1, and Late
            // hears nothing before 2.
            mode.RemoveListener(A);
            mode.AddListener(Late);
        }
        mode.dataUpdated += A;
        mode.dataUpdated += B;
        // Subscribing again moves A behind B and does not make it hear twice.
        mode.dataUpdated += A;
        mode.dataUpdatedWithParam += (_, code, param) => heard.Add($"{param} {code}");

        mode.DataUpdate(1);
        mode.DataUpdate(2);
        // Only the subscribers with a parameter hear this; B and Late stay silent.
        mode.DataUpdateWithParam(3, "param");
        Assert.Equal(["B 1", "A 1", "B 2", "late 2", "param 3"], heard);
    }
}
