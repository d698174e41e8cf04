/*
 * Runs the three panels of the campfire evening: the question with its four answers, the throw of
 * three dice, and the ranking of the throws. InitQuiz must come first, since it fills the lists
 * that the other methods index by option, die or place. The Update methods draw what Mode and data
 * hold, while CountAnswers and CountDice move the clocks on and rely on being called once a
 * second. Requests go out through CampfireControl: questionItem sends the answer, OnClickDice or
 * CountDice asks for the throw.
 */
using System.Collections;

namespace Realm.Game.Modules.Guild.Campfire;

// The questions, the dice, and who has rolled best.
public sealed partial class CampfireBattleView
{
    /// <summary>
    /// Shown and RollsByItself are seconds; Options and Places are numbers of nodes, and Places
    /// serves both the dice and the ranks.
    /// </summary>
    const int Shown = 5, RollsByItself = 5, Options = 4, Places = 3;
    const float SecondsOfRoll = 3;

    [Child("questionsView")]               SceneObject questionsView;
    [Child("questionsView/mask")]          Button questionsMask;
    [Child("questionsView/info/lab_title")] UILabel lab_title;
    [Child("questionsView/info/lab_questions")] UILabel lab_questions;
    [Child("questionsView/info/lab_time")] UILabel lab_questionTime;
    [Child("questionsView/info/lab_num")]  UILabel lab_questionNum;
    [Child("questionsView/info/reward")]   RewardRow questionReward;
    [Child("rankingView")]                 SceneObject rankingView;
    [Child("rankingView/mask")]            Button rankingMask;
    [Child("rankingView/info/btnOK")]      Button btn_rankingOk;
    [Child("rankingView/info/lab_pos")]    UILabel lab_RankingPos;
    [Child("rankingView/info/lab_num")]    UILabel lab_RankingNum;
    [Child("diceView")]                    SceneObject diceView;
    [Child("diceView/info/lab_num")]       UILabel lab_diceNum;
    [Child("diceView/info/lab_time")]      UILabel lab_diceTime;
    [Child("diceView/info/btnOK")]         Button btn_diceOk;

    /// <summary>The rewards of the first three places.</summary>
    readonly uint[] mcId = [1078, 1079, 1080];
    readonly List<questionItem> QuestionList = [];
    readonly List<rankingItem> RankingList = [];
    readonly List<UISprite> diceList = [];
    readonly List<SceneObject> diceEffectList = [];
    /// <summary>
    /// False until the first question is drawn, so that a window opened in the middle of one is
    /// filled even if IsChangQuiz is false.
    /// </summary>
    bool InitQuestionsView;
    /// <summary>Seconds for which the right answer is still shown.</summary>
    int showQuizTime = NotCounted;
    /// <summary>The end of the dice for which the player's were thrown by themselves.</summary>
    uint rolledBefore;

    void InitQuiz()
    {
        // The nodes of the answers are named 1 to 4, and questionItem reads its pos from that
        // name; the ranks and dice below are named 0 to 2.
        for (int i = 1; i <= Options; i++) QuestionList.Add(new(FindChild($"questionsView/info/function/{i}")!));
        for (int i = 0; i < Places; i++)
        {
            RankingList.Add(new(FindChild($"rankingView/info/Grid/{i}")!));
            diceList.Add(FindChild($"diceView/info/Grid/{i}/icon")!.Get<UISprite>()!);
            diceEffectList.Add(FindChild($"diceView/info/Grid/{i}/effect")!);
        }
        questionsMask.onClick = _ => questionsView.Active = false;
        rankingMask.onClick = btn_rankingOk.onClick = _ => rankingView.Active = false;
        btn_diceOk.onClick = OnClickDice;
        questionsView.ClosesOnEscape(() => questionsView.Active = false);
        rankingView.ClosesOnEscape(() => rankingView.Active = false);
        // Before the throw it stays: nothing would bring it back.
        diceView.ClosesOnEscape(() => diceView.Active = Mode.rollNum.Count == 0);
    }

    // ---- the questions

