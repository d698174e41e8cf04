namespace Realm.Game.Ui;

/// <summary>Tells the player why the server refused something.</summary>
public static class ErrorCodeManager
{
    public const ushort ErrorCodeGold = 4, ErrorCodeNoDaim = 5, ErrorGold = 83;

    const int RechargePanel = 41;

    /// <summary>A lack of money leads to where there is more; all else is a line of text.</summary>
    public static void ShowError(ushort errorCode)
    {
        switch (errorCode)
        {
            case ErrorCodeGold:
                GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.GOLD_GOODS_ID, null);
                return;
            case ErrorGold:
                GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.SPECIAL_GOLD_GOODS_ID, null);
                return;
            case ErrorCodeNoDaim:
                ConfirmMgr.Instance.ShowCommonAlert(Word("ErrorCodeManager_100"), ConfirmCommands.BUY_VIGOUR, OpenRecharge,
                    Word("ErrorCodeManager_200"), null, Word("ErrorCodeManager_300"));
                return;
        }
        string text = BaseDataMgr.instance.GetErrorCodeVo(errorCode)?.desc ?? $"Errorcode {errorCode} is not defined";
        // Refusals that mean nothing to the player.
        if (text != Word("ErrorCodeManager_400") && text != Word("ErrorCodeManager_500")) ShowError(text);
    }

    public static void ShowError(string result) => MessageManager.ShowError(result);

    public static string GetErrorDesc(ushort errorCode) => BaseDataMgr.instance.GetErrorCodeVo(errorCode)?.desc ?? "";

    static void OpenRecharge()
    {
        ViewManager.CloseAllView();
        UIGuideConst.openByUIGuideID(RechargePanel, null);
    }
}
