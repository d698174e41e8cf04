/*
 * Asks in a confirmation window whether the player wants to try once more to enter a map. OpenView
 * takes the error code, which chooses the text, and the map, which OnRetry hands to MapMode.
 * Cancel, close and Escape leave without a try, while Return does the same as the retry button.
 */
namespace Realm.Game.Modules.Bosses.Leaders;

/// <summary>Offers another try at a map that was full.</summary>
public sealed class WildBossRetryView : BaseView<WildBossRetryView>
{
    const ushort Crowded = 5800;
    const float Pause = 0.5f;

    public override string url => "UI/Confirm/ConfirmView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("tanchuang1/btn_quxiao")]  Button btnCancel;
    [Child("tanchuang1/btn_close")]   Button btnCloseDialog;
    [Child("tanchuang1/btn_queding")] Button btnRetry;
    [Child("tanchuang1/tip")]         UILabel txtLabel;

    ushort errorCode;
    uint mapId;

    public void OpenView(ushort errorCode, uint mapId)
    {
        (this.errorCode, this.mapId) = (errorCode, mapId);
        // Opened last, for HandleAfterOpenView builds the text from the error code stored above.
        OpenView();
    }

    public override void Init()
    {
        btnCancel.onClick = btnCloseDialog.onClick = _ => CloseView();
        btnRetry.onClick = OnRetry;
    }

    public override void DisposeLangText() => (btnCancel.text, btnRetry.text) = (Word("WildBossRetryView_100"), Word("WildBossRetryView_200"));

    public override void HandleAfterOpenView() =>
        txtLabel.text = Word(errorCode == Crowded ? "WildBossRetryView_300" : "WildBossRetryView_400") + Word("WildBossRetryView_500");

    void OnRetry(SceneObject go)
    {
        // Shut before the request goes out, so that a second press within half a second does not
        // send another.
        btnRetry.isEnabled = false;
        Opening.After(Pause, () => btnRetry.isEnabled = true);
        MapMode.Instance.changeScene(mapId, isBornPlace: false);
        CloseView();
    }

    public override void OnEscape() => btnCancel.PressByKey();
    public override void OnReturn() => btnRetry.PressByKey();
}
