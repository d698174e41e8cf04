namespace Realm.Game.Modules.Guild.Campfire;

/// <summary>The evening fire as the server last told it.</summary>
public sealed class CampfireMode : BaseMode<CampfireMode>
{
    public const int UPDATE_TIME = 1, UPDATE_INFO = 3, UPDATE_QUIZ_INFO = 4, UPDATE_QUIZANSWER_INFO = 5, UPDATE_JOIN_INFO = 6, UPDATE_ROLL_INFO = 7,
        UPDATE_FIREROLL_INFO = 8, UPDATE_ROLLRANK_INFO = 9, UPDATE_DICE_STATE = 10;
    /// <summary>Only scripts raise it.</summary>
    public const int UPDATE_BUY = 2;

    const uint Percent = 100;

    /// <summary>For scripts: with it the fire lights the dots of the guild.</summary>
    public bool havClick;
    /// <summary>The end of the party, 0 while there is none, and the next payment.</summary>
    public CampfireStateMsg_142_1 taskInfo = new();
    /// <summary>Treats that the player has paid for.</summary>
    public byte count;
    /// <summary>More experience, in percent.</summary>
    public uint addRate;
    public List<PKeyValue64> rewardList = [];
    public ulong bbqAddExp;
    public CampfireQuizMsg_142_4 QuizInfo = new();
    /// <summary>The last question has been asked.</summary>
    public bool IsQuizOver;
    /// <summary>The last message brought another question.</summary>
    public bool IsChangQuiz;
    public uint quizNo;
    /// <summary>The player's option for the question that is asked now; 0 for none.</summary>
    public byte answer;
    public bool isSelect;
    public byte roleNum, roleNeed;
    public byte canRoll;
    public uint EndTime;
    /// <summary>The player's dice.</summary>
    public List<byte> rollNum = [];
    public List<PRollRank> list = [];
    /// <summary>Not 0 while the dice are thrown.</summary>
    public byte DiceState;

    public override bool ShowTips => havClick && (taskInfo.expire != 0 || DiceState != 0);

    /// <summary>The player's line in the ranking.</summary>
    public PRollRank? MyRank => list.Find(static entry => entry.id == MeVo.instance.Id);

    // ---- changes

    public void UpdateTime(CampfireStateMsg_142_1 msg)
    {
        // Another evening: what was rolled on the last one is over.
        if (msg.expire > taskInfo.expire) (canRoll, rollNum, list) = (0, [], []);
        taskInfo = msg;
        GuildMode.Instance.NeedReCheckTips = true;
        DataUpdate(UPDATE_TIME);
    }

    public void UpdateInfo(CampfireAddInfoMsg_142_3 msg)
    {
        (count, addRate, rewardList, bbqAddExp) = (msg.count, msg.addRate / Percent, msg.rewardList, msg.kebabExp);
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateQuizInfo(CampfireQuizMsg_142_4 msg)
    {
        // The same question comes again whenever somebody answers it.
        IsChangQuiz = msg.quizNo != QuizInfo.quizNo;
        if (IsChangQuiz) (answer, isSelect) = (0, false);
        // After a new sign-in only the server knows what the player has chosen.
        if (answer == 0 && msg.myAnswer != 0) (answer, isSelect) = (msg.myAnswer, true);
        QuizInfo = msg;
        IsQuizOver = msg.quizNum >= msg.quizSum;
        DataUpdate(UPDATE_QUIZ_INFO);
    }

    public void UpdateQuizAnswerInfo(CampfireQuizAnswerMsg_142_5 msg)
    {
        (isSelect, quizNo, answer) = (true, msg.quizNo, msg.answer);
        DataUpdate(UPDATE_QUIZANSWER_INFO);
    }

    public void UpdateJoinInfo(CampfireJoinInfoMsg_142_6 msg)
    {
        (roleNum, roleNeed) = (msg.roleNum, msg.roleNeed);
        DataUpdate(UPDATE_JOIN_INFO);
    }

    public void UpdateRollInfo(CampfireRollInfoMsg_142_7 msg)
    {
        (canRoll, EndTime) = (msg.canRoll, msg.time);
        DataUpdate(UPDATE_ROLL_INFO);
    }

    public void UpdateFireRollInfo(CampfireRollMsg_142_8 msg)
    {
        rollNum = msg.rollNum;
        DataUpdate(UPDATE_FIREROLL_INFO);
    }

    public void UpdateRollRankInfo(CampfireRollRankMsg_142_9 msg)
    {
        list = msg.list;
        DataUpdate(UPDATE_ROLLRANK_INFO);
    }

    public void UpdateDiceStage(CampfireQuizStateMsg_142_10 msg)
    {
        DiceState = msg.state;
        DataUpdate(UPDATE_DICE_STATE);
    }
}
