namespace Realm.Game.Modules.Growth.Souls;

/// <summary>Server traffic of the element souls.</summary>
public sealed class YuLingControl : BaseControl<YuLingControl>
{
    /// <summary>Each orb that one tap fills, and how long its answers take to come in.</summary>
    const uint FirstOrb = 1, LastOrb = 5;
    const float Settles = 1;

    static YuLingModel Model => YuLingModel.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_148_1, Fun_148_1);
        AppNet.main.addCMD(CMD.CMD_148_2, Fun_148_2);
        AppNet.main.addCMD(CMD.CMD_148_3, Fun_148_3);
        AppNet.main.addCMD(CMD.CMD_148_4, Fun_148_4);
        AppNet.main.addCMD(CMD.CMD_148_5, Fun_148_5);
        AppNet.main.addCMD(CMD.CMD_148_6, Fun_148_6);
        AppNet.main.addCMD(CMD.CMD_148_7, Fun_148_7);
    }

    // ---- requests

    public void YuLingUpgrade() => Ask(Module_148.write_148_3());
    public void GetGroupInfo() => Send(Module_148.write_148_4());
    public void CheckRedPointNeed() => GetGroupInfo();

    /// <param name="groupId">The orb.</param>
    /// <param name="id">Of the card in the bag; one that lies at this place already goes back there.</param>
    public void UseCard(uint groupId, uint id, byte pos, bool isAuto)
    {
        var request = Module_148.write_148_5(groupId, id, pos, isAuto);
        // One tap sends many of these.
        if (isAuto) Send(request);
        else Ask(request);
    }

    public void PickUpInfo(uint groupId, byte pos) => Ask(Module_148.write_148_6(groupId, pos));

    /// <param name="list">The numbers of the cards as keys, with the value 1.</param>
    public void ResolveItem(List<PKeyValue> list) => Ask(Module_148.write_148_7(list));

    /// <summary>Puts the best cards into all orbs.</summary>
    public void AutoEquip()
    {
        Model.canUpdateRedPoint = false;
        bool any = false;
        for (uint orb = FirstOrb; orb <= LastOrb; orb++)
            foreach (var card in Model.GetBestEquip(orb))
            {
                UseCard(card.group, card.id, (byte)card.pos, isAuto: true);
                any = true;
            }
        if (any)
        {
            Main.Session.After(Settles, () =>
            {
                Model.canUpdateRedPoint = true;
                Model.AfterAutoAddCardUpdateBagInfo();
            });
            return;
        }
        ErrorCodeManager.ShowError(Word("YuLingControl_100"));
        Model.canUpdateRedPoint = true;
    }

    // ---- answers

    void Fun_148_1(INetData data) => Model.UpdateLingLiInfo(data.Read<ElemSoulSoulMsg_148_1>().soul);
    void Fun_148_2(INetData data) => Model.UpdateLevelInfo(data.Read<ElemSoulLvlInfoMsg_148_2>().lvl);

    void Fun_148_3(INetData data)
    {
        var reply = data.Read<ElemSoulLvlUpMsg_148_3>();
        if (Accepted(reply.code)) Model.UpdateLevelInfo(reply.lvl);
    }

    void Fun_148_4(INetData data) => Model.UpdateCenterCardInfo(data.Read<ElemSoulPearlGroupMsg_148_4>().list);

    void Fun_148_5(INetData data)
    {
        var reply = data.Read<ElemSoulInlayMsg_148_5>();
        if (Accepted(reply.code)) Model.UpdateAddSoulInfo(reply);
    }

    void Fun_148_6(INetData data)
    {
        var reply = data.Read<ElemSoulRemoveMsg_148_6>();
        if (Accepted(reply.code)) Model.UpdateReduceInfo(reply);
    }

    /// <summary>The cards themselves leave with the goods.</summary>
    void Fun_148_7(INetData data) => Accepted(data.Read<ElemSoulDestroyMsg_148_7>().code);
}
