/*
 * Sends the requests of meditation and passes state and gains to MeditationMode, whose events
 * refresh MeditationView. Start and stop change the state only once the server accepts them, and
 * the server can also set it by itself with 83_5.
 */
namespace Realm.Game.Modules.HangUp.Meditating;

/// <summary>Server traffic of meditation.</summary>
public sealed class MeditationControl : BaseControl<MeditationControl>
{
    public const byte Free = 1, Paid = 2;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_83_1, Fun_83_1);
        AppNet.main.addCMD(CMD.CMD_83_2, Fun_83_2);
        AppNet.main.addCMD(CMD.CMD_83_3, Fun_83_3);
        AppNet.main.addCMD(CMD.CMD_83_4, Fun_83_4);
        AppNet.main.addCMD(CMD.CMD_83_5, Fun_83_5);
    }

    public void GetMeditationInfo() => Send(Module_83.write_83_1());
    public void CallStartMeditation() => Send(Module_83.write_83_2());
    public void CallStopMeditation() => Send(Module_83.write_83_3());
    public void GetReward(byte type) => Send(Module_83.write_83_4(type));

    void Fun_83_1(INetData data) => MeditationMode.Instance.UpDateMeditationInfo(data.Read<MeditationInfoMsg_83_1>());

    void Fun_83_2(INetData data)
    {
        if (Accepted(data.Read<MeditationStartMsg_83_2>().code)) MeditationMode.Instance.UpDateState(true);
    }

    void Fun_83_3(INetData data)
    {
        if (Accepted(data.Read<MeditationStopMsg_83_3>().code)) MeditationMode.Instance.UpDateState(false);
    }

    /// <summary>
    /// Only reports what was paid out, with the experience passed through GetWorldExpAdd as in the
    /// window. The stored gains stay as they are until the next 83_1.
    /// </summary>
    void Fun_83_4(INetData data)
    {
        var reply = data.Read<MeditationGetRewardMsg_83_4>();
        if (Accepted(reply.code))
            MessageManager.Show(Word("MeditationControl_100", RoleMode.Instance.GetWorldExpAdd(reply.exp), reply.spirit));
    }

    /// <summary>
    /// A state other than 1 means that the hero isn't meditating.
    /// </summary>
    void Fun_83_5(INetData data) => MeditationMode.Instance.UpDateState(data.Read<MeditationStateMsg_83_5>().state == 1);
}
