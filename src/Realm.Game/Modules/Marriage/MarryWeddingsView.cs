namespace Realm.Game.Modules.Marriage;

/// <summary>Who looks for a list of weddings is told that there is none, and where the day's times stand.</summary>
public sealed class MarryWeddingsView : BaseView<MarryWeddingsView>
{
    public override string url => "UI/Marry/MarryWeddingsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("btn_go")] Button btn_go;

    public override void Init() => btn_go.onClick = _ =>
    {
        CloseView();
        MarryOrderRoomView.Instance.OpenView(0);
    };

    public override void OnReturn() => btn_go.PressByKey();
}
