namespace Realm.Game.Modules.Shop.VipLevels;

/// <summary>A feature needs a higher VIP level: what that brings, and the way to the chapters, where it is won.</summary>
public sealed class VipNeedTipsView : BaseView<VipNeedTipsView>
{
    public override string url => "UI/Chapter/VipNeedTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("lab_desc")] UILabel lab_tips;
    [Child("sp_icon")]  UISprite sp_icon;
    [Child("grid")]     UIGrid grid;
    [Child("btn_go")]   Button btn_go;

    uint vip, mcId;

    /// <param name="mcId">The client setting that names an icon and what the level brings.</param>
    public void OpenTheView(int vip, int mcId)
    {
        (this.vip, this.mcId) = ((uint)vip, (uint)mcId);
        OpenView();
    }

    public override void Init() => btn_go.onClick = OnGo;

    public override void HandleAfterOpenView()
    {
        var card = BaseDataMgr.instance.GetDataById<SysMiscClient>(mcId)?.character;
        lab_tips.text = Word("VipNeedTipsView_100", vip, MeVo.instance.vip);
        sp_icon.SetCommon(card is [[var icon, ..], ..] ? icon : "");
        grid.Fill<GainRow, string>(card is [_, var gains, ..] ? gains : []);
    }

    void OnGo(SceneObject go)
    {
        ViewManager.CloseAllView();
        // It lies above the windows that close together.
        CloseView();
        ChapterView.Instance.OpenView();
    }

    public override void OnReturn() => btn_go.PressByKey();

    sealed class GainRow : UIEntry<string>
    {
        [Child("lab_name")] UILabel lab_name;

        protected override void Show() => lab_name.text = data;
    }
}
