/*
 * Shows the guild mine event's score, reward and remaining time. Notices from GuildMode and
 * MapMode decide whether the panel is visible and refresh the score, while Update polls the clock.
 * The reward tiers are fetched at the first visible score and kept until Clear.
 */
namespace Realm.Game.Hud;

/// <summary>
/// The top of the main screen: on the guild's land, while its mine event runs, the score, the reward so far and the time.
/// </summary>
public sealed class MainTopView : BaseView<MainTopView>
{
    /// <summary>
    /// Unwritten lies below any time that Update can compute, which is at least 0, so the first
    /// visible frame always writes the label.
    /// </summary>
    const int Tiers = 1000007, Cells = 4, Unwritten = -1;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("guildMTask")]           SceneObject goMTask;
    [Child("guildMTask/scoreInfo")] UILabel labelMTaskScore;
    [Child("guildMTask/time")]      UILabel labelTime;

    readonly List<ItemContainer> listItems = [];
    /// <summary>The rewards; the `type` of each is the score that it takes.</summary>
    List<SysGiftVo>? mTaskGifts;
    int mTaskTime = Unwritten;

    public override void Init()
    {
        listItems.Clear();
        for (int cell = 0; cell < Cells; cell++) listItems.Add(FindInChild<ItemContainer>($"guildMTask/items/{cell}")!);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GuildMode.Instance, DataUpdated);
        Listen(MapMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView() => ShowGoMTask();

    public override void DataUpdated(object sender, int code)
    {
        // Codes are compared with the constants of their own sender, so equal numbers from the two
        // models cannot be confused.
        if (sender is GuildMode && code == GuildMode.UPDATE_MTASK_SCORE) updateMTaskScore();
        else if (code == (sender is GuildMode ? GuildMode.UPDATE_MTASK_INFO : MapMode.CHANGE_MAP)) ShowGoMTask();
    }

    void ShowGoMTask()
    {
        // Visibility has to be set first, because updateMTaskScore returns at once while its label
        // is hidden.
        goMTask.Active = GuildMode.Instance.IsMTaskMatch && MapParser.Instance.IsGuildMap;
        updateMTaskScore();
    }

    void updateMTaskScore()
    {
        if (!labelMTaskScore.Owner.ActiveInTree) return;
        mTaskGifts ??= BaseDataMgr.instance.GetGiftListByID(Tiers);
        uint score = GuildMode.Instance.MTaskScore;
        // Relies on the tiers being sorted by rising `type`. With tiers 10, 50 and 100, a score of
        // 60 reaches index 1, so the label names 100 as the next goal and the cells show the
        // reward for 50.
        int reached = mTaskGifts.FindLastIndex(tier => tier.type <= score);
        // Below the first tier, or with no tiers, the label and cells are left as they are.
        if (reached < 0) return;
        labelMTaskScore.text = reached == mTaskGifts.Count - 1
            ? Word("MainTopView_100", score) : Word("MainTopView_200", score, mTaskGifts[reached + 1].type);
        setReward(mTaskGifts[reached].goods);
    }

    void setReward(uint[][][] goods)
    {
        for (int cell = 0; cell < listItems.Count; cell++)
        {
            // The first group in `goods` holds one [id, count] pair per cell. A missing or shorter
            // entry hides its cell, and pairs beyond the fourth are not shown.
            var reward = goods.FirstOrDefault()?.ElementAtOrDefault(cell);
            listItems[cell].Owner.Active = reward is [_, _, ..];
            if (reward is [var id, var count, ..]) listItems[cell].Show(id, count);
        }
    }

    public override void Update()
    {
        if (!labelTime.Owner.ActiveInTree) return;
        // MTaskTime is a moment on the server's clock, not a duration: 1000 against a timestamp of
        // 940 leaves 60 seconds. Once it has passed, the display stays at zero.
        int left = Math.Max(GuildMode.Instance.MTaskTime - ServerTime.Instance.Timestamp, 0);
        if (left != mTaskTime) labelTime.text = Word("MainTopView_300") + TimeUtil.GetTimeMmss(mTaskTime = left);
    }

    public override void Clear()
    {
        // The cells, tiers and last written time go together, so that a later Init and Update fill
        // everything afresh.
        listItems.Clear();
        (mTaskTime, mTaskGifts) = (Unwritten, null);
        base.Clear();
    }
}
