namespace Realm.Game.Hud;

/// <summary>
/// The right side: the switch between the skills and the doors in the lower corner. It shows only while there is a door to switch to.
/// </summary>
public sealed class MainRightView : BaseView<MainRightView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    /// <summary>On: the skills; off: the doors.</summary>
    [Child("btn_hide")] public UIToggle btnHide;
    [Child("btn_hide/hhhd")] public SceneObject hhh_Hide;

    bool allowed = true;
    /// <summary>A function has opened: there may be a door to switch to.</summary>
    public bool needCheckFunOpen = true;

    public override void Init()
    {
        hhh_Hide.Active = false;
        btnHide.onChange = onBtnHide;
    }

    void onBtnHide(bool state) => MainBottomRightView.Instance.HideIcons(state);

    public override void HandleAfterOpenView() => ShowSwitch();
    public void OnChangeScene() => ShowSwitch();

    public override void Update()
    {
        if (!needCheckFunOpen) return;
        needCheckFunOpen = false;
        ShowSwitch();
    }

    [Unbuilt] public void FlyToLimitActBtn(SceneObject go, float offset_x, float offset_y, float offset_z) => go.Destroy();

    public void ShowSwitch()
    {
        if (isInited && gameObject != null) btnHide.Owner.SetActive_EX(allowed && !MapParser.Instance.IsFirstMap && MainBottomRightView.Instance.HasIcons);
    }

    public void HideSubMenu(bool enabled)
    {
        if (!isInited || gameObject == null) return;
        allowed = enabled;
        btnHide.ForceOn();
        ShowSwitch();
    }
    [Unbuilt] public void CloseRubbishTip() { }
}
