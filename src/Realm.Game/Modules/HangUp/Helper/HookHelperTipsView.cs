namespace Realm.Game.Modules.HangUp.Helper;

/// <summary>Says that the assistant may be tried for a while, and leads to it.</summary>
public sealed class HookHelperTipsView : GoNotice<HookHelperTipsView>
{
    public override string url => "UI/SystemSetting/HookHelperTipsView.assetbundle";
    public override Kind Kind => Kind.Window;
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    protected override string GoPath => "root/btn_go";

    public override void OnGoBtnClick(SceneObject go)
    {
        SystemSettingNewView.Instance.OpenView(SubView.HookHelper, 0);
        CloseView();
        GoodsView.Instance.CloseView();
    }
}
