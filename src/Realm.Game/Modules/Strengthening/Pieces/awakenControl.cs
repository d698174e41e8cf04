namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>Server traffic of awakening.</summary>
[MadeAtFirstUse]
public sealed class awakenControl : BaseControl<awakenControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_14_71, Fun_14_71);

    /// <param name="equipList">Pieces of the bag that are used up for a better chance.</param>
    public void requesAwaken(uint equipId, List<uint> equipList, bool isAutoBuy)
    {
        RoleMode.DelayShows = RoleMode.DelayShowsType.SynthesisTips;
        Send(Module_14.write_14_71(equipId, equipList, isAutoBuy));
    }

    void Fun_14_71(INetData receiveData)
    {
        var reply = receiveData.Read<SmeltAwakenMsg_14_71>();
        // No result window follows for which the pop-ups could wait.
        if (reply.code != 0 || !reply.isSuccess) RoleMode.DelayShows = RoleMode.DelayShowsType.none;
        if (Accepted(reply.code)) awakenMode.Instance.OnSynthesisSuccessful(reply);
        else awakenView.Instance.SetErrorMsg(true);
    }
}
