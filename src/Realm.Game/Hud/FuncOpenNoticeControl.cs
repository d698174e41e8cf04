namespace Realm.Game.Hud;

/// <summary>Rewards for announced functions. Only scripts ask for them, and they register the answers too.</summary>
[MadeAtFirstUse]
public sealed class FuncOpenNoticeControl : BaseControl<FuncOpenNoticeControl>
{
    public void Init() => FuncOpenNoticeModel.Instance.CalculateTips();

    public void Request_3_77() => Send(Module_3.write_3_77());
    public void Request_3_78(uint id) => Send(Module_3.write_3_78(id));

    public void Func_3_77(INetData data) => FuncOpenNoticeModel.Instance.UpdateMsg_3_77(data.Read<RoleFunctionOpenInfoMsg_3_77>().gotList);
    public void Func_3_78(INetData data) => Accepted(data.Read<RoleGetFunctionOpenRewardMsg_3_78>().code);
}
