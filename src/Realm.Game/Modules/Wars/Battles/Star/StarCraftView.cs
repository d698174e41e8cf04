/*
 * Asks the server for the state of the battlefield at each opening and draws nothing of it until
 * StarCraftMode raises UPDATE_INFO. The last winner and the closing time come from that message,
 * while the prizes for ranks and goals come from the game's tables. GoOnClick enters the
 * battlefield by changing the scene.
 */
namespace Realm.Game.Modules.Wars.Battles.Star;

/// <summary>The way onto the star battlefield.</summary>
public class StarCraftView : BattleEntryView<StarCraftView>
{
    internal const uint Battlefield = 16001;
    const uint Activity = 112;

    public override string url => "UI/StarCraft/StarCraftView.assetbundle";
    public override int panelID => Function.StarBattlefield;

    static StarCraftMode Mode => StarCraftMode.Instance;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        StarCraftControl.Instance.Request1();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != StarCraftMode.UPDATE_INFO) return;
        SetModel();
        SetRankReward();
        SetMyReward();
        SetTime();
    }

    public void SetModel() => ShowWinner(Mode.info?.finalWinner ?? [], Word("StarCraftView_400"), Word("StarCraftView_500"));

    public void SetRankReward() => ShowRanks(Mode.RankList.Select(static row => (row.id, row.drop)));

    public void SetMyReward() => ShowScores(Mode.ScoreList.ConvertAll(static goal => new BattleReward($"{goal.id:N0}", [(goal.drop, 1)])));

    /// <summary>
    /// Without a message there is nothing to show. With endTime 1000 and a server time of 940, 60
    /// seconds are left and shown as running; at 0 or below the next opening of the activity is
    /// shown.
    /// </summary>
    protected override void SetTime()
    {
        if (Mode.info is not { } info) return;
        int left = (int)info.endTime - ServerTime.Instance.Timestamp;
        if (left > 0) ShowRunning(Word("StarCraftView_100") + TimeUtil.GetTimeMmss(left));
        else ShowNextOpening(Activity, Word("StarCraftView_200"));
    }

    public override void GoOnClick(SceneObject go) => MapMode.Instance.changeScene(Battlefield);
}
