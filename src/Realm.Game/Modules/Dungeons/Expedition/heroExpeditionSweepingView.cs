/*
 * Lets the player start a sweep and shows its rewards, its free times and its price. The caller
 * hands the layer and the counters to OpenView, and SetSweepingInfo of the base class draws from
 * them. A click sends request 8_92; an accepted answer comes back from heroExpeditionMode as
 * UPDATE_MOPUP and refreshes the display.
 */
namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>Sweeps the layers that are passed: some times for free, then for a price.</summary>
public sealed class heroExpeditionSweepingView : SweepingView<heroExpeditionSweepingView>
{
    public override string url => "UI/HeroExpedition/heroExpeditionSweepingView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("mask")]      Button mask;
    [Child("lab_desc")]  UILabel lab_desc;
    [Child("rewards")]   UIGrid grid;
    [Child("cost")]      UILabel lab_cost;
    [Child("cost/icon")] UISprite cost_Icon;
    [Child("btn_out")]   Button btn_out;
    [Child("btn_go")]    Button btn_go;

    SysEctypeTower CurVo = new();

    protected override (Button, UILabel, UISprite) SweepParts => (btn_go, lab_cost, cost_Icon);

    protected override string SweepCaption(int free) =>
        free > 0 ? Word("heroExpeditionSweepingView_300", free, MaxMopUpTimes) : Word("heroExpeditionSweepingView_200");

    /// <summary>
    /// The parameters have the same names as inherited members, so the assignment below reaches
    /// those through "this".
    /// </summary>
    public void OpenView(SysEctypeTower vo, byte mopUpTimes, byte MaxMopUpTimes, byte mopUpPayTimes)
    {
        (CurVo, this.mopUpTimes, this.MaxMopUpTimes, this.mopUpPayTimes) = (vo, mopUpTimes, MaxMopUpTimes, mopUpPayTimes);
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = btn_out.onClick = OnClickClose;
        btn_go.onClick = OnSweepClick;
        grid.arrangement = GridArrangement.HorizontalCentered;
    }

    public override void RegisterUpdateHandler() => Listen(heroExpeditionMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        UpdateReward();
        // The text gets the layer below the chosen one: for layer 8 it names 7.
        lab_desc.text = Word("heroExpeditionSweepingView_100", CurVo.id - 1);
        SetSweepingInfo(false);
    }

    public override void DataUpdated(object sender, int code)
    {
        // True is passed only here, after the server accepted a sweep; the first display after
        // opening passes false.
        if (code == heroExpeditionMode.UPDATE_MOPUP) SetSweepingInfo(true);
    }

    public void UpdateReward() => UpdateRewardItem(Drop(CurVo.award_clear_up), grid, false);

    /// <summary>
    /// Nothing is counted at the click itself; the display waits for the server's answer.
    /// </summary>
    void OnSweepClick(SceneObject go) => heroExpeditiontControl.Instance.Request_8_92((ushort)CurVo.id);

    public override void OnReturn() => btn_go.PressByKey();
}
