namespace Realm.Game.Modules.Arena;

/// <summary>After a lost duel: a function that makes the hero stronger. It opens as soon as the way has led outside.</summary>
public sealed class WayToGrow : UIEntry<(SysGuideLimitVo Way, Action Leave)>
{
    const uint Setting = 1066;
    const float Arrival = 0.5f;

    [Child("")]     Button button;
    [Child("icon")] UISprite icon;
    [Child("num")]  UILabel name;

    /// <summary>Shows those that are open to the player.</summary>
    /// <param name="leave">Leads out of the duel.</param>
    public static void Fill(UIGrid grid, Action leave)
    {
        grid.arrangement = GridArrangement.HorizontalCentered;
        uint[] ways = BaseDataMgr.instance.GetDataById<SysMiscClient>(Setting)?.num.FirstOrDefault() ?? [];
        grid.Fill<WayToGrow, (SysGuideLimitVo, Action)>([.. ways.Where(static id => OpenLevelLimitManager.CheckOpenState((int)id))
            .Select(static id => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(id)).OfType<SysGuideLimitVo>().Select(way => (way, leave))]);
    }

    /// <summary>Outside, once the player has seen where they are.</summary>
    public static void FollowOutside(Action then) => MapMode.Instance.changeMapFunc = () => Main.Session.After(Arrival, then);

    protected override void Init() => button.onClick = _ =>
    {
        int way = data.Way.ID;
        data.Leave();
        FollowOutside(() => UIGuideConst.openByUIGuideID2(way));
    };

    protected override void Show()
    {
        icon.SetCommon(data.Way.show_icon);
        name.text = data.Way.name;
    }
}
