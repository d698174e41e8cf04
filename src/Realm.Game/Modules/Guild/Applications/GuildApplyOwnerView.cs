namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Asks whether the player wants to take the lead, which its holder has left alone for long.</summary>
public sealed class GuildApplyOwnerView : BaseView<GuildApplyOwnerView>
{
    public override string url => "UI/Guild/GuildApplyOwnerView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool isDestroy => true;

    [Child("btn_queding")] Button btn_queding;

    public override void Init() => btn_queding.onClick = OnTakeLead;
    public override void OnReturn() => btn_queding.PressByKey();

    void OnTakeLead(SceneObject go)
    {
        GuildControl.Instance.Request_31_80();
        CloseView();
    }
}
