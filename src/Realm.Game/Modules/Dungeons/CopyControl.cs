namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class CopyControl : BaseControl<CopyControl>
{
    const uint ToCity = 3;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_8_6, Fun_8_6);
        AppNet.main.addCMD(CMD.CMD_8_7, Fun_8_7);
        AppNet.main.addCMD(CMD.CMD_8_8, Fun_8_8);
        AppNet.main.addCMD(CMD.CMD_8_45, Fun_8_45);
    }

    void Fun_8_6(INetData data)
    {
        if (data.Read<DungeonPauseMsg_8_6>().code is not 0 and var code) ErrorCodeManager.ShowError(code);
    }

    void Fun_8_7(INetData data)
    {
        var reply = data.Read<DungeonResumeMsg_8_7>();
        if (reply.code != 0) ErrorCodeManager.ShowError(reply.code);
        // What is left is told with a refusal too.
        if (reply.remainTime != 0) MapControl.Instance.ChangeDungeonLeftTime(reply.remainTime);
    }

    void Fun_8_8(INetData data) => MapControl.Instance.ChangeDungeonLeftTime(data.Read<DungeonInfoMsg_8_8>().expire);

    // A wave is beaten: the barrier behind it goes down, and the next one comes when the player is through.
    void Fun_8_45(INetData data)
    {
        MeVo.instance.monWave = (byte)data.Read<DungeonPassMonWaveMsg_8_45>().wave;
        MapElemsMgr.Instance.DoBarriersLogic();
    }

    public bool IsCopyOpened(uint mapId) => BaseDataMgr.instance.GetMapVo(mapId) is { } map && MeVo.instance.Level >= map.lvl;

    /// <summary>Walks to the dungeons and opens their window.</summary>
    public void RunAndOpenCopy(CopyType type) { }
    public void RunAndOpenCopy(uint copyId, bool openDetails, bool showArrow) { }

    /// <summary>The dungeon is lost: the player is told, and goes back to the city.</summary>
    public void OpenCopyFailView(int reason, int reviveCount) => ConfirmMgr.Instance.ShowOkAlert(Word("CopyControl.Lost"), "COPY_FAIL",
        static () => RoleMode.Instance.ReLife(ToCity), Word("CopyControl.Leave"));
}
