/*
 * Shows the award of one special level and, on the button, passes it to the alert for new items.
 * OpenReward finds the gift by level and stores it in vo before opening; the OpenView that takes a
 * parameter first checks that a gift is still waiting. CheckOpen keeps the window shut without a
 * gift, which is why later steps read vo without a test.
 */
namespace Realm.Game.Modules.Roles.LevelRewards;

/// <summary>The gift of a special level. The server has given it already: the button only unwraps it.</summary>
public sealed class RoleLevelGiftView : BaseView<RoleLevelGiftView>
{
    const int LevelGift = 557;

    public override string url => "UI/Role/RoleLevelGiftView.assetbundle";
    public override Kind Kind => Kind.Window;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => LevelGift;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;

    [Child("heading")]         UILabel heading;
    [Child("scrollView/grid")] UIGrid grid;
    [Child("content")]         UILabel content;
    [Child("btn")]             Button btn;

    SysSpecialGift? vo;

    public void OpenReward(int level)
    {
        // A level without a gift in the table opens nothing and leaves vo as it was.
        if (BaseDataMgr.instance.GetItem<SysSpecialGift>(gift => gift.lvl == level) is not { } found) return;
        vo = found;
        OpenView();
    }

    /// <summary>
    /// The parameter is read through its text, so a number and a string such as "50" both work;
    /// null or other text closes the view.
    /// </summary>
    public override void OpenView(object? param)
    {
        // Each arrival on a map brings another turn, also when the gift has been unwrapped meanwhile.
        if (RoleMode.Instance.curLevelGift != 0 && int.TryParse(param?.ToString(), out int level)) OpenReward(level);
        else CloseView();
    }

    /// <summary>
    /// Guards the other ways of opening that do not pass through OpenReward.
    /// </summary>
    public override bool CheckOpen() => vo != null && base.CheckOpen();

    public override void Init() => btn.onClick = OnUnwrap;

    public override void HandleAfterOpenView()
    {
        heading.text = Word("RoleLevelGiftView.Heading", vo!.lvl);
        content.text = vo.content;
        GameUtils.CreateItemrenders<GoodsItemRender, uint[]>(grid, vo.award);
    }

    public override void OnReturn() => btn.PressByKey();

    void OnUnwrap(SceneObject go)
    {
        // The award comes from the table row in vo, and no request goes to the server from here.
        CommonNewItemsAlertView.Instance.addAllGoods(vo!.award);
        CommonNewItemsAlertView.Instance.addComplete();
        CloseView();
    }
}
