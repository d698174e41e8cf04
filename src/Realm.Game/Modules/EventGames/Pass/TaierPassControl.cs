namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>Server traffic of the battle pass. Its season, the progress of its tasks and its level come unasked.</summary>
public class TaierPassControl : BaseControl<TaierPassControl>
{
    /// <summary>In the place of a level and of a kind of reward.</summary>
    const byte All = 0;

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_120, Fun_29_120);
        AppNet.main.addCMD(CMD.CMD_29_121, Fun_29_121);
        AppNet.main.addCMD(CMD.CMD_29_122, Fun_29_122);
        AppNet.main.addCMD(CMD.CMD_29_123, Fun_29_123);
        AppNet.main.addCMD(CMD.CMD_29_124, Fun_29_124);
        AppNet.main.addCMD(CMD.CMD_29_125, Fun_29_125);
        AppNet.main.addCMD(CMD.CMD_29_126, Fun_29_126);
    }

    /// <summary>Claims what a task pays.</summary>
    public void send_29_121(uint actId, uint id) => Ask(Module_29.write_29_121(actId, id), waits: true);

    /// <summary>Claims the common (1) or the special (2) reward of a level.</summary>
    public void send_29_123(uint actId, byte lvl, byte type) => Ask(Module_29.write_29_123(actId, lvl, type), waits: true);

    /// <summary>Claims every reward that is due. They are marked at once, and what is refused is taken back.</summary>
    public void ClaimAll()
    {
        if (Ask(Module_29.write_29_123(Mode.actId, All, All), refused: () => Mode.TakeMarksBack(), waits: true)) Mode.OnClickGetAllReward();
    }

    public void send_29_124(uint exp) => Ask(Module_29.write_29_124(exp), waits: true);

    /// <summary>Buys the special line.</summary>
    public void send_29_125() => Ask(Module_29.write_29_125(), waits: true);

    public void Fun_29_120(INetData receiveData) => Mode.GiftPassportInfo(receiveData.Read<GiftPassportInfoMsg_29_120>());

    public void Fun_29_121(INetData receiveData)
    {
        var msg = receiveData.Read<GiftGetPassportRewardMsg_29_121>();
        if (Accepted(msg.code)) Mode.UpdateTaskRewardLsit(msg);
    }

    public void Fun_29_122(INetData receiveData) => Mode.UpdateTaskRateLsit(receiveData.Read<GiftUpdatePassportTargetMsg_29_122>());

    public void Fun_29_123(INetData receiveData)
    {
        var msg = receiveData.Read<GiftGetPassportLvlRewardMsg_29_123>();
        if (Accepted(msg.code)) Mode.UpdateLvlRewardLsit(msg);
    }

    /// <summary>The new level comes with 29/126.</summary>
    public void Fun_29_124(INetData receiveData)
    {
        if (Accepted(receiveData.Read<GiftPassportBuyExpMsg_29_124>().code)) MessageManager.Show(Word("TaierPassControl_100"));
    }

    public void Fun_29_125(INetData receiveData)
    {
        if (Accepted(receiveData.Read<GiftPassportBuyLuxuryMsg_29_125>().code)) Mode.UpdateGiftPassportBuyLuxury();
    }

    public void Fun_29_126(INetData receiveData) => Mode.UpdateGiftPassportEXPANDLVL(receiveData.Read<GiftPassportLvlUpdateMsg_29_126>());
}
