/*
 * Handles the server's messages about what a guild does together. ListenToActivities ties the
 * commands to their handlers; NetListener in the other part calls it, so nothing here answers
 * before that has run. A handler reads its message, stops if Accepted turns down the code where
 * there is one, and hands the rest to GuildMode, which holds the state. Changes of the storage
 * score are shown as the difference between the total in GuildMode and the one in the reply, so
 * they need GuildMode to hold the old total still.
 */
namespace Realm.Game.Modules.Guild;

// What a guild does together: prayers, storage, robbers, the mine, the beast and the secret area.
public sealed partial class GuildControl
{
    /// <summary>Score in the guild's storage, as a thing that one gains and spends.</summary>
    const uint StorageScore = 900044;
    /// <summary>
    /// How QuitRobberMap has a dead player revived, as ReLife takes it.
    /// </summary>
    const byte ReviveOutside = 3;
    /// <summary>
    /// The answer to 8/86 that Fun_8_86 drops before Accepted gets to see it.
    /// </summary>
    const ushort AlreadyOpen = 860;

    void ListenToActivities()
    {
        AppNet.main.addCMD(CMD.CMD_31_39, Fun_31_39);
        AppNet.main.addCMD(CMD.CMD_31_40, Fun_31_40);
        AppNet.main.addCMD(CMD.CMD_31_51, Fun_31_51);
        AppNet.main.addCMD(CMD.CMD_31_52, Fun_31_52);
        AppNet.main.addCMD(CMD.CMD_31_55, Fun_31_55);
        AppNet.main.addCMD(CMD.CMD_31_56, Fun_31_56);
        AppNet.main.addCMD(CMD.CMD_31_57, Fun_31_57);
        AppNet.main.addCMD(CMD.CMD_31_58, Fun_31_58);
        AppNet.main.addCMD(CMD.CMD_31_59, Fun_31_59);
        AppNet.main.addCMD(CMD.CMD_31_61, Fun_31_61);
        AppNet.main.addCMD(CMD.CMD_31_62, Fun_31_62);
        AppNet.main.addCMD(CMD.CMD_31_63, Fun_31_63);
        AppNet.main.addCMD(CMD.CMD_31_64, Fun_31_64);
        AppNet.main.addCMD(CMD.CMD_31_65, Fun_31_65);
        AppNet.main.addCMD(CMD.CMD_31_68, Fun_31_68);
        AppNet.main.addCMD(CMD.CMD_31_69, Fun_31_69);
        AppNet.main.addCMD(CMD.CMD_31_70, Fun_31_70);
        AppNet.main.addCMD(CMD.CMD_31_71, Fun_31_71);
        AppNet.main.addCMD(CMD.CMD_31_72, Fun_31_72);
        // These have the fields of 31/39 and 31/40.
        AppNet.main.addCMD(CMD.CMD_31_82, Fun_31_39);
        AppNet.main.addCMD(CMD.CMD_31_83, Fun_31_40);
        AppNet.main.addCMD(CMD.CMD_8_85, Fun_8_85);
        AppNet.main.addCMD(CMD.CMD_8_86, Fun_8_86);
        AppNet.main.addCMD(CMD.CMD_8_87, Fun_8_87);
    }

    // ---- prayers

    void Fun_31_39(INetData data)
    {
        var reply = data.Read<GuildPrayInfoMsg_31_39>();
        GuildMode.Instance.UpdatePrayInfo(reply.prayInfo, reply.pos);
    }

    void Fun_31_40(INetData data)
    {
        var reply = data.Read<GuildPrayMsg_31_40>();
        if (!Accepted(reply.code)) return;
        GuildMode.ShowGains(reply.goods);
        GuildMode.Instance.UpdateQifu(reply.type);
    }

    // ---- storage

    void Fun_31_51(INetData data) => GuildMode.Instance.UpdateDepotItems(data.Read<GuildStorageInfoMsg_31_51>());

    /// <summary>
    /// The reply carries the new total, so the gain is that total less the one GuildMode holds:
    /// with 500 held and 620 in the reply, 120 is shown. Writing the new total to GuildMode before
    /// this would make the difference 0.
    /// </summary>
    void Fun_31_52(INetData data)
    {
        var reply = data.Read<GuildStorageDonateMsg_31_52>();
        if (!Accepted(reply.code)) return;
        GuildMode.Instance.UpdateContribute();
        // The new score itself comes with 31/51.
        MainView.Instance.ShowItem(StorageScore, reply.score.Less(GuildMode.Instance.StorageScore), true, 0, 0);
    }

    // ---- robbers

    void Fun_31_55(INetData data)
    {
        // Done before the reward is looked at, so it happens for an empty reward too.
        MapControl.Instance.PickDropItems();
        var reply = data.Read<GuildRobberRewardMsg_31_55>();
        // With nothing in either list no gains are shown and the callback is not set, so this
        // message does not lead the player out of the map.
        if (reply.list.Count + reply.extraReward.Count == 0) return;
        CommonNewItemsAlertView.Instance.CallBack = QuitRobberMap;
        GuildMode.ShowGains([.. reply.list, .. reply.extraReward]);
    }

