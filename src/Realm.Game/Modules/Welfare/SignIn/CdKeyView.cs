/*
 * Sends the typed gift code through LoginAwardMode and shows the goods it brought. Button and
 * submit key share one path: onSubmit calls OnReturn, which presses the button. The answer comes
 * back later as an update of LoginAwardMode.
 */
namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>The page of the settings on which a gift code is redeemed. All checks are the server's.</summary>
public sealed class CdKeyView : BaseView<CdKeyView>
{
    const int LongestCode = 100;

    public override bool IsLazyUI => true;

    [Child("inp_cdkey")]        UIInput inputLabel;
    [Child("inp_cdkey/prompt")] UILabel prompt;
    [Child("btn_queding")]      Button btn_receive;
    [Child("tip")]              UILabel tip;

    public override void Init()
    {
        initView();
        initClick();
    }

    public void initView()
    {
        if (GameConst.IsZentraTw()) tip.text = Word("CdKeyView_300");
        (prompt.text, inputLabel.characterLimit) = (Word("CdKeyView_100"), LongestCode);
    }

    public void initClick() => (btn_receive.onClick, inputLabel.onSubmit) = (getCodeReceiveOnClick, _ => OnReturn());

    public override void RegisterUpdateHandler() => Listen(LoginAwardMode.Instance, updateGetCodeHandler);

    public void getCodeReceiveOnClick(SceneObject go)
    {
        // An empty field sends no request.
        if (inputLabel.value != "") LoginAwardMode.Instance.ApplyActivationCode((ushort)LoginAwardConst.GiftType.ActivationCode, inputLabel.value);
    }

    public void updateGetCodeHandler(object sender, int code)
    {
        // Sign-in and download updates of the same model arrive here too and must not clear the
        // field. A refused code raises no update, so its text stays and can be corrected.
        if (code != LoginAwardMode.UPDATE_CODE_SUCCESS) return;
        inputLabel.value = "";
        foreach (var goods in LoginAwardMode.Instance.MediaGiftGoodsList)
            CommonNewItemsAlertView.Instance.addOneGoods(goods.id, goods.count, goods.bind);
        // Closes the batch, so it follows the last addOneGoods.
        CommonNewItemsAlertView.Instance.addComplete();
    }

    public override void OnReturn() => btn_receive.PressByKey();
}
