namespace Realm.Game.Modules.Rankings;

/// <summary>Server traffic of the rankings, as far as the expedition needs it.</summary>
[Unbuilt]
public class RankControl : BaseControl<RankControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_20_1, Fun_20_1);

    public void Request_20_1(ushort rankID) => Send(Module_20.write_20_1(rankID));

    void Fun_20_1(INetData data)
    {
        var ranking = data.Read<RankInfoMsg_20_1>();
        if (Accepted(ranking.code)) RankModel.Instance.SetRanking(ranking);
    }
}
