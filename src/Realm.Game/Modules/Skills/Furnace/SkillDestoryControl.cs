namespace Realm.Game.Modules.Skills.Furnace;

/// <summary>Server traffic of the furnace, which melts spare skill books.</summary>
[MadeAtFirstUse]
public sealed class SkillDestoryControl : BaseControl<SkillDestoryControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_164_1, Fun_164_1);
        AppNet.main.addCMD(CMD.CMD_164_2, Fun_164_2);
    }

    public void Sen_164_1() => Send(Module_164.write_164_1());

    /// <param name="goodsList">Stacks of the bag, and how many of each.</param>
    public void Sen_164_2(List<PKeyValue> goodsList)
    {
        SkillDestoryModel.Instance.IsFurnace = true;
        Send(Module_164.write_164_2(goodsList));
    }

    void Fun_164_1(INetData data) => SkillDestoryModel.Instance.UpdateInfo(data.Read<FurnaceInfoMsg_164_1>());

    void Fun_164_2(INetData data)
    {
        if (Accepted(data.Read<FurnaceDoMsg_164_2>().code)) SkillDestoryModel.Instance.UpdateFurnaceSucc();
    }
}
