namespace Realm.Game.Ui;

/// <summary>What the dialogs about goods share: they lie on top, and have a button for yes and one for no.</summary>
public abstract class GoodsDialog<T> : BaseView<T> where T : class, new()
{
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("btns/btn_confirm")] protected Button btn_confirm;
    [Child("btns/btn_cancel")]  protected Button btn_cancel;

    public override void AfterInit()
    {
        base.AfterInit();
        btn_confirm.onClick = OnClickConfirm;
        btn_cancel.onClick = OnClickClose;
    }

    protected abstract void OnClickConfirm(SceneObject sender);

    public override void OnReturn() => btn_confirm.PressByKey();
}

/// <summary>The two dialogs that are made of the block "purchase": a picture with its name, and what is offered.</summary>
public abstract class PurchaseDialog<T> : GoodsDialog<T> where T : class, new()
{
    [Child("personal")]            protected SceneObject m_personalObj;
    [Child("vip")]                 protected SceneObject m_nextObj;
    [Child("go_goods")]            protected SceneObject go_goods;
    [Child("go_goods/temp_goods")] protected ItemContainer temp_goods;
    [Child("go_goods/icon")]       protected UISprite sp_icon;
    [Child("go_goods/lab_name")]   protected UILabel lab_name;
    [Child("go_goods/lab_desc")]   protected UILabel lab_desc_goods;
    [Child("go_goods/lab_desc1")]  protected UILabel lab_desc1_goods;
    [Child("go_times")]            protected SceneObject go_times;

    /// <summary>The function that it is about; 0 = none.</summary>
    protected uint panelId;

    public override void AfterInit()
    {
        base.AfterInit();
        m_personalObj.Active = m_nextObj.Active = false;
    }

    public override void HandleAfterOpenView() => Show();

    public abstract void Show();
}
