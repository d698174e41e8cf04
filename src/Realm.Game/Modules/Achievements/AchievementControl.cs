/*
 * Sends the achievement requests and passes the server's answers to AchievementMode, which holds
 * the state and raises the events. NetListener ties each command to its handler and has to run
 * before answers can arrive. A request changes nothing here by itself: a claimed reward is marked
 * only when its answer comes.
 */
namespace Realm.Game.Modules.Achievements;

/// <summary>Server traffic of the achievements. The list and the points come unasked when the hero enters the world.</summary>
public sealed class AchievementControl : BaseControl<AchievementControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_37_1, Fun_37_1);
        AppNet.main.addCMD(CMD.CMD_37_2, Fun_37_2);
        AppNet.main.addCMD(CMD.CMD_37_3, Fun_37_3);
        AppNet.main.addCMD(CMD.CMD_37_4, Fun_37_4);
        AppNet.main.addCMD(CMD.CMD_37_10, Fun_37_10);
        AppNet.main.addCMD(CMD.CMD_37_11, Fun_37_11);
        AppNet.main.addCMD(CMD.CMD_37_12, Fun_37_12);
        AppNet.main.addCMD(CMD.CMD_37_13, Fun_37_13);
    }

    // ---- requests

    public void GetInfo() => Send(Module_37.write_37_1());
    public void GetReward(uint id) => Ask(Module_37.write_37_2(id));
    public void GetRewardAll(List<uint> list) => Ask(Module_37.write_37_4(list));
    public void CallLvlUp() => Ask(Module_37.write_37_11());
    public void GetAchieveHistory() => Send(Module_37.write_37_13());

    // ---- answers

    void Fun_37_1(INetData data)
    {
        // UpdateInfo replaces the whole list; UpdateMessageAchieve then notes the rewards already
        // waiting as announced, so that a later 37_3 brings no message for them.
        var reply = data.Read<AchieveAchieveMsg_37_1>();
        AchievementMode.Instance.UpdateInfo(reply);
        AchievementMode.Instance.UpdateMessageAchieve(reply);
    }

    void Fun_37_2(INetData data)
    {
        var reply = data.Read<AchieveGetRewardMsg_37_2>();
        // A refused claim leaves the reward in its group, where it can be claimed again.
        if (Accepted(reply.code)) AchievementMode.Instance.OnGetReward(reply.id);
    }

    void Fun_37_3(INetData data)
    {
        var reply = data.Read<AchieveUpdateMsg_37_3>();
        AchievementMode.Instance.UpdateAchieve(reply);
        AchievementMode.Instance.OpenMessageView(reply);
    }

    void Fun_37_4(INetData data)
    {
        var reply = data.Read<AchieveBatchGetRewardMsg_37_4>();
        // A refusal still lists what was paid before the bag ran full.
        Accepted(reply.code);
        AchievementMode.Instance.OnGetRewardAll(reply.list);
    }

    void Fun_37_10(INetData data) => AchievementMode.Instance.UpdatePoint(data.Read<AchievePointMsg_37_10>().point);

    void Fun_37_11(INetData data)
    {
        // This handler passes on no new total: UpdatePoint without an argument only raises
        // UPDATE_POINT, and MyPoint stays until 37_10 brings a number.
        if (Accepted(data.Read<AchieveUpgradeTitleMsg_37_11>().code)) AchievementMode.Instance.UpdatePoint();
    }

    void Fun_37_12(INetData data)
    {
        var reply = data.Read<AchieveUpdateTitleMsg_37_12>();
        // The hero's own level goes through the mode, which also raises UPDATE_LVL for the
        // windows. Another player is changed directly, and one that getPlayer does not find is
        // skipped.
        if (reply.roleId == MeVo.instance.Id) AchievementMode.Instance.UpdateLvl(reply.lvl);
        else if (PlayerMgr.Instance.getPlayer(reply.roleId) is { } other)
        {
            other.AchieveLvl = reply.lvl;
            other.UpdateTitleInfo();
        }
    }

    void Fun_37_13(INetData data)
    {
        var reply = data.Read<AchieveHistoryMsg_37_13>();
        if (Accepted(reply.code)) AchievementMode.Instance.UpdateAchieveHistory(reply);
    }
}