    /// <summary>
    /// Runs as the callback of the window of gains, thus some time after the reward came. The map
    /// is checked at that moment, because the player may have left it by then.
    /// </summary>
    static void QuitRobberMap()
    {
        if (MeVo.instance.mapId != MapTypeConst.Guild_Robber_MAP) return;
        // A living player asks to quit the copy. One with no health left is revived by
        // ReviveOutside instead.
        if (MeVo.instance.CurHp != 0) CopyMode.Instance.ApplyQuitCopy();
        else RoleMode.Instance.ReLife(ReviveOutside);
    }

    void Fun_31_56(INetData data) => GuildMode.Instance.UpdateRobberInfo(data.Read<GuildRobberMapInfoMsg_31_56>());

    void Fun_31_57(INetData data)
    {
        // The flag is written before the event is raised, so a listener that reads RobberIsOpen
        // finds the new state.
        GuildMode.Instance.RobberIsOpen = data.Read<GuildRobberStateMsg_31_57>().state != 0;
        GuildMode.Instance.DataUpdate(GuildMode.UPDATE_GUILD_ROBBER_ISPOEN);
    }

    // A member asks the others for help.
    void Fun_31_58(INetData data)
    {
        // The call is put into the guild's chat as a line of the member who sent it. The caller's
        // id and the npc's id go into the text along with the name, which passes through ToField
        // first.
        var call = data.Read<GuildRobberInvitationMsg_31_58>();
        if (!Accepted(call.code)) return;
        ChatMode.Instance.AddMsg(call.roleId, call.name, call.turnLvl, call.sex, call.job, call.lvl, call.vip,
            Word("GuildControl_1300", call.roleId, call.npcId, ChatConstant.ToField(call.name)), ChatType.Guild);
    }

    void Fun_31_59(INetData data)
    {
        var reply = data.Read<GuildStorageDelMsg_31_59>();
        if (!Accepted(reply.code)) return;
        MessageManager.ShowError(Word("GuildControl_3600"));
        GuildMode.Instance.UpdateDelDepotItem(reply.id);
    }

    // ---- the mine task and the beast

    void Fun_31_61(INetData data)
    {
        var reply = data.Read<GuildMineStateMsg_31_61>();
        GuildMode.Instance.UpdateMTaskState(reply.state, reply.restTime);
    }

    void Fun_31_62(INetData data) => GuildMode.Instance.UpdateMTaskScore(data.Read<GuildMineScoreMsg_31_62>().score);
    void Fun_31_63(INetData data) => GuildMode.Instance.UpdateAnimalInfo(data.Read<GuildAnimalMsg_31_63>());

    void Fun_31_64(INetData data)
    {
        if (Accepted(data.Read<GuildFeedAnimalMsg_31_64>().code)) GuildMode.Instance.UpdateFeedAnimal();
    }

    void Fun_31_65(INetData data) => GuildMode.Instance.UpdateGuildPrayInfo(data.Read<GuildDungeonPrayMsg_31_65>().count);

    void Fun_31_68(INetData data) => GuildMode.Instance.UpdateGuildRobberRemainAwardTimes(data.Read<GuildRobberTimesMsg_31_68>().remain);
    void Fun_31_69(INetData data) => GuildMode.Instance.UpdateGuildRobberNumInFighting(data.Read<GuildRobberCountMsg_31_69>().remainCount);

    /// <summary>
    /// The mirror of 31/52: here the old total less the new one is what was spent. With 620 held
    /// and 500 in the reply, 120 is shown as a loss. Neither the new total nor the items are
    /// written here; GetDepotInfo asks for the storage again, and it comes last so that the old
    /// total is still there for the subtraction.
    /// </summary>
    void Fun_31_70(INetData data)
    {
        var reply = data.Read<GuildStorageExchangeMsg_31_70>();
        if (!Accepted(reply.code)) return;
        MainView.Instance.ShowItem(StorageScore, GuildMode.Instance.StorageScore.Less(reply.score), false, 0, 0);
        GuildMode.Instance.GetDepotInfo();
    }

    void Fun_31_71(INetData data) => GuildMode.Instance.UpdateLogInfo(data.Read<GuildStorageLogMsg_31_71>().logInfo);

    // Somebody has given or taken something: who has looked into the storage asks again.
    void Fun_31_72(INetData data)
    {
        if (GuildMode.Instance.StorageItems != null) GuildMode.Instance.GetDepotInfo();
    }

    // ---- the secret area

    void Fun_8_85(INetData data) => GuildMode.Instance.UpdateMsg_8_85(data.Read<DungeonGuildMysteryLandInfoMsg_8_85>());

    /// <summary>
    /// For AlreadyOpen the condition ends before Accepted is called, so nothing that Accepted does
    /// about a refused code happens, and GuildMode is not given an end time. Other codes go through
    /// Accepted as usual.
    /// </summary>
    void Fun_8_86(INetData data)
    {
        var reply = data.Read<DungeonGuildMysteryLandExploreMsg_8_86>();
        if (reply.code != AlreadyOpen && Accepted(reply.code)) GuildMode.Instance.UpdateMsg_8_86(reply.endTime);
    }

    void Fun_8_87(INetData data) => GuildMode.Instance.UpdateMsg_8_87(data.Read<DungeonGuildMysteryLandAssistCountMsg_8_87>());
}
