/*
 * Plays one evening at the guild's fire, with orders moving it on to the quiz, the dice and the
 * end. Answer handles one question and relies on Right, which looks up the solution of the
 * question now shown. The first answer is given before a new sign-in and must survive it, so the
 * loop starts at the second question. Control then passes through the dice and their ranking back
 * to town.
 */
using Realm.Tables;

namespace Realm.Journeys.Guilds;

/// <summary>
/// At eight in the evening the guild sits around its fire. The player treats everybody, answers the quiz, signs in anew in the middle, throws
/// the dice and reads who was best.
/// </summary>
public sealed class EveningFire : GuildJourney
{
    const int Evening = 8;

    static CampfireMode Fire => CampfireMode.Instance;
    static UIHand Panel => Screen["CampfireView"];

    protected override void Play()
    {
        Begin(level: 26);
        Order("give 900002 100");
        JoinGuild();
        // The absence brings the evening on, and also the greeting that has to be declined before
        // the hall can be opened.
        Away(TimeSpan.FromHours(Evening));
        // A guildmate greets whoever is back.
        Asked("share power").Cancel();

        OpenHall().Button("Banner Green").Tap();
        Arrive(GuildMode.guildMapId);
        Until(() => CampfireBattleView.Instance.IsOpened, "the fire burns");
        Until(() => Fire.rewardList.Exists(reward => reward.val > 0), "experience grows");
        Wait(28);
        Picture("around the fire");

        Panel.Button("Treat").Tap();
        Panel.Button("Skewers for all!").Tap();
        Toast("Skewers for everybody");
        Expect(() => Fire.count, (byte)1);
        Picture("a treat for everybody");
        Press(Key.Escape);

        Order("fire 3");
        Answer();
        SignInAnew();
        Until(() => CampfireBattleView.Instance.IsOpened && Fire.QuizInfo.quizNum == 1, "the question is back");
        Expect(() => Fire.answer, (byte)Right);
        for (int question = 2; question <= 5; question++)
        {
            // A lambda captures the variable of a for loop itself, not its value; the copy keeps
            // this turn's number.
            int next = question;
            Until(() => Fire.QuizInfo.quizNum == next, "the next question");
            Answer();
            if (question == 3) Picture("the quiz");
        }
        // One answer before the sign-in and four in the loop make five, so a lost first answer
        // would show here.
        Until(() => Fire.QuizInfo.rightNum == 5, "five were right");
        Order("fire 9");
        Until(() => Fire.canRoll == 1, "the dice are there");
        Panel.Button("Roll the dice").Tap();
        Until(() => Fire.rollNum.Count == 3);
        Wait(4);
        Picture("three dice");
        Panel.Button("Put them away").Tap();
        Until(() => Fire.MyRank != null, "the dice are ranked");
        Wait(2);
        Picture("the best of the dice");
        Panel.Button("Cheers!").Tap();
        Order("fire 15");
        Until(() => !CampfireBattleView.Instance.IsOpened, "the fire is out");
        Picture("only embers");
        Screen["quit/btn_exit"].Tap();
        Arrive(Maps.Town);
        Until(() => Screen.Node("left/task/panel").LocalPosition.X == 0, "the quests are back");
        Picture("back in town");
    }

    /// <summary>
    /// Follows the current question at each call and gives 0 when the table has no such question.
    /// </summary>
    static int Right => BaseDataMgr.instance.GetDataById<SysQuizVo>(Fire.QuizInfo.quizNo)?.bingo ?? 0;

    /// <summary>
    /// Needs a question that is still open: Right is read once for the tap and again for the check,
    /// so both must meet the same question.
    /// </summary>
    void Answer()
    {
        Until(() => Panel.Shows("questionsView"), "the question is asked");
        Panel[$"questionsView/info/function/{Right}"].Tap();
        Asked("Is that your answer?").Ok();
        Expect(() => Fire.answer, (byte)Right);
    }
}
