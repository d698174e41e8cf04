/*
 * Frames three pages, for learning skills, for the slots and for talents, and shows one at a time.
 * AfterInit hands each page its object in the window; opening then turns a tab on, and the tab's
 * handler closes the other pages and brings up its own. The slot page takes a detour, since its
 * tab first asks for the skill data. Changes in goods, talents and learned skills arrive through
 * the listeners and refresh the red dots.
 */
namespace Realm.Game.Modules.Skills;

/// <summary>The skill window: a frame with the tabs of the book, the slots and the talents.</summary>
public sealed class SkillMainView : BaseView<SkillMainView>
{
    public override string url => "UI/Role/SkillMainView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;

    [Child("lab_title")]                UILabel lab_title;
    [Child("menu/tog_roleSkill")]       UIToggle tog_roleSkill;
    [Child("menu/tog_skillSetting")]    UIToggle tog_skillSetting;
    [Child("menu/tog_flairSkill")]      UIToggle tog_flair;
    [Child("menu")]                     UIGrid gri_tog;
    [Child("menu/tog_flairSkill/hhhd")] SceneObject hhhd_flair;
    [Child("menu/tog_roleSkill/hhhd")]  SceneObject go_redPoint;

    public int DefaultPanel = Function.Skills;

    /// <summary>The slot page opens on a reply, which may come when the player has gone on.</summary>
    public bool WantsSlotPage => IsOpened && isInited && tog_skillSetting.value;

    /// <summary>
    /// The panel must be stored before the window opens, because HandleAfterOpenView reads it to
    /// choose the tab. It is kept for later openings that name no panel.
    /// </summary>
    public void OpenView(int DefaultPanel)
    {
        this.DefaultPanel = DefaultPanel;
        OpenView();
    }

    public override void AfterInit()
    {
        base.AfterInit();
        foreach (var tab in (UIToggle[])[tog_roleSkill, tog_skillSetting, tog_flair])
        {
            // The tabs are turned off silently and before they get their handler, so no page opens
            // while the pages still lack their objects.
            tab.Set(false, notify: false);
            tab.onChange = OnPageToggleChangedHandler;
        }
        RoleSkillSettingView.Instance.gameObject = FindChild("SkillSettingView");
        RoleSkillSettingView.Instance.CloseView();
        RoleSkillFlairView.Instance.gameObject = FindChild("RoleSkillFlairView");
        RoleSkillFlairView.Instance.CloseView();
        RoleSkillLearnView.Instance.gameObject = FindChild("RoleSkillLearnView");
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleSkillFlairMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        // The books leave the bag before the level is learned.
        Listen(RoleSkillModel.Instance, OnBookChanged);
    }

    public override void HandleAfterOpenView()
    {
        // The talent tab is hidden until its function is open, and the grid then closes the gap. A
        // request for talents that comes too early lands on the skill tab.
        bool talents = tog_flair.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.Talents);
        gri_tog.Reposition();
        UpdateHhhd();
        (talents && DefaultPanel == Function.Talents ? tog_flair : tog_roleSkill).ForceOn();
    }

    public void OnPageToggleChangedHandler(bool state)
    {
        // The tab that goes off reports too, and only the one that comes on may act.
        // UIToggle.current tells which one it is.
        if (!state) return;
        var tab = UIToggle.current;
        if (tab != tog_skillSetting) RoleSkillSettingView.Instance.CloseView();
        if (tab != tog_roleSkill) RoleSkillLearnView.Instance.CloseView();
        if (tab != tog_flair) RoleSkillFlairView.Instance.CloseView();
        lab_title.text = Word(tab == tog_flair ? "RoleSkillView_Title_FlairJob"
            : tab == tog_skillSetting ? "RoleSkillView_Title_SkillSetting" : "RoleSkillView_Title_Skill");
        if (tab == tog_flair) RoleSkillFlairView.Instance.OpenView();
        else if (tab == tog_skillSetting) RoleSkillViewControl.Instance.GetMySkillInfo(RoleSkillViewControl.ForSlotPage);
        else RoleSkillLearnView.Instance.OpenView();
    }

    // The talents' three codes have the same numbers.
    public override void DataUpdated(object sender, int code)
    {
        if (code is GoodsMode.UPDATE_GOODS or GoodsMode.UPDATE_EQUIP or GoodsMode.UPDATE_RUNE) UpdateHhhd();
    }

    void OnBookChanged(object sender, int code, object? param)
    {
        if (code == RoleSkillModel.UpdateLearnSkillInfo) UpdateHhhd();
    }

    public void UpdateHhhd()
    {
        hhhd_flair.Active = RoleSkillFlairMode.Instance.CheckHhhd();
        go_redPoint.Active = RoleSkillModel.Instance.GetRedPointState();
    }

    public override void Destroy()
    {
        // The pages are views of their own that live on objects of this window, so they are closed
        // before the window goes.
        RoleSkillSettingView.Instance.CloseView();
        RoleSkillLearnView.Instance.CloseView();
        RoleSkillFlairView.Instance.CloseView();
        base.Destroy();
    }
}
