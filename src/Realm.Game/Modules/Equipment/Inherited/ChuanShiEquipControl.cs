namespace Realm.Game.Modules.Equipment.Inherited;

/// <summary>
/// Server traffic of inherited equipment. It is made at its first request, so it hears lists after the role has taken them in.
/// </summary>
[MadeAtFirstUse]
public sealed class ChuanShiEquipControl : BaseControl<ChuanShiEquipControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_1, Fun_5_1);
        AppNet.main.addCMD(CMD.CMD_5_57, Fun_5_57);
        AppNet.main.addCMD(CMD.CMD_5_58, Fun_5_58);
    }

    public void Sen_5_57(PGoods goods)
    {
        ChuanShiEquipMode.Instance.currId = goods;
        Send(Module_5.write_5_57(goods.id));
    }

    public void Sen_5_58(uint id) => Send(Module_5.write_5_58(id));
    public void Sen_29_141() => Send(Module_29.write_29_141());

    void Fun_5_1(INetData data)
    {
        if (data.Read<GoodsInfoMsg_5_1>().repos == GoodsConst.REPOS_CHUANS) Changed();
    }

    void Fun_5_57(INetData data)
    {
        if (!Accepted(data.Read<GoodsInheritedEquipPutonMsg_5_57>().code)) ChuanShiEquipMode.Instance.currId = null;
        Changed();
    }

    void Fun_5_58(INetData data)
    {
        Accepted(data.Read<GoodsInheritedEquipTakeoffMsg_5_58>().code);
        Changed();
    }

    static void Changed()
    {
        ChuanShiEquipMode.Instance.UpdateEquipsInfo();
        RoleMode.Instance.UpdateEquipSkillList();
    }
}
