/*
 * Receives the server's replies about treasure digging, commands 67_1 to 67_7, and passes them on.
 * NetListener binds each command to its handler. Places, finds and box counts go to DiggerModle,
 * which keeps the state, while rewards from trees, boxes and dungeons are shown directly. Replies
 * that carry a code go no further unless Accepted lets them through.
 */
namespace Realm.Game.Modules.EventGames.Digging;

public sealed class DiggerControl : BaseControl<DiggerControl>
{
    const float CoinRainSeconds = 4, CoinRainHeight = 0.3f;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_67_1, Fun_67_1);
        AppNet.main.addCMD(CMD.CMD_67_2, Fun_67_2);
        AppNet.main.addCMD(CMD.CMD_67_3, Fun_67_3);
        AppNet.main.addCMD(CMD.CMD_67_4, Fun_67_4);
        AppNet.main.addCMD(CMD.CMD_67_5, Fun_67_5);
        AppNet.main.addCMD(CMD.CMD_67_6, Fun_67_6);
        AppNet.main.addCMD(CMD.CMD_67_7, Fun_67_7);
    }

    void Fun_67_1(INetData data) => DiggerModle.Instance.GetDiggerInfo(data.Read<DiggerInfoMsg_67_1>());

    void Fun_67_2(INetData data)
    {
        var msg = data.Read<DiggerDoMsg_67_2>();
        if (Accepted(msg.code)) DiggerModle.Instance.GetListDiggerResult(msg);
    }

    void Fun_67_3(INetData data)
    {
        var msg = data.Read<DiggerShakeTreeMsg_67_3>();
        if (!Accepted(msg.code)) return;
        EffectMgr.Instance.CreateUIEffect(EffectId.UI_GoldBurst, Vector3.Zero, createdCallBack: EffectCreatedCallback);
        ShowGains(msg.reward);
        // Removal goes by the effect's address, not by the created object, so it needs nothing
        // from the creation callback.
        Main.Session.After(CoinRainSeconds, destroyEffect);
    }

    void Fun_67_4(INetData data)
    {
        if (Accepted(data.Read<DiggerGetRewardMsg_67_4>().code)) DiggerModle.Instance.getRewardAfter();
    }

    void Fun_67_5(INetData data)
    {
        var msg = data.Read<DiggerOpenBoxTimesMsg_67_5>();
        DiggerModle.Instance.UpdateBoxTimes(msg.times, msg.doubleLimitTimes);
    }

    void Fun_67_6(INetData data)
    {
        var msg = data.Read<DiggerOpenBoxMsg_67_6>();
        if (Accepted(msg.code)) ShowGains(msg.reward);
    }

    void Fun_67_7(INetData data)
    {
        var msg = data.Read<DiggerJoinMysteryRewardMsg_67_7>();
        // With 3 of 5 times used, the gains appear along with a message that 2 are left. Once the
        // maximum is reached, only the alert is shown and no gains.
        if (msg.times < msg.maxTimes)
        {
            ShowGains(msg.reward);
            MessageManager.Show(Word("DiggerControl_300", msg.maxTimes - msg.times));
        }
        else ConfirmMgr.Instance.ShowOkAlert(Word("DiggerControl_200", msg.maxTimes), "OK");
    }

    /// <summary>
    /// The whole list is added first; addComplete then closes the batch.
    /// </summary>
    static void ShowGains(List<PGoodsSimple> gains)
    {
        CommonNewItemsAlertView.Instance.addPGoodsList(gains);
        CommonNewItemsAlertView.Instance.addComplete();
    }

    public void EffectCreatedCallback(SceneObject? effectObj)
    {
        // The object may be missing or already gone when the callback comes, and then there is
        // nothing to place.
        if (!effectObj.Alive()) return;
        effectObj.LocalPosition = new(effectObj.LocalPosition.X, CoinRainHeight, 0);
        effectObj.SetLayer(Layers.TopUI);
    }

    public void destroyEffect() => EffectMgr.Instance.RemoveEffect(UrlUtils.GetUIEffectUrl(EffectId.UI_GoldBurst), true);
}
