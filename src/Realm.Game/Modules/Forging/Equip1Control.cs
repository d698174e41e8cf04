namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class Equip1Control : BaseControl<Equip1Control>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_6, Fun_5_6);
        AppNet.main.addCMD(CMD.CMD_5_7, Fun_5_7);
    }

    /// <summary>Puts a piece on that the bag still holds.</summary>
    public void requestTakeOnEquip(PGoods? goods, byte repos, byte set, bool showLog)
    {
        if (goods != null && GoodsMode.Instance.GetPGoodsById(goods.id) != null) Send5_6(goods.id, repos, set);
    }

    public void Send5_6(uint id, byte repos, byte set) => Send(Module_5.write_5_6(id, repos, set));
    public void requestTakeOffEquip(uint id, byte set) => Send(Module_5.write_5_7(id, set));

    void Fun_5_6(INetData data)
    {
        WaitingView.Instance.CloseView();
        if (data.Read<GoodsPutonMsg_5_6>().code is var code and not 0) ErrorCodeManager.ShowError(code);
        Platform.Timers.After(2, GoodsMode.Instance.CheckRubbishEquip, Main.Session);
    }

    void Fun_5_7(INetData data)
    {
        WaitingView.Instance.CloseView();
        if (data.Read<GoodsTakeoffMsg_5_7>().code is var code and not 0) ErrorCodeManager.ShowError(code);
        else MessageManager.Show(Word("ClosetControl_100"));
    }

    public void AutoEquipDestory() { }
}
