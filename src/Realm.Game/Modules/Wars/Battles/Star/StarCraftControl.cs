/*
 * Carries command group 131 between the server and StarCraftMode. NetListener ties each command to
 * a handler, which reads the typed message and hands it to the mode. Views send through Request1
 * and Request6 and get no return value: the outcome reaches them later, through the mode's update
 * codes.
 */
namespace Realm.Game.Modules.Wars.Battles.Star;

/// <summary>The battlefield on which two camps fight for scores. It comes into being when somebody first asks for it.</summary>
[MadeAtFirstUse]
public class StarCraftControl : BaseControl<StarCraftControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_131_1, Fun_131_1);
        AppNet.main.addCMD(CMD.CMD_131_2, Fun_131_2);
        AppNet.main.addCMD(CMD.CMD_131_3, Fun_131_3);
        AppNet.main.addCMD(CMD.CMD_131_4, Fun_131_4);
        AppNet.main.addCMD(CMD.CMD_131_5, Fun_131_5);
        AppNet.main.addCMD(CMD.CMD_131_6, Fun_131_6);
    }

    public void Request1() => Send(Module_131.write_131_1());

    /// <summary>Claims the reward of the score.</summary>
    public void Request6() => Ask(Module_131.write_131_6());

    void Fun_131_1(INetData data) => StarCraftMode.Instance.UpdateInfo(data.Read<StarCraftInfoMsg_131_1>());
    void Fun_131_2(INetData data) => StarCraftMode.Instance.UpdateRank(data.Read<StarCraftRankUpdateMsg_131_2>());
    void Fun_131_3(INetData data) => StarCraftMode.Instance.UpdateScore(data.Read<StarCraftScoreUpdateMsg_131_3>());
    void Fun_131_4(INetData data) => StarCraftMode.Instance.UpdateResult(data.Read<StarCraftBattleResultMsg_131_4>());
    void Fun_131_5(INetData data) => StarCraftMode.Instance.UpdateCamp(data.Read<StarCraftChangeCampNoticeMsg_131_5>());

    /// <summary>
    /// Tests the answer's code before passing it on. A refused claim stops here, so UPDATE_GET is
    /// not raised and the result window leaves its button and countdown as they were.
    /// </summary>
    void Fun_131_6(INetData data)
    {
        var msg = data.Read<StarCraftScoreRewardMsg_131_6>();
        if (Accepted(msg.code)) StarCraftMode.Instance.UpdateReward(msg);
    }
}
