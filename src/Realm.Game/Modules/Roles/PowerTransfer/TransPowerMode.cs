namespace Realm.Game.Modules.Roles.PowerTransfer;

/// <summary>Two players stand face to face on the guild's land, and both gain experience. The server keeps the count.</summary>
public sealed class TransPowerMode : BaseMode<TransPowerMode>
{
    public const int UPDATE_STATE = 1, UPDATE_START = 2, UPDATE_TIME = 3;

    /// <summary>Values of <see cref="state"/>.</summary>
    public const byte None = 0, Agreed = 1, Running = 2;

    const byte Inviter = 1;
    const int SecondsToAnswer = 10;

    /// <summary>The keys of a question for a player with transfers left and for one without, and of its buttons.</summary>
    sealed record Wording(string Gains, string Helps, string Accept, string Refuse);

    static readonly Wording Fresh = new("TransPowerMode_300", "TransPowerMode_200", "TransPowerMode_400", "TransPowerMode_500"),
        Waiting = new("TransPowerMode_700", "TransPowerMode_600", "TransPowerMode_800", "TransPowerMode_900");

    public byte remainTimes, state;
    public List<PKeyValue64> reward = [];
    /// <summary>The player's side in the last transfer.</summary>
    public byte type;
    /// <summary>The partner.</summary>
    public ulong id;
    public string name = "";
    /// <summary>Invitations without an answer, the oldest first.</summary>
    public readonly List<TransPowerRecvInviteMsg_145_3> recvList = [];

    /// <summary>The player stands in a transfer and can go nowhere.</summary>
    public bool IsHook => AppMap.Instance.me is { IsHook: true };

    public void SetPartner(ulong id, string name) => (this.id, this.name) = (id, name);

    public void UpdateTimes(TransPowerInfoMsg_145_1 info)
    {
        // After a lost line the same is told once more.
        bool isNews = info.remainTimes != remainTimes;
        (remainTimes, reward) = (info.remainTimes, info.reward);
        if (isNews && remainTimes != 0 && type == Inviter && remainTimes != BaseDataMgr.instance.GetDataById<SysTransPower>(1)?.num)
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("TransPowerMode_100", remainTimes, ChatText.Name(name)),
                ConfirmCommands.SELECT_ONE, () => TransPowerControl.Instance.requset2(id));
        DataUpdate(UPDATE_TIME);
    }

    public void UpdateApply(TransPowerRecvInviteMsg_145_3 invitation)
    {
        recvList.Add(invitation);
        Question(invitation, Fresh);
    }

    /// <summary>An invitation was answered: on to the one that has waited longest.</summary>
    public void CheckApply(TransPowerRecvInviteMsg_145_3 answered)
    {
        if (recvList.FindIndex(invitation => invitation.id == answered.id) is >= 0 and var at) recvList.RemoveAt(at);
        if (recvList is [var next, ..]) Question(next, Waiting);
    }

    void Question(TransPowerRecvInviteMsg_145_3 invitation, Wording words)
    {
        string question = Word(remainTimes != 0 ? words.Gains : words.Helps, ChatText.Name(invitation.name), invitation.level);
        ConfirmMgr.Instance.ShowSelectOneAlert(question, ConfirmCommands.SELECT_ONE, Accept, Word(words.Accept), Refuse, Word(words.Refuse),
            SecondsToAnswer, TimeUp).While(() => recvList.Contains(invitation));

        void Accept()
        {
            Answer(invitation, true);
            recvList.Clear();
        }

        void Refuse()
        {
            if (words == Fresh) AppMap.Instance.me?.StopMove();
            Answer(invitation, false);
            CheckApply(invitation);
        }

        void TimeUp()
        {
            Answer(invitation, HookHelperModel.Instance.IsOpen(Function.GuildMapActivity, true));
            CheckApply(invitation);
        }
    }

    void Answer(TransPowerRecvInviteMsg_145_3 invitation, bool accepts)
    {
        TransPowerControl.Instance.requset4(invitation.id, accepts);
        if (accepts) SetPartner(invitation.id, invitation.name);
    }

    public void UpdateStart(TransPowerStartMsg_145_5 start)
    {
        type = start.type;
        DataUpdate(UPDATE_START);
    }

    public void UpdateState(TransPowerStateMsg_145_6 change)
    {
        state = change.state;
        if (IsHook) AppMap.Instance.me!.StopJump();
        DataUpdate(UPDATE_STATE);
    }
}