    void UpdateQuestionsView()
    {
        // Texts, marks and reward are set only for a new question; the counts, the choice and the
        // clock below are drawn at each call.
        if (Mode.IsChangQuiz || !InitQuestionsView)
        {
            InitQuestionsView = true;
            if (BaseDataMgr.instance.GetDataById<SysQuizVo>(data.quizNo) is { } quiz)
            {
                lab_questions.text = quiz.question;
                string[] answers = [quiz.answer_1, quiz.answer_2, quiz.answer_3, quiz.answer_4];
                for (int i = 0; i < Options; i++) QuestionList[i].setInfo(answers[i], data.quizNo);
                // Whoever comes back may find one that was asked long ago.
                if (SecondsTo(data.time) >= 0) questionsView.Active = true;
                questionReward.Show(BaseDataMgr.instance.GetDataById<SysQuizReward>(data.quizNum)?.right);
            }
        }
        // Must follow setInfo, which switches the highlight off.
        ShowChoice();
        foreach (var item in QuestionList) item.UpdateSelectNum(data.answerList.Find(chosen => chosen.key == item.pos)?.val ?? 0);
        lab_title.text = Word("CampfireBattleView_1900", data.quizNum);
        lab_questionTime.text = Seconds(SecondsTo(data.time));
        lab_questionNum.text = Word("CampfireBattleView_2000", data.rightNum, data.answerNum);
    }

    void ShowChoice()
    {
        foreach (var item in QuestionList) item.ShowChosen(item.pos == Mode.answer);
    }

    /// <summary>
    /// Marks the answers and adds a right one to data.rightNum here on the client, so it must run
    /// once per question; a second run would count it twice.
    /// </summary>
    void UpdateQuestionsAnswer()
    {
        if (BaseDataMgr.instance.GetDataById<SysQuizVo>(data.quizNo) is not { } quiz) return;
        foreach (var item in QuestionList) item.UpdateAnswer(quiz.bingo);
        if (quiz.bingo != Mode.answer) return;
        data.rightNum++;
        lab_questionNum.text = Word("CampfireBattleView_2100", data.rightNum, data.answerNum);
    }

    /// <summary>Up to the end of a question, then through the seconds in which its answer is shown.</summary>
    void CountAnswers()
    {
        // At 0 the answer is marked and showQuizTime becomes 5. The calls at -1 to -5 then show 5,
        // 4, 3, 2 and 1, and the one at -6 finds 0 and ends the count.
        int left = SecondsTo(data.time);
        if (left >= 0)
        {
            lab_time.text = lab_questionTime.text = Seconds(left);
            if (left > 0) return;
            UpdateQuestionsAnswer();
            showQuizTime = Shown;
            return;
        }
        // If showQuizTime is not 5 at -1, the call at 0 was skipped. The answer is marked now, and
        // the display starts at 4 to make up for the lost second.
        if (left == -1 && showQuizTime != Shown)
        {
            UpdateQuestionsAnswer();
            showQuizTime = Shown - 1;
        }
        if (showQuizTime >= 1)
        {
            lab_time.text = lab_questionTime.text = Seconds(showQuizTime);
            showQuizTime--;
        }
        else if (showQuizTime == 0)
        {
            // IsQuizOver decides whether words replace the clock; otherwise the last number is
            // left standing.
            if (Mode.IsQuizOver) (lab_time.text, lab_questionTime.text) = (Word("CampfireBattleView_3100"), Word("CampfireBattleView_3200"));
            showQuizTime = NotCounted;
        }
    }

    // ---- the dice

    void OfferDice()
    {
        UpdateDiceView();
        diceView.Active = true;
    }

    void UpdateDiceView()
    {
        if (Mode.rollNum.Count == 0)
        {
            lab_diceNum.text = Word("CampfireBattleView_2200");
            lab_diceTime.text = Seconds(SecondsTo(Mode.EndTime));
            btn_diceOk.text = Word("CampfireBattleView.Roll");
            return;
        }
        int sum = 0;
        // The sum grows in the argument itself, so each die gets the total up to and including it:
        // 3, 5, 2 give 3, 8 and 10. Math.Min keeps the index within the three dice nodes.
        for (int i = 0; i < Math.Min(Mode.rollNum.Count, Places); i++) Opening.Start(Roll(i, Mode.rollNum[i], sum += Mode.rollNum[i]));
        btn_diceOk.text = Word("CampfireBattleView_2300");
    }

    /// <summary>
    /// The effect covers the die for SecondsOfRoll before the value appears. The dice wait side by
    /// side, not one after another; each writes its own running sum to the label, and that of the
    /// last die is the full one.
    /// </summary>
    IEnumerator Roll(int die, byte value, int sum)
    {
        diceEffectList[die].Active = true;
        diceList[die].Owner.Active = false;
        yield return new WaitSeconds(SecondsOfRoll);
        diceList[die].spriteName = $"icon_{value}";
        diceEffectList[die].Active = false;
        diceList[die].Owner.Active = true;
        lab_diceNum.text = Word("CampfireBattleView_2400", sum);
    }

    /// <summary>
    /// One button for two steps: it asks the server for a throw while none is known, and closes the
    /// panel afterwards.
    /// </summary>
    void OnClickDice(SceneObject go)
    {
        if (Mode.rollNum.Count == 0) CampfireControl.Instance.requset8();
        else diceView.Active = false;
    }

