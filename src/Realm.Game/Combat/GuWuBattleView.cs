/*
 * Drives the button and countdown for inspiration. After opening, the view hides both and asks for
 * the state of the map; DataHandlerParm shows them once the answer comes. From then on Update
 * calls Tick at each due beat until durationTime falls below 0. A click only asks for
 * confirmation; the bonus changes with the next state received.
 */
namespace Realm.Game.Combat;

/// <summary>Sells inspiration where the map offers it, and shows how much of it works for how long.</summary>
public sealed class GuWuBattleView : BattleNodeView<GuWuBattleView>
{
    [Child("btn_guwu")] Button btn_guwu;
    [Child("lab_time")] UILabel lab_time;

    readonly SecondBeat lastTime = new(byRealTime: false);
    int durationTime = 80;

    public GuWuVO? vo;
    /// <summary>How often it was bought.</summary>
    public int guwuNum;

    /// <summary>Price, bonus in hundredths of a percent, seconds, most times.</summary>
    static int[] Offer => StringUtils.GetStringToInt(MapParser.Instance.MapVo?.embrave);

    public override bool TryOpen(BattleView battle)
    {
        if (Offer.Length > 0) return base.TryOpen(battle);
        if (IsOpened) CloseView();
        return false;
    }

    public override void Init() => btn_guwu.onClick = OnGuWuClick;
    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, DataHandlerParm);

    public override void HandleAfterOpenView()
    {
        ShowView(false);
        MapControl.Instance.RequestGuWuInfo((int)MapParser.Instance.MapId);
    }

    public void ShowView(bool val) => btn_guwu.Owner.Active = lab_time.Owner.Active = val;

    void DataHandlerParm(object sender, int code, object? param)
    {
        // A state for another map, such as one left meanwhile, is dropped.
        if (code != MapMode.UPDATE_GUWU_INFO || param is not GuWuVO state || state.mapID != MapParser.Instance.MapId) return;
        (vo, durationTime) = (state, state.time);
        // The count is derived from the total: a rate of 1500 at 500 per purchase gives 3. A
        // missing or zero step gives 0 and avoids a division by zero.
        guwuNum = Offer is [_, > 0 and var step, ..] ? (int)(state.hurtRate / step) : 0;
        ShowView(true);
        btn_guwu.text = Word("GuWuBattleView_700") + Percent(state.hurtRate) + "%";
        lastTime.Restart();
        Tick();
    }

    static string Percent(long hundredths) => FormattableString.Invariant($"{hundredths / 100m}");

    public override void Update()
    {
        if (isInited && durationTime >= 0 && lab_time.Owner.Active && lastTime.IsDue()) Tick();
    }

    void Tick()
    {
        lab_time.text = $"{durationTime}s";
        // The value is tested before it is lowered: from 2 the label shows 2s, 1s and 0s, then
        // hides, and -1 stops Update.
        if (durationTime-- > 0) return;
        btn_guwu.text = Word("GuWuBattleView_700") + "0%";
        lab_time.Owner.Active = false;
    }

    void OnGuWuClick(SceneObject go)
    {
        if (Offer is not [var price, var bonus, var seconds, var most, ..]) return;
        // Fixed at the click, so a later confirmation still names the map that the question was
        // about.
        int map = (int)MapParser.Instance.MapId;
        string question = Word("GuWuBattleView_100") + price + Word("GuWuBattleView_200") + Percent(bonus) + Word("GuWuBattleView_800")
            + Percent((long)bonus * most) + Word("GuWuBattleView_900") + seconds + Word("GuWuBattleView_400");
        ConfirmMgr.Instance.ShowCommonAlert(question, "OK_CANCEL", () => MapControl.Instance.RequestGuWu(map), Word("GuWuBattleView_500"),
            null, Word("GuWuBattleView_600"));
    }
}
