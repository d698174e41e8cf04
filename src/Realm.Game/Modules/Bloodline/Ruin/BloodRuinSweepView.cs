/*
 * Shows the furthest passed layer with its second reward tier and the attempts that are left, and
 * asks for a sweep on a click. OpenView picks the layer once and opens nothing if there is none;
 * later updates from BloodRuinMode redraw the labels but keep that layer.
 */
namespace Realm.Game.Modules.Bloodline.Ruin;

/// <summary>Has the last layer that is passed pay once more, without a fight.</summary>
public sealed class BloodRuinSweepView : BaseView<BloodRuinSweepView>
{
    public override string url => "UI/BloodRuin/BloodRuinSweepView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("panel/layer")]         UILabel lab_layer;
    [Child("panel/tips")]          UILabel lab_tips;
    [Child("panel/grid_reward2")]  RewardRow grid_reward2;
    [Child("panel/btn_challenge")] Button btn_challenge;

    SysAdventure? data;

    static BloodRuinMode Mode => BloodRuinMode.Instance;

    /// <summary>Without a layer that is passed there is nothing to sweep.</summary>
    public override void OpenView()
    {
        // Relies on Layers being in order. If the furthest layer has order 12 and two stars, order
        // 11 is picked; with three stars it is 12 itself.
        data = Mode.Layers.FindLast(static row => Mode.IsPassed(row.id));
        if (data != null) base.OpenView();
    }

    public override void Init() => btn_challenge.onClick = _ => OnChallenge();
    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);
    public override void HandleAfterOpenView() => UpdateView();

    public override void DataUpdated(object sender, int code)
    {
        if (code == BloodRuinMode.UPDATE_INFO) UpdateView();
    }

    void UpdateView()
    {
        if (data == null) return;
        lab_layer.text = Word("BloodRuinSweepView_100", data.name, data.order);
        lab_tips.text = Word("BloodRuinSweepView_200", Mode.RemainTimes, Mode.MaxTimes);
        lab_tips.color = Mode.RemainTimes != 0 ? ColorConst.GREEN_COLOR : ColorConst.RED_COLOR;
        grid_reward2.Show(data.reward_2);
    }

    static void OnChallenge()
    {
        // The request carries no layer: data feeds only what the window shows.
        if (OpenLevelLimitManager.CheckOpenState(Function.BloodRuin, isShowTips: true)) CopyPointMode.Instance.ApplyFastFight(CopyPointMode.SweepBloodRuin, 1, false);
    }

    public override void OnReturn() => btn_challenge.PressByKey();
}
