namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>Server traffic of the sign-in calendar, of gift codes, and of the gift for a whole download.</summary>
public sealed class LoginAwardControl : BaseControl<LoginAwardControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_2, Fun_29_2);
        AppNet.main.addCMD(CMD.CMD_29_3, Fun_29_3);
        AppNet.main.addCMD(CMD.CMD_29_4, Fun_29_4);
        AppNet.main.addCMD(CMD.CMD_29_62, Fun_29_62);
    }

    /// <summary>Takes the chest for so many signed days. All other requests are sent by the Mode.</summary>
    public void Request_29_4_2(ushort signDate) => Ask(Module_29.write_29_4(LoginAwardMode.ForDays, signDate));

    /// <summary>For scripts: the main screen has opened.</summary>
    public void checkOpenView() { }

    void Fun_29_2(INetData data) => LoginAwardMode.Instance.UpdateActivationCode(data.Read<GiftGetMsg_29_2>());
    void Fun_29_3(INetData data) => LoginAwardMode.Instance.UpdateSignInfo(data.Read<GiftSignInfoMsg_29_3>());
    void Fun_29_4(INetData data) => LoginAwardMode.Instance.UpdateGetReward(data.Read<GiftGetSignRewardMsg_29_4>());
    void Fun_29_62(INetData data) => LoginAwardMode.Instance.UpdateSplitDownloadReward(data.Read<GiftSpiltDownloadRewardMsg_29_62>());
}
