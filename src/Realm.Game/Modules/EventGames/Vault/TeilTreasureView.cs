/*
 * Hosts the page of the shut vault and gives way to the hub once the vault is open. Opening it
 * asks for the state, and the answer, arriving as UPDATE_INFO, decides between the two.
 */
namespace Realm.Game.Modules.EventGames.Vault;

/// <summary>The way to the vault while it is shut. As soon as it is open, the hub shows it instead.</summary>
public sealed class TeilTreasureView : BaseView<TeilTreasureView>
{
    public override string url => "UI/Activity/TeilTreasureView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("go_child")]     PageHost go_child;
    [Child("RT/btn_close")] Button btn_close;

    public override void Init()
    {
        go_child.Add<TeilTreasure_NoOpenView>();
        btn_close.onClick = OnClickClose;
    }

    public override void RegisterUpdateHandler() => Listen(TeilTreasureModel.Instance, DataUpdated);

    /// <summary>
    /// No page is opened here: go_child stays as it is until the answer raises UPDATE_INFO.
    /// </summary>
    public override void HandleAfterOpenView() => TeilTreasureControl.Instance.Request_165_1();

    public override void DataUpdated(object sender, int code)
    {
        if (code != TeilTreasureModel.UPDATE_INFO) return;
        if (TeilTreasureModel.Instance.IsOpened())
        {
            TeilTreasure_NoOpenView.Instance.CloseView();
            ExperienceView.Instance.OpenSubView(ExperienceView.SubViewType.Teil);
            // Closes itself last, after its page is closed and the hub has been told to open.
            CloseView();
        }
        else if (!TeilTreasure_NoOpenView.Instance.IsOpened) go_child.Open<TeilTreasure_NoOpenView>();
    }
}
