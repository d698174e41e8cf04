namespace Realm.Game.Scene.Entry;

/// <summary>The button that is offered beside a gathering point. A point that takes an item asks first.</summary>
public sealed class CollectTrapView : BaseView<CollectTrapView>
{
    public override string url => "UI/Equip/CollectTrapView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowLayer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool IsCloseCantrol => false;
    // It would be back at the point's next check.
    public override bool IgnoresKeys => true;

    [Child("anchor")]                  SceneObject anchor;
    [Child("anchor/go_0")]             SceneObject go_0;
    [Child("anchor/go_0/btn_equip")]   Button btn_equip;
    [Child("anchor/go_0/btn_close")]   Button btn_close;
    [Child("anchor/go_1")]             SceneObject go_1;
    [Child("anchor/go_1/btn_collect")] Button btn_collect;

    ActionDisplay? m_curDisVo;

    public void InitOpenView(ActionDisplay trapVo)
    {
        if (CollectView.Instance.IsShow) return;
        m_curDisVo = trapVo;
        OpenView();
    }

    public override void Init()
    {
        btn_collect.onClick = btn_equip.onClick = OnCollectClick;
        btn_close.onClick = OnClickClose;
    }

    public override void RegisterUpdateHandler() => Listen(CollectMode.Instance, DataUpdate);

    public override void HandleAfterOpenView()
    {
        (go_0.Active, go_1.Active) = (false, true);
        SetData();
        Update();
    }

    // The rest of the main screen is away then, too.
    public override void Update() => anchor.SetActive_EX((Unasked.Now & (Busy.Talk | Busy.Scene)) == 0);

    /// <summary>The prompt names nothing; a script can.</summary>
    public void SetData() { }

    void DataUpdate(object sender, int code, object? param)
    {
        if (code == CollectMode.EVENT_COLLECTOUT && param is uint id && id == m_curDisVo?.ID) CloseView();
    }

    public void OnCollectClick(SceneObject go)
    {
        if (m_curDisVo?.TrapVo?.SysTrapVo is not { type: (int)TrapVoIdType.TYPE_WILDBOX_COLLECT } row
            || StringUtils.GetArrayStringToInt(row.data) is not [_, > 0 and var item, var count, ..])
        {
            Agree();
            return;
        }
        var point = m_curDisVo;
        string name = GoodsConst.GetItemName((uint)item, false);
        ConfirmMgr.Instance.ShowOkCancelAlert2(Word("TrapCollect_100", count, name, row.name, name, Owned()), "OK_CANCEL", () =>
        {
            if (Owned() < count) MessageManager.Show(Word("CollectTrapView_100"));
            // A yes that comes after the player has left would be taken for the next point.
            else if (m_curDisVo == point) Agree();
        });

        uint Owned() => GoodsMode.Instance.getGoodsCountInBag((uint)item);
    }

    void Agree()
    {
        CollectMode.Instance.collectClick = true;
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        m_curDisVo = null;
        base.HandleBeforeCloseView();
    }
}
