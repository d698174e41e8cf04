/*
 * Shows the levels of the pass as a scrolling row, picks out one great reward beside it, and opens
 * two sub-views, for buying experience and for previewing rewards. Draw refills the page from
 * TaierPassMode after opening and at each update of the mode; it renews levels, which
 * FollowSpecial then reads. FollowSpecial also runs on drags and on a timer, and shownSpecial
 * keeps it from refilling the side grid without need. Both the page and the preview offer the
 * special line through BuySpecialLine.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The levels of the pass, with the next great reward beside them.</summary>
public sealed class TaierPassRewardView : BaseView<TaierPassRewardView>
{
    /// <summary>What has come this far into view gives its place to the one after it.</summary>
    const float Band = 0.65f;
    const float Pause = 0.2f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("lvlInfo/Lvl")]                         UILabel lab_lvl;
    [Child("lvlInfo/slider")]                      UISlider slider_Exp;
    [Child("lvlInfo/time")]                        Countdown lab_time;
    [Child("lvlInfo/btn_GetExp")]                  Button btn_GetExp;
    [Child("lvlInfo/btn_buyLvl")]                  Button btn_BuyExp;
    [Child("ShowReward/btn_preview")]              Button btn_preview;
    [Child("btn_go")]                              Button btn_go;
    [Child("cost")]                                UILabel cost;
    [Child("rewardInfo/reward")]                   UIScrollView scrollview;
    [Child("rewardInfo/reward/grid")]              UIGrid grid;
    [Child("rewardInfo/other/left/special/suo")]   SceneObject specialRewardSuo;
    [Child("rewardInfo/other/right")]              UIGrid specialItem;
    [Child("BuyExpView")]                          SceneObject buyExp;
    [Child("RewardView")]                          SceneObject showReward;

    TaierPassBuyExpView buyExpView = new();
    TaierPassShowRewardView showRewardView = new();
    List<SysGiftPassportLevelData> levels = [];
    /// <summary>
    /// Null forces the next FollowSpecial to fill the side grid again, even when it picks the same
    /// level.
    /// </summary>
    SysGiftPassportLevelData? shownSpecial;

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void Init()
    {
        (buyExpView, showRewardView) = (new(), new());
        // Each Init builds into fresh sub-views, so none stays bound to the scene objects of an
        // earlier build.
        buyExpView.buildView(buyExp);
        showRewardView.buildView(showReward);
        btn_GetExp.onClick = _ => TaierPassView.Instance.ShowTasks();
        btn_BuyExp.onClick = _ => buyExpView.Show();
        btn_preview.onClick = _ => showRewardView.Show();
        btn_go.onClick = _ => BuySpecialLine("TaierPassRewardView_100", "TaierPassRewardView_200");
        scrollview.onDragProgress += FollowSpecial;
    }

    /// <summary>Asks before the special line is bought, or says that the player has it.</summary>
    public static void BuySpecialLine(string ownedKey, string questionKey)
    {
        // The price only goes into the question's text; the request itself is handed to the alert
        // as a callback and is not sent here.
        if (Mode.isLuxuly) MessageManager.Show(Word(ownedKey));
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word(questionKey, PassParts.TokenPriceText), "", TaierPassControl.Instance.send_29_125);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(Mode, TaierPassModeWithParam);
    }

    public override void DataUpdated(object sender, int code) => Draw();
    void TaierPassModeWithParam(object sender, int code, object? param) => Draw();

    public override void HandleAfterOpenView()
    {
        Draw();
        // The list can move without a drag event, so the reward beside it is also checked at
        // intervals.
        Opening.Repeat(Pause, Pause, 0, FollowSpecial);
    }

    void Draw()
    {
        PassParts.ShowLevel(lab_lvl, slider_Exp, ofNext: true);
        PassParts.ShowSeason(lab_time, "TaierPassRewardView_400");
        cost.text = PassParts.TokenPriceText;
        specialRewardSuo.Active = !Mode.isLuxuly;
        // The index in this list is also the cell's place in the grid, and FollowSpecial counts on
        // that: fill the grid with the same list in the same order.
        levels = [.. Mode.SysGiftPassportLevelList.Values.Where(level => level.vo.level != 0)];
        grid.Fill<PassLevelItem, SysGiftPassportLevelData>(levels);
        shownSpecial = null;
        FollowSpecial();
    }

    /// <summary>Beside the list stands the next great reward that the player has not scrolled to yet, or the last one.</summary>
    void FollowSpecial()
    {
        // The list's X falls as it scrolls on, so the edge grows. With a view 1000 wide and X at
        // -300 it is 650 + 300 = 950: with cells of 100 and great rewards at places 5, 10 and 15,
        // the starts are 500, 1000 and 1500, and place 10 is shown. At X = -400 the edge is 1050
        // and place 15 takes over.
        float edge = scrollview.panel.GetViewSize().X * Band - scrollview.Owner.LocalPosition.X;
        SysGiftPassportLevelData? next = null;
        for (int i = 0; i < levels.Count; i++)
        {
            // Each great reward overwrites the one before until one starts beyond the edge; if
            // none does, the last one stays chosen.
            if (levels[i].vo.show != 1) continue;
            next = levels[i];
            if (i * grid.cellWidth > edge) break;
        }
        // Without any great reward the side grid is left as it is.
        if (next == null || next == shownSpecial) return;
        shownSpecial = next;
        specialItem.Fill<PassLevelItem, SysGiftPassportLevelData>([next]);
    }
}

/// <summary>All great rewards of the season: those for everybody, and those of the special line.</summary>
public sealed class TaierPassShowRewardView : SimpleView
{
    public override bool IsLazyUI => true;

    [Child("mask")]         Button mask;
    [Child("reward1/grid")] UIGrid CommonGrid;
    [Child("reward2/grid")] UIGrid SpecialGrid;
    [Child("cost")]         UILabel cost;
    [Child("btn_go")]       Button btn_go;

    public override void Init()
    {
        base.Init();
        view!.ClosesOnEscape(Hide);
        mask.onClick = OnClose;
        btn_go.onClick = _ => TaierPassRewardView.BuySpecialLine("TaierPassShowRewardView_100", "TaierPassShowRewardView_200");
    }

    public override void Show()
    {
        base.Show();
        UpdateRewardInfo();
    }

    void UpdateRewardInfo()
    {
        // Taken from the base data, so rewards of levels already passed are listed as well.
        var great = BaseDataMgr.instance.GetDataListByType<SysGiftPassportLevel>().FindAll(row => row.show == 1);
        CommonGrid.Fill<RewardItem, uint[]>(First(great, row => row.common));
        SpecialGrid.Fill<RewardItem, uint[]>(First(great, row => row.special));
        cost.text = PassParts.TokenPriceText;
    }

    /// <summary>
    /// Keeps the first reward of each row and drops rows where it is missing or has fewer than two
    /// numbers, since RewardItem reads data[0] and data[1]. [[501, 3], [7, 1]] gives [501, 3];
    /// [[501]] gives nothing.
    /// </summary>
    static List<uint[]> First(List<SysGiftPassportLevel> rows, Func<SysGiftPassportLevel, uint[][]> rewards) =>
        [.. rows.Select(rewards).Where(list => list is [{ Length: >= 2 }, ..]).Select(list => list[0])];

    sealed class RewardItem : UIEntry<uint[]>
    {
        [Child("item")] ItemContainer item;

        protected override void Show() => item.Show(data[0], data[1]);
    }
}
