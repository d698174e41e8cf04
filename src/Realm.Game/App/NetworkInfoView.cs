/*
 * Shows one fixed icon in the top layer; Init sets its sprite through SetDisConnect, which does
 * nothing while info is null.
 */
namespace Realm.Game.App;

/// <summary>A small mark that the connection is gone.</summary>
public class NetworkInfoView : BaseView<NetworkInfoView>
{
    public override string url => "UI/NetWork/NetworkView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IgnoresKeys => true;
    public override bool waiting => false;

    const string NoConnection = "wifi1";

    [Child("icn")] UISprite? info;

    public override void Init() => SetDisConnect();

    public void SetDisConnect() => info?.spriteName = NoConnection;
}
