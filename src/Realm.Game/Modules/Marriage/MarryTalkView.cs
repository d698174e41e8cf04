/*
 * Offers the three services of the matchmaker as buttons, each of which closes this window before
 * it goes on. What the first two lead to depends on the player's state, read at the moment of the
 * click. The third needs the wedding's map, which Init asks the server for and UpdateHandle stores
 * when MarryMode passes it on.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>What the matchmaker does for people: marry or part them, book a wedding, and lead to one.</summary>
public sealed class MarryTalkView : BaseView<MarryTalkView>
{
    public override string url => "UI/Marry/MarryTalkView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NONE;
    public override bool isDestroy => true;

    [Child("GameObject/func/0")]          Button btn_marry;
    [Child("GameObject/func/1")]          Button btn_book;
    [Child("GameObject/func/2")]          Button btn_visit;
    [Child("GameObject/bg/diban/Sprite")] Button btn_beside;

    /// <summary>Where a wedding is held; 0 until the server has told.</summary>
    uint mapid;

    public override void Init()
    {
        btn_marry.onClick = OnMarry;
        btn_book.onClick = OnBook;
        btn_visit.onClick = OnVisit;
        btn_beside.onClick = OnClickClose;
        // The old map is forgotten before the new one is asked for, so OnVisit cannot lead to a
        // map from an earlier opening.
        mapid = 0;
        MarryControl.Instance.Request_152_40();
    }

    public override void RegisterUpdateHandler() => Listen(MarryMode.Instance, UpdateHandle);

    public void UpdateHandle(object sender, int code, object? param)
    {
        // The type is checked along with the code, so a notice without a uint leaves the known map
        // alone.
        if (code == MarryMode.UPDATE_MARRMAP && param is uint map) mapid = map;
    }

    public override void HandleAfterOpenView()
    {
        bool isMarried = MarryMode.Instance.IsMarried;
        btn_marry.text = Word(isMarried ? "MarryTalkView_400" : "MarryTalkView_300");
        // Nobody should be invited to part.
        btn_marry.Owner.Find("calm")?.Active = isMarried;
    }

    void OnMarry(SceneObject go)
    {
        CloseView();
        // Parting is asked about first, with its price, and the request goes out only on OK. If
        // the price row is missing or its diam is empty, the window just closes and nothing is
        // sent.
        if (!MarryMode.Instance.IsMarried) MarryGoView.Instance.OpenView();
        else if (BaseDataMgr.instance.GetDataById<SysPriceVo>(PriceConst.Divorce) is { diam: [var price, ..] } row)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("MarryTalkView_100", price, VoUtils.GetMoneyName((uint)row.money)), ConfirmCommands.OK_CANCEL,
                static () => MarryControl.Instance.Request_152_6(false));
    }

    void OnBook(SceneObject go)
    {
        CloseView();
        // A player in state Love gets the window that OnMarry opens for the unmarried; anyone else
        // goes to the booking of a room.
        if (MeVo.instance.loveState == LoveState.Love) MarryGoView.Instance.OpenView();
        else MarryOrderRoomView.Instance.OpenView(0);
    }

    void OnVisit(SceneObject go)
    {
        CloseView();
        if (mapid == 0) MessageManager.Show(Word("MarryTalkView_200"));
        else MapMode.Instance.changeScene(mapid, isBornPlace: false);
    }

    public override void OnReturn()
    {
        // For a married player the first button means divorce, so the key does nothing then.
        if (!MarryMode.Instance.IsMarried) btn_marry.PressByKey();
    }
}
