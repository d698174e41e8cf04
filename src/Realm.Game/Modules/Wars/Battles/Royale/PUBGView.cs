/*
 * Shows the state of the battle royale and lets the player in. Opening clears the old state and
 * asks the server through PUBGControl; the window fills when PUBGMode reports UPDATE_INFO.
 * SetMyInfo looks up the running round, on which the time line and the entry button depend.
 */
namespace Realm.Game.Modules.Wars.Battles.Royale;

/// <summary>The way into the battle royale.</summary>
public class PUBGView : BattleEntryView<PUBGView>
{
    const uint Activity = 109;

    public override string url => "UI/PUBG/PUBGView.assetbundle";
    public override int panelID => Function.LastStanding;

    [Child("my/num")] UILabel myNum;

    PubgInfoMsg_130_1? info;
    /// <summary>The round that runs.</summary>
    SysPubgVo? round;

    static PUBGMode Mode => PUBGMode.Instance;

    /// <summary>After a final it shows who has won.</summary>
    [OutlivesWindow]
    internal static void OpenAgain() => Instance.OpenView();

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // The base opens first; info and round are then cleared so that a round from an earlier
        // visit cannot be entered before the answer comes.
        base.HandleAfterOpenView();
        (info, round) = (null, null);
        myNum.text = "";
        PUBGControl.Instance.request1();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != PUBGMode.UPDATE_INFO) return;
        info = Mode.info;
        // Has to follow the line above, since this and the next three steps read info.
        SetMyInfo();
        SetModel();
        SetRankReward();
        SetMyReward();
    }

    public void SetMyInfo()
    {
        // Round 0 stands for no running round here. Without a table row round stays null, and
        // GoOnClick then shows a message instead of changing the map.
        round = BaseDataMgr.instance.GetDataById<SysPubgVo>(info?.round ?? 0);
        SetTime();
    }

    protected override void SetTime()
    {
        // Before the answer there is nothing to show, neither a running round nor the next
        // opening.
        if (info == null) return;
        if (info.round != 0) ShowRunning(Word("PUBGView_200") + VoUtils.GetChineseNum(info.round) + Word("PUBGView_300"));
        else ShowNextOpening(Activity, Word("PUBGView_400"));
    }

    public void SetModel() => ShowWinner(info?.finalWinner ?? [], Word("PUBGView_600"), Word("PUBGView_700"));

    public void SetRankReward() => ShowRanks(Mode.RankList.Select(static row => (row.id, row.drop)));

    public void SetMyReward()
    {
        myNum.text = $"{Word("PUBGView_500")}{info?.myTotalScore ?? 0:N0}）";
        ShowScores(Mode.GoalList.ConvertAll(static goal => new BattleReward($"{goal.id:N0}", DropGoods.Of(goal.drop))));
    }

    /// <summary>For scripts: what a place in the final pays.</summary>
    public ulong[][]? GetReward(SysPubgRankReward vo) => BaseDataMgr.instance.GetDropVo(vo.drop)?.drop_list;

    /// <summary>For scripts: the window does not show the player's last place.</summary>
    public void SetRankInfo() { }

    public override void GoOnClick(SceneObject go)
    {
        if (round == null) MessageManager.Show(Word("PUBGView_800"));
        else MapMode.Instance.changeScene(round.map);
    }
}
