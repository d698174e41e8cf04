/*
 * Sends the requests of module 146 and hands the answers to CarnivalModel, which stores them and
 * tells the views. NetListener ties the five commands to their handlers. Replies to the two claims
 * change the model only when Accepted passes their code, and the state message 146_4 can also
 * close the open carnival page.
 */
namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>Server traffic of the carnival's tasks and stars. Its goods are activities that <see cref="TeilTavernControl"/> asks for.</summary>
[MadeAtFirstUse]
public sealed class CarnivalControl : BaseControl<CarnivalControl>
{
    const byte Running = 1;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_146_1, Fun_146_1);
        AppNet.main.addCMD(CMD.CMD_146_2, Fun_146_2);
        AppNet.main.addCMD(CMD.CMD_146_3, Fun_146_3);
        AppNet.main.addCMD(CMD.CMD_146_4, Fun_146_4);
        AppNet.main.addCMD(CMD.CMD_146_5, Fun_146_5);
    }

    // ---- requests

    public void RequestCarnivalInfo() => Send(Module_146.write_146_1());
    public void GetTaskReward(uint taskID) => Ask(Module_146.write_146_2(taskID));
    /// <param name="taskID">The number of stars, which is the prize's name.</param>
    public void GetStarReward(uint taskID) => Ask(Module_146.write_146_3(taskID));

    // ---- answers

    void Fun_146_1(INetData data) => CarnivalModel.Instance.UpdateCarnivalInfo(data.Read<ActCarnivalInfoMsg_146_1>());

    void Fun_146_2(INetData data)
    {
        var reply = data.Read<ActCarnivalRewardMsg_146_2>();
        if (Accepted(reply.code)) CarnivalModel.Instance.UpdateCarnivalInfo(reply);
    }

    void Fun_146_3(INetData data)
    {
        var reply = data.Read<ActCarnivalStarRewardMsg_146_3>();
        if (Accepted(reply.code)) CarnivalModel.Instance.UpdateCarnivalInfo(reply);
    }

    void Fun_146_4(INetData data)
    {
        bool isRunning = data.Read<ActCarnivalStateMsg_146_4>().state == Running;
        // The end is recorded in the model and at the top right even when no page is open; only
        // the closing and the message below depend on CarnivalView.
        if (!isRunning)
        {
            CarnivalModel.Instance.ActEnds();
            MainTopRightView.Instance.ChangeCarnivalState(false);
        }
        if (!CarnivalView.Instance.IsOpened) return;
        // Only the state is read from this message, so an open page asks for the tasks and stars
        // separately.
        if (isRunning) RequestCarnivalInfo();
        else
        {
            CarnivalView.Instance.CloseView();
            MessageManager.ShowError(Word("CarnivalControl_100"));
        }
    }

    void Fun_146_5(INetData data) => CarnivalModel.Instance.UpdateInfo(data.Read<ActCarnivalUpdateMsg_146_5>());
}
