namespace Realm.Game.Modules.Shop;

/// <summary>Friends are invited through the phone's app store: this shows what that brings, and leads there.</summary>
public sealed class OOIFView : BaseView<OOIFView>
{
    /// <summary>The game as that store knows it, and the host of its pages.</summary>
    const string ThisGame = "com.realm.game", Host = "https://appstore.example/";

    const float BesideProgress = 130;

    public override string url => "UI/Main/QQInviteAlert.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("name")]         UILabel content;
    [Child("grid")]         UIGrid grid;
    [Child("btn_invite")]   Button goBtn;
    [Child("btn_progress")] Button btnProgress;

    /// <summary>The player has asked for the invitation, and may see who has come.</summary>
    public bool bShowProgress;
    /// <summary>The app store's own program.</summary>
    public string YYBPackageName = "com.realm.appstore";
    GiftOOMsg_29_39 _showData = new();

    public void ShowInfo(GiftOOMsg_29_39 msg)
    {
        _showData = msg;
        OpenView();
    }

    public override void Init() => (goBtn.onClick, btnProgress.onClick) = (inviteOnClick, progressOnClick);

    public override void HandleAfterOpenView()
    {
        content.SetLiteral(_showData.content);
        btnProgress.SetActive(bShowProgress);
        // Alone it stands in the middle.
        goBtn.Owner.LocalPosition = goBtn.Owner.LocalPosition with { X = bShowProgress ? BesideProgress : 0 };
        grid.Fill<BoundGiftCell, PGoodsSimple>(_showData.goodsList);
    }

    void inviteOnClick(SceneObject go)
    {
        if (!HasStore("QQInviteFriendView_100")) return;
        CloseView();
        MainTopRightView.Instance.SetQQInviteLocalValue();
        AppNet.main.GoQQInvite(Link($"GetMyappInviteForApp?action=getInviteList&pkgname={ThisGame}"));
    }

    void progressOnClick(SceneObject go)
    {
        if (!HasStore("QQInviteFriendView_200")) return;
        CloseView();
        AppNet.main.GoQQInvite(Link($"cgi-bin/appstage/myapp_welfare_center?tpl=1&cmd=invite&pkgname={ThisGame}&entr=yybgameinvite"));
    }

    bool HasStore(string refusal)
    {
        if (AppNet.main.GetInstalledPackages().Contains(YYBPackageName)) return true;
        MessageManager.ShowError(Word(refusal));
        return false;
    }

    /// <summary>A page that the store's program opens by itself.</summary>
    static string Link(string page) => "tmast://webview?url=" + Uri.EscapeDataString(Host + page);
}
