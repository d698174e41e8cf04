/*
 * Registers for the 29_2 message and passes each one, once read, to LoginAwardMode, which keeps
 * the goods.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LoginAwardControl : BaseControl<LoginAwardControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_29_2, Fun_29_2);

    public void checkOpenView() { }

    void Fun_29_2(INetData data) => LoginAwardMode.Instance.UpdateActivationCode(data.Read<GiftGetMsg_29_2>());
}
