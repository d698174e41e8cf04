/*
 * Sends the requests for composing and raising colour, and passes the replies on to SynthesisMode
 * or, on refusal, to the views. RoleMode.DelayShows spans both halves: it is set before a request
 * for which SynthesisTips may show the result, and a failed reply sets it back to none.
 */
namespace Realm.Game.Modules.Forging.Recipes;

/// <summary>Server traffic of recipes, and of composing equipment and raising its colour.</summary>
[MadeAtFirstUse]
public sealed class SynthesisControl : BaseControl<SynthesisControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_27, Fun_5_27);
        AppNet.main.addCMD(CMD.CMD_14_47, Fun_14_47);
        AppNet.main.addCMD(CMD.CMD_14_7, Fun_14_7);
        AppNet.main.addCMD(CMD.CMD_14_70, Fun_14_70);
    }

    public void OnSynthetise(ushort id, ushort num, bool bindFirst) => Ask(Module_5.write_5_27(id, num, bindFirst));

    public void requestUpColor(uint equipId, uint transId)
    {
        // Set before sending, so that it already holds when the reply and whatever comes with it
        // arrive.
        RoleMode.DelayShows = RoleMode.DelayShowsType.SynthesisTips;
        Send(Module_14.write_14_7(equipId, transId));
    }

    public void RequestCompose(uint targetId, bool isAutoBuy, List<uint> equipList)
    {
        RoleMode.DelayShows = RoleMode.DelayShowsType.SynthesisTips;
        Send(Module_14.write_14_47(targetId, isAutoBuy, equipList));
    }

    public void RequestAutoBuyInfo(byte type, ulong targetId, byte pos, List<ulong> goodsList) =>
        Send(Module_14.write_14_70(type, targetId, pos, goodsList));

    /// <summary>
    /// An accepted reply can still mean that the attempt failed. Only that case gets a message
    /// here.
    /// </summary>
    void Fun_5_27(INetData data)
    {
        var reply = data.Read<GoodsSynthetiseMsg_5_27>();
        if (Accepted(reply.code) && !reply.isSuccess) MessageManager.Show(Word("SynthesisControl_100"));
    }

    void Fun_14_7(INetData data)
    {
        if (Accepted(data.Read<SmeltColorMsg_14_7>().code)) SynthesisMode.Instance.OnUpQualitySuccessful();
        else RoleMode.DelayShows = RoleMode.DelayShowsType.none;
    }

    void Fun_14_47(INetData data)
    {
        var reply = data.Read<SmeltCombineMsg_14_47>();
        // No result window follows for which the pop-ups could wait.
        if (reply.code != 0 || !reply.isSuccess) RoleMode.DelayShows = RoleMode.DelayShowsType.none;
        // An accepted attempt that failed also goes to the mode, which announces it as
        // UPDATE_SYNTHESISFAILURE.
        if (Accepted(reply.code)) SynthesisMode.Instance.OnSynthesisSuccessful(reply);
        else EquipSynthesisView.Instance.SetErrorMsg(true);
    }

    void Fun_14_70(INetData data)
    {
        var reply = data.Read<SmeltCheckCombineBuyMsg_14_70>();
        if (Accepted(reply.code))
        {
            SynthesisMode.Instance.OnAUTOBUYINFO(reply);
            return;
        }
        // The handler does not work out which view asked, so all four are told.
        awakenView.Instance.SetErrorMsg(true);
        EquipSynthesisView.Instance.SetErrorMsg(true);
        PetCombineView.Instance.SetErrorMsg(true);
        FightElfCombineView.Instance.SetErrorMsg(true);
    }
}
