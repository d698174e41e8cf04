namespace Realm.Game.Modules.Shop;

/// <summary>The points of duels and towers, and what activities exchange. The answers to its requests come by other ways.</summary>
[MadeAtFirstUse]
public sealed class ExchangeControl : BaseControl<ExchangeControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_3_51, RecevivePointInfo);
        ExchangeMode.Instance.RequestActExchange();
    }

    void RecevivePointInfo(INetData data) => ExchangeMode.Instance.SetPoint(data.Read<RolePointMsg_3_51>());
}
