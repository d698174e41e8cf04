/*
 * Presents the spoils of a fallen boss and leaves by the countdown of its base class. OpenView
 * first looks up the precious drop, takes it out of the ordinary goods and stores the rest with
 * the owner's details, then opens the window. HandleAfterOpenView only draws what was stored, so
 * the fields must be set before it runs.
 */
namespace Realm.Game.Combat.Result;

/// <summary>A boss has fallen: whose prey it was, its precious drop, and the player's goods, the best first.</summary>
public sealed class SuccessView : LeavingResultView<SuccessView>
{
    const uint FalseLeaders = 1126;

    public override string url => "UI/SuccussView/SuccessView.assetbundle";

    [Child("bg/go_item")]                      ItemContainer go_item;
    [Child("bg/go_touxiang")]                  HeadSpriteIcon go_touxiang;
    [Child("bg/lab_name")]                     UILabel lab_name;
    [Child("go_award")]                        SceneObject go_award;
    [Child("go_award/lab_tips")]               UILabel lab_tips;
    [Child("go_award/scrollview/grid_reward")] UIGrid grid_reward;
    [Child("btn_continue/lab_exitSecond")]     UILabel lab_exitSecond;
    [Child("lab_help")]                        SceneObject lab_help;

    List<PGoodsSimple> rewards = [];
    string name = "", customIcon = "", strTips = "";
    byte sex, job, turnLvl;
    ulong roleID;
    /// <summary>The boss's precious drop; 0 = none is shown.</summary>
    uint preciousId;
    bool showItem;

    public int guideId;

    public void OpenView(List<PGoodsSimple> rewards, string name, byte sex, ulong roleID, string customIcon, byte job, byte turnLvl,
        int guideId, int exitTime, string tips, bool ShowItem)
    {
        (this.guideId, showItem, preciousId) = (guideId, ShowItem, 0);
        // It has to come before the filter below, which needs preciousId to keep the drop from
        // being shown twice.
        GetBossFightInfo();
        this.rewards = rewards.FindAll(one => one.id != preciousId);
        (this.exitTime, this.name, this.roleID, this.customIcon) = (exitTime, name, roleID, customIcon);
        (this.sex, this.job, this.turnLvl, strTips) = (sex, job, turnLvl, tips);
        OpenView();
    }

    void GetBossFightInfo()
    {
        if (!showItem) return;
        var (tables, map) = (BaseDataMgr.instance, MapParser.Instance);
        // On most maps the boss is the row for the player's map. On a false leader's map the
        // settings hold pairs of map id and boss row: for map 40 the pair [40, 7] leads to row 7.
        // Without a match there is no boss.
        var boss = !map.IsFalseWildLeaderMap ? tables.GetItem<SysBossFight>(row => row.map == MeVo.instance.mapId)
            : tables.GetDataById<SysMiscClient>(FalseLeaders)?.num.FirstOrDefault(row => row is [var id, _, ..] && id == map.MapId)
                is { } entry
                ? tables.GetDataById<SysBossFight>(entry[1]) : null;
        // Follows first entries only: a reward that begins with 12 leads to drop 12, and if that
        // one's list begins with 500, goods 500 is the precious one. A missing or empty step
        // leaves 0.
        if (boss?.rank_reward is [[var drop, ..], ..] && tables.GetDropVo(drop)?.drop_list is [[var goods, ..], ..])
            preciousId = (uint)goods;
    }

    public override void HandleAfterOpenView()
    {
        (lab_help.Active, go_award.Active) = (false, true);
        lab_tips.text = strTips;
        lab_name.SetLiteral(name);
        go_touxiang.SetInfo(roleID, job, turnLvl, customIcon, isRect: true, sex: sex);
        UpdateRewards();
        // Set both ways, since the cell may have been hidden or shown before.
        go_item.SetActive(preciousId != 0);
        if (preciousId == 0) return;
        go_item.Show(preciousId, 1);
        (go_item.isCanShowTips, go_item.onClick) = (false, null);
    }

    /// <summary>
    /// The highest colour number comes first, and goods of equal colour keep the order they came
    /// in. Up to seven are centred; a longer row begins at the left and scrolls.
    /// </summary>
    void UpdateRewards() => ResultCell.ShowRow(grid_reward,
        rewards.OrderByDescending(one => GoodsConst.GetGoodsColorInt(one.id)).Select(one => (one.id, one.count)), hasTips: false);

    protected override void ShowTime(int seconds) => lab_exitSecond.text = Word("SuccessView_400") + seconds + Word("SuccessView_500");
}
