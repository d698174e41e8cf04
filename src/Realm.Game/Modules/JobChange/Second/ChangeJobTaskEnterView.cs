/*
 * Shows the boss of the stage that the current NPC leads to, and the power left there. Npc and
 * Stage are worked out afresh at each read, so icon, slider and button all depend on
 * NpcDialogModel and not on a value kept at opening. SetMagicValue paints once on opening and is
 * then repeated.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>Before a stage of the second change: how long its magic lasts, and the way in for a whole team.</summary>
public sealed class ChangeJobTaskEnterView : BaseView<ChangeJobTaskEnterView>
{
    public override string url => "UI/ChangeJob/ChangeJobEnterView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("slider")]         UISlider sli_value;
    [Child("slider/tips")]    UILabel lab_slider;
    [Child("none")]           SceneObject go_none;
    [Child("npcTips/times")]  UILabel lab_tips;
    [Child("boss")]           UISprite icon;
    [Child("name")]           UILabel lab_name;
    [Child("btn_enter")]      Button btn_enter;

    static SysNpcVo? Npc => BaseDataMgr.instance.GetNpcVoById(NpcDialogModel.Instance.CurrentNpcId);

    /// <summary>The map of the stage; 0 when the NPC leads to none.</summary>
    static uint Stage => NpcFunctions.Of(Npc) is [var function, ..]
        ? (uint)(BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function)?.jump_id ?? 0) : 0;

    /// <summary>
    /// Stage is read at the click; an NPC that leads nowhere gives 0 here.
    /// </summary>
    public override void Init() => btn_enter.onClick = static _ => TeamConfirmControl.Instance.SendConfirmMsg(Stage, TeamControl.Yes);

    public override void HandleAfterOpenView()
    {
        (lab_tips.text, lab_name.text) = (Npc?.npc_rules_show ?? "", Npc?.name ?? "");
        // Without a reward row for this map the icon stays as it was; a row whose monster is
        // unknown gives icon 0.
        if (BaseDataMgr.instance.GetDataListByType<SysSecondJobRewardShow>().Find(row => row.map == Stage) is { } boss)
            icon.SetMonsterIcon(BaseDataMgr.instance.GetDataById<SysMonsterVo>(boss.monster)?.icon ?? 0, true);
        SetMagicValue();
        Opening.Repeat(1, 1, int.MaxValue, SetMagicValue);
    }

    void SetMagicValue()
    {
        // Null means that there is no power to show, and the "none" object takes the slider's
        // place.
        var power = ChangeJobTaskModel.Instance.PowerLeft(Stage);
        (sli_value.Owner.Active, go_none.Active) = (power != null, power == null);
        // Both objects are switched before this return, so a power that ends between two calls
        // still removes the slider.
        if (power is not var (left, share)) return;
        sli_value.value = share;
        lab_slider.text = $"[129f31]{TimeUtil.GetTimeHhmmss2(left)}[-] {Word("ChangeJobTaskEnterView_100")}";
    }
}
