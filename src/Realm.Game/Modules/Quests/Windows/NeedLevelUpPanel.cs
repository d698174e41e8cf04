/*
 * Lists ways to gain experience and takes the player to the one picked. ShowPanel must store the
 * level before the view opens, because HandleAfterOpenView words the message from it. That method
 * then gathers the ways from the base data, sorts them by stars with closed ways behind, and has
 * ShowThisView turn them into LevelUpWay records. A LevelUpWayItem draws one record, and its
 * button calls back through NeedLevelUpPanel.Instance into Go.
 */
namespace Realm.Game.Modules.Quests.Windows;

/// <summary>A quest is above the player's level: the ways to experience, the best first.</summary>
public sealed class NeedLevelUpPanel : BaseView<NeedLevelUpPanel>
{
    /// <summary>In place of a level: the ways are shown for their own sake.</summary>
    public const int AnyLevel = 10000;

    /// <summary>
    /// A needed level of NoRealLevel or more, such as AnyLevel, gets the general message without a
    /// number. ClosedPenalty puts closed ways behind open ones as long as star ratings differ by
    /// less than 100.
    /// </summary>
    const int NoRealLevel = 1000, ClosedPenalty = 100, AlwaysFirst = 609;

    public override string url => "UI/LevelUp/NeedLevelUpPanel.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool isDestroy => true;

    [Child("msg")]       UILabel msg;
    [Child("main")]      UIScrollView scroll;
    [Child("main/grid")] UIGrid grid;

    List<GuideSourceItemVO> List = [];
    int needLv;

    public void ShowPanel(int needLv)
    {
        this.needLv = needLv;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        msg.text = needLv >= NoRealLevel
            ? $"{TaskUtil.Join(Word("NeedLevelUpPanel_200"), ColorConst.GreenText(Word("NeedLevelUpPanel_300")))}:"
            : $"{Word("NeedLevelUpPanel_400", $"{TaskUtil.Red}{needLv}[-]")} {Word("NeedLevelUpPanel_100")}";
        List = [.. GetGoodsData(TaskRewards.Experience).StableOrder(SortList)];
        ShowThisView();
        scroll.ResetPosition();
    }

    // ---- the ways

    static SysGuideLimitVo? RowOf(GuideSourceItemVO way) => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(way.id);

    /// <summary>
    /// A way needs at least two numbers, and shorter entries are dropped; a missing third or fourth
    /// number becomes 0. Ways without a SysGuideLimitVo row are dropped too, and ShowThisView
    /// relies on that when it reads RowOf without a null check.
    /// </summary>
    public List<GuideSourceItemVO> GetGoodsData(uint type) =>
    [
        .. StringUtils.GetArrayStringToInt2(BaseDataMgr.instance.GetDataById<SysGuideProduct>(type)?.guide_to ?? "")
            .Where(way => way.Length >= 2)
            .Select(way =>
                new GuideSourceItemVO(type, way[0], way[1]) { parm1 = way.ElementAtOrDefault(2), parm2 = way.ElementAtOrDefault(3) })
            .Where(way => RowOf(way) != null),
    ];

    /// <summary>The player is too young for a way, or has used it up.</summary>
    public static bool CheckIsEnd(int lvl, int id) =>
        MeVo.instance.Level < lvl || ExperienceMode.Instance.Infos.GetValueOrDefault((uint)id) is { } info && info.count >= info.totalTimes;

    public int SortList(GuideSourceItemVO a, GuideSourceItemVO b) => GetNum(b) - GetNum(a);
    /// <summary>
    /// A closed way with 5 stars counts 5 - 100 = -95 and so sorts behind an open one with 1 star.
    /// </summary>
    public int GetNum(GuideSourceItemVO a) => a.star - (CheckIsEnd(RowOf(a)?.lvl ?? 0, a.id) ? ClosedPenalty : 0);

    public void ShowThisView()
    {
        List<LevelUpWay> ways = [];
        foreach (var (index, source) in List.Index())
        {
            var row = RowOf(source)!;
            // Open ways come first.
            bool advised = index == 0 && !CheckIsEnd(row.lvl, row.ID) || row.name == Word("NeedLevelUpPanel_900");
            // Inserting at 0 puts a later favourite above an earlier one: sorted A, B, 609 becomes
            // 609, A, B. Being AlwaysFirst moves a way up but does not by itself mark it as
            // advised.
            ways.Insert(advised || row.ID == AlwaysFirst ? 0 : ways.Count, new(row, source.star, advised));
        }
        grid.Fill<LevelUpWayItem, LevelUpWay>(ways);
    }

    public void Go(int id)
    {
        CloseView();
        ViewManager.CheckOpenStateTaskImmediately();
        ExperienceMode.Instance.OpenExperieItem(id);
    }
}

public sealed record LevelUpWay(SysGuideLimitVo Row, int Stars, bool IsAdvised);

public sealed class LevelUpWayItem : UIEntry<LevelUpWay>
{
    [Child("go_eff")]        SceneObject advised;
    [Child("itemIcon/icon")] UISprite icon;
    [Child("name")]          UILabel name;
    [Child("lvl")]           UILabel level;
    [Child("stars")]         SceneObject stars;
    [Child("btn_go")]        Button go;

    /// <summary>
    /// The row is read at the click, not here, so a reused entry acts on the data it shows then.
    /// </summary>
    protected override void Init() => go.onClick = _ => NeedLevelUpPanel.Instance.Go(data.Row.ID);

    protected override void Show()
    {
        var row = data.Row;
        foreach (var (index, star) in stars.Children.Index()) star.Get<UISprite>()!.spriteName = index < data.Stars ? "star_1" : "star_3";
        icon.Owner.Active = row.show_icon.Length > 0;
        if (icon.Owner.Active) icon.SetCommon(row.show_icon);
        (name.text, level.text, advised.Active) = (row.name, Word("NeedLevelUpPanel_500", row.lvl), data.IsAdvised);
        go.isEnabled = !NeedLevelUpPanel.CheckIsEnd(row.lvl, row.ID);
        // The level is tested before the reason "used up", so a player who is too low sees the
        // level text even if the count is spent as well.
        go.text = Word(go.isEnabled ? "NeedLevelUpPanel_800" : MeVo.instance.Level < row.lvl ? "NeedLevelUpPanel_600"
            : "NeedLevelUpPanel_700");
    }
}
