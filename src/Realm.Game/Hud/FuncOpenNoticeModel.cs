namespace Realm.Game.Hud;

/// <summary>Which function opens next, and whether that is worth telling.</summary>
public sealed class FuncOpenNoticeModel : BaseMode<FuncOpenNoticeModel>
{
    public const int UPDATE_NOTICE = 255;
    const int NoticeFunction = 616;

    /// <summary>Functions whose reward has been taken.</summary>
    List<uint> cacheList = [];

    /// <summary>By level: every feature brings its own rows.</summary>
    public static List<SysFunctionAnnounce> Announced =>
        [.. BaseDataMgr.instance.GetDataListByType<SysFunctionAnnounce>().OrderBy(static function => function.level)];

    public bool CanShow() => MapParser.Instance is { Is4_1: true, IsFirstMap: false }
        && OpenLevelLimitManager.CheckOpenState(NoticeFunction) && ShowTips;

    public SysFunctionAnnounce? GetFristShow() => Announced.Find(static function => function.level > MeVo.instance.Level);

    public bool HasGet(uint id) => cacheList.Contains(id);

    public void CalculateTips() => ShowTips = GetFristShow() != null;

    // Also where nothing is shown: who passes the last level in a dungeon must not find an empty button on the field.
    public void OnHeroLvChanged(int oldLv, int newLv)
    {
        bool shown = CanShow();
        CalculateTips();
        if (shown) DataUpdate(UPDATE_NOTICE);
    }

    public void UpdateMsg_3_77(List<uint> gotList)
    {
        cacheList = gotList;
        CalculateTips();
        DataUpdate(UPDATE_NOTICE);
    }

    public override void Clear()
    {
        cacheList.Clear();
        base.Clear();
    }
}
