namespace Realm.Game.Modules.Settings;

/// <summary>Sums up, once, what the hero has hunted while the player was away.</summary>
public sealed class HookRewardView : BaseView<HookRewardView>
{
    public override string url => "UI/SystemSetting/HookRewardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("reward/lab_txt")]    UILabel lab_txt;
    [Child("reward/lab_lvl")]    UILabel lab_lvl;
    [Child("reward/lab_exp")]    UILabel lab_exp;
    [Child("reward/lab_reward")] UILabel lab_reward;
    [Child("btn_setting")]       Button btn_setting;
    [Child("btn_know")]          Button btn_know;

    RoleOffHookRewardMsg_3_57 m_msg = new();

    public override void OpenView()
    {
        if (SystemSettingMode.Instance.m_OnhookReward is not { } waiting) return;
        (m_msg, SystemSettingMode.Instance.m_OnhookReward) = (waiting, null);
        base.OpenView();
    }

    public override void Init() => (btn_know.onClick, btn_setting.onClick) = (OnClickClose, OnClickSettings);

    public override void HandleAfterOpenView()
    {
        lab_txt.text = Word("HookRewardView_100", Caption(Word("HookRewardView_200")), TimeUtil.GetTimeHhmm2(m_msg.hookTime),
            TimeUtil.GetTimeHhmm2(m_msg.remainTime));
        lab_lvl.text = Caption(Word("HookRewardView_300")) + m_msg.lvl;
        lab_exp.text = Caption(Word("HookRewardView_400")) + m_msg.exp.ToString("N0");
        lab_reward.text = Caption(Word("HookRewardView_500")) + string.Join(", ",
            from goods in m_msg.goods
            let item = BaseDataMgr.instance.getGoodsVo(goods.key)
            where item != null
            select $"{ColorUtils.GetGoodsColorName(item)} ×{goods.val:N0}");
    }

    static string Caption(string words) => $"[c=quiet]{words}[-]";

    void OnClickSettings(SceneObject go)
    {
        CloseView();
        SystemSettingNewView.Instance.OpenView();
    }

    public override void OnReturn() => btn_know.PressByKey();
}