    void CountDice()
    {
        if (Mode.canRoll != 1) return;
        // A late picture skips a second now and then, also the one that matters.
        int left = SecondsTo(Mode.EndTime);
        lab_diceTime.text = Seconds(left);
        if (left <= 0) diceView.Active = false;
        else if (left <= RollsByItself && Mode.rollNum.Count == 0 && rolledBefore != Mode.EndTime)
        {
            // Noted before the request is sent: if the reply takes a while, the next calls, at 4
            // or 3 with rollNum still empty, must not ask again for the same round.
            rolledBefore = Mode.EndTime;
            CampfireControl.Instance.requset8();
        }
    }

    // ---- the ranking

    void UpdateRanking()
    {
        rankingView.Active = true;
        // A place nobody has taken gets a null entry and still shows its reward.
        for (int i = 0; i < Places; i++)
            RankingList[i].UpdateInfo(Mode.list.ElementAtOrDefault(i), BaseDataMgr.instance.GetDataById<SysMiscClient>(mcId[i])?.num);
        lab_RankingPos.text = Mode.MyRank is { } mine ? $"{mine.rank}" : "--";
        lab_RankingNum.text = Mode.MyRank is { } rolled ? rolled.num + Word("CampfireBattleView_2800") : "--";
        if (Mode.list.Count > 0) Celebrate();
    }

    /// <summary>One of the four answers.</summary>
    public sealed class questionItem
    {
        [Child("label")]     UILabel lab_questions;
        [Child("num")]       UILabel lab_num;
        [Child("hightlight")] SceneObject select;
        [Child("tips")]      SceneObject tips;
        [Child("tips1")]     SceneObject tips1;

        public bool CanSelect;
        public uint QuizNum;
        public readonly byte pos;

        public questionItem(SceneObject node)
        {
            Binder.Bind(this, node, nameof(CampfireBattleView));
            pos = byte.Parse(node.Name);
            node.Get<Button>()!.onClick = OnSclect;
        }

        public void setInfo(string text, uint quizNo)
        {
            (CanSelect, QuizNum, lab_questions.text) = (true, quizNo, text);
            select.Active = tips.Active = tips1.Active = false;
            UpdateSelectNum(0);
        }

        public void UpdateSelectNum(uint count) => lab_num.text = Word("CampfireBattleView_500", count);
        public void ShowChosen(bool chosen) => select.Active = chosen;

        public void UpdateAnswer(int bingo)
        {
            // With bingo 2 and the player's answer 3, option 2 gets tips, option 3 gets tips1, and
            // options 1 and 4 stay unmarked.
            if (bingo == pos) tips.Active = true;
            else if (pos == Mode.answer) tips1.Active = true;
            CanSelect = false;
        }

        void OnSclect(SceneObject go)
        {
            // Copied because setInfo may put the next question into this item while the alert is
            // open; the answer must go out under the number of the question that was clicked.
            uint asked = QuizNum;
            if (Mode.isSelect) MessageManager.Show(Word("CampfireBattleView_100"));
            else if (CanSelect && StillCounts())
                ConfirmMgr.Instance.ShowCommonAlert2(Word("CampfireBattleView_200"), ConfirmCommands.CAMPFIREDICE,
                    () => CampfireControl.Instance.requset5(asked, pos), Word("CampfireBattleView_300"), null, Word("CampfireBattleView_400")).While(StillCounts);

            // Checked at the click and handed to the alert as well. At 0 seconds it is already
            // false, since CountAnswers reveals the answer then.
            bool StillCounts() => Instance.IsOpened && Mode.QuizInfo.quizNo == asked && SecondsTo(Mode.QuizInfo.time) > 0;
        }
    }

    /// <summary>One of the first three places, taken or not, and what it brings.</summary>
    public sealed class rankingItem
    {
        [Child("name")] UILabel lab_name;
        [Child("num")]  UILabel lab_num;
        [Child("grid")] RewardRow gri_item;

        public rankingItem(SceneObject node) => Binder.Bind(this, node, nameof(CampfireBattleView));

        public void UpdateInfo(PRollRank? entry, IEnumerable<uint[]>? reward)
        {
            if (entry == null) (lab_name.text, lab_num.text) = (Word("CampfireBattleView_2600"), Word("CampfireBattleView_2700"));
            else
            {
                lab_name.SetLiteral(entry.name);
                lab_num.text = entry.num + Word("CampfireBattleView_2500");
            }
            gri_item.Show(reward);
        }
    }
}
