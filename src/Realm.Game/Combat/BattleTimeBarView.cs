namespace Realm.Game.Combat;

/// <summary>The time that is left on a map of a fight.</summary>
public sealed class BattleTimeBarView
{
    const double ReportEvery = 2;

    const float Aside = 270;
    static readonly Vector3 inGuildWar = new(-37.5f, -60, 0);

    readonly SceneObject widgetObject;
    readonly UILabel? _leftTimeLabel1;
    readonly Vector3 place;
    bool enble = true;
    int shown = -1;
    double nextReport;

    public BattleTimeBarView(SceneObject go1)
    {
        widgetObject = go1;
        place = go1.LocalPosition;
        _leftTimeLabel1 = go1.Find("time")?.Get<UILabel>();
        _leftTimeLabel1?.text = "";
    }

    public void initData() => SetActive(false);

    public void SetActive(bool boo)
    {
        if (widgetObject.Active != boo) widgetObject.Active = boo;
    }

    /// <summary>On some maps it may not show, whatever is left.</summary>
    public void setEnble(bool boo)
    {
        enble = boo;
        // The time is told anew in mid-fight, and by then the icons may be spread.
        if (boo) OnMainIconState(!MainTopRightView.Instance.IsSpread);
        else SetActive(false);
    }

    /// <summary>Makes room for the icons of the main screen when they are spread.</summary>
    public void OnMainIconState(bool _in)
    {
        if (!enble) return;
        var map = MapParser.Instance;
        Vector3 shift = !_in ? new(-Aside, 0, 0) : map.IsGuildWar ? inGuildWar : map.IsSYMK ? new(Aside, 0, 0) : default;
        widgetObject.LocalPosition = place + shift;
    }

    public void update(int leftTime)
    {
        if (!enble || leftTime < 1) SetActive(false);
        if (!enble || shown == leftTime) return;
        shown = leftTime;
        Report(leftTime);
        updateLabal(leftTime);
    }

    void updateLabal(int seconds) => _leftTimeLabel1?.text = TimeUtil.GetTimeMmss(Math.Max(0, seconds));

    /// <summary>Some dungeons are cleared by time and HP.</summary>
    void Report(int leftTime)
    {
        if (MapParser.Instance.MapVo is not { duration: >= 1 and var total } || Platform.Clocks.Game < nextReport) return;
        nextReport = Platform.Clocks.Game + ReportEvery;
        uint passed = (uint)Math.Max(0, total - leftTime);
        CopyClearManager.Instance.addCopyClearData(CopyClearDataType.TYPE_LIVE_TIME, passed, MeVo.instance.CurHp);
    }
}
