namespace Realm.Game.Modules.Dungeons.Brave;

/// <summary>Server traffic of the brave challenge.</summary>
[MadeAtFirstUse]
public sealed class BraveChallengeControl : BaseControl<BraveChallengeControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_169_1, Func_169_1);
        AppNet.main.addCMD(CMD.CMD_169_2, Func_169_2);
        AppNet.main.addCMD(CMD.CMD_169_4, Func_169_4);
        AppNet.main.addCMD(CMD.CMD_169_5, Func_169_5);
    }

    /// <summary>Calling it after the login is what makes the Control.</summary>
    public void Init() { }

    public void Request_169_1()
    {
        BraveChallengeModel.Instance.Clear169_1();
        Send(Module_169.write_169_1());
    }

    public void Request_169_2(byte stage) => Send(Module_169.write_169_2(stage));
    public void Request_169_3(List<PKeyString> nameList) => Send(Module_169.write_169_3(nameList));
    public void Request_169_4(byte stage) => Send(Module_169.write_169_4(stage));

    /// <param name="rest">0 won, 1 lost.</param>
    public void Request_169_5(byte rest) => Send(Module_169.write_169_5(rest));

    void Func_169_1(INetData data)
    {
        var msg = data.Read<BraveChallengeInfoMsg_169_1>();
        // One nameless opponent renames them all.
        if (msg.list.Exists(stage => string.IsNullOrEmpty(stage.name)))
        {
            foreach (var stage in msg.list) stage.name = RoleRandomNameMode.Instance.getRandomName(stage.sex, 0);
            Request_169_3(msg.list.ConvertAll(stage => new PKeyString { key = stage.stage, val = stage.name }));
        }
        BraveChallengeModel.Instance.UpdateMsg_169_1(msg);
    }

    void Func_169_2(INetData data)
    {
        var msg = data.Read<BraveChallengeChallengeMsg_169_2>();
        if (!Accepted(msg.code)) return;
        BraveChallengeModel.Instance.UpdateMsg_169_2(msg);
        BraveChallengeModel.Instance.SetBeChallengerInfo();
    }

    /// <summary>For scripts; the answer to 169/3 is not listened to.</summary>
    public void Func_169_3(INetData data) { }

    void Func_169_4(INetData data)
    {
        var msg = data.Read<BraveChallengeRewardMsg_169_4>();
        if (Accepted(msg.code)) BraveChallengeModel.Instance.UpdateMsg_169_4(msg.stage, msg.rewardState);
    }

    /// <summary>The end of the duel comes as that of its map.</summary>
    void Func_169_5(INetData data) { }
}
