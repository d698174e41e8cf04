/*
 * Lets a rival take the hero's place, signs in anew, and reads records, ladder and ranking in
 * ArenaView before season and day are made to turn. The orders at the start prepare the later
 * checks: place 60 is what the hero must have lost, and a score of 500 is what the last season
 * must remember.
 */
namespace Realm.Journeys.Arena;

/// <summary>While the hero was away a rival has taken its place. Then the rankings are read, and midnight and the season's end pay.</summary>
public sealed class ReadLadder : Journey
{
    static ArenaMode Ladder => ArenaMode.Instance;

    protected override void Play()
    {
        Begin(level: 45);
        Order("arena place 60");
        Order("arena score 500");
        Order("arena visit won");
        SignInAnew();
        // A larger number is a lower place, so a rank above 60, such as 61, means that the hero
        // was pushed down.
        Until(() => Ladder.isShowHistoryRed && Ladder.myRank > 60, "somebody has taken the place");
        ArenaView.Instance.OpenArenaMainView();
        var window = Opened<ArenaView>();
        Until(() => window.Shows("ArenaMainView/Challenge/btn_record/hhhd"), "a dot tells of it");
        Wait(1);
        window.Tap("ArenaMainView/Challenge/btn_record");
        See("challenged you, and you lost", window["ArenaRecordView"]);
        Picture("the records");
        Press(Key.Escape);
        // Escape must close ArenaRecordView alone, because the next taps go through the same hand
        // on ArenaView.
        Until(() => !ArenaRecordView.Instance.IsOpened && ArenaView.Instance.IsOpened, "only the records close");
        window.Tap("ArenaMainView/Challenge/btn_ladder");
        See("Thessaly", window["ArenaRankView"]);
        Picture("the ladder");
        Press(Key.Escape);
        Wait(0.5);
        window.Tap("ArenaMainView/MyDanInfo/btn_Ranking");
        Until(() => Ladder.HeroesScoreRankList.Count > 50, "the ranking is there");
        Picture("the ranking");
        Order("season");
        window.Tap("ArenaDanRankView/btn_Chagne");
        // The 500 ordered at the start has to move into LastMeScore, while the current score falls
        // to 0.
        Until(() => Ladder.LastMeScore == 500 && Ladder.LastMePos > 0, "the last season is remembered");
        Picture("the last season");
        Press(Key.Escape);
        Until(() => Ladder.myArenaVo is { score: 0, LastDan: 4 }, "the new one begins from nothing");
        Order("day");
        // At least two, one mail for the season and one for the day; further mails do no harm.
        Until(() => MailMode.Instance.MailListInfoVo.MailList.Count >= 2, "both have paid by mail");
    }
}
