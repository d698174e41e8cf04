namespace Realm.Game.Ui.Rewards;

/// <summary>Goods that the player just got rise over the screen, a line for each.</summary>
public class GetItemView : BaseView<GetItemView>
{
    const int Waiting = 10;
    const float Apart = 0.4f;

    /// <summary>Beside the stick and above the chat. On narrow screens the chat stands there, and the room is above the stick.</summary>
    static readonly Vector3 besideStick = new(244, 50, 0), aboveStick = new(0, 145, 0);
    const float Narrow = 1300;

    /// <summary>While a bag is being sorted, everything seems to arrive anew.</summary>
    public static bool CanNotOpen;

    public override string url => "UI/GetItem/GetItemView.assetbundle";
    public override Kind Kind => Kind.Word;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IgnoresKeys => true;
    public override ViewType viewType => ViewType.CityView;
    public override bool waiting => false;

    [Child("obj")] SceneObject itemMode;

    readonly Queue<PGoodsSimple> items = [];
    readonly List<GetItemit> itemObjs = [];
    float nextTime;

    /// <summary>Goods that the window will show when it opens; the oldest make room.</summary>
    public void SetPGoods(PGoodsSimple goods)
    {
        if (GoodsControl.Instance.isFirstUpdateGoodsInfo) return;
        if (items.Count > Waiting) items.Dequeue();
        items.Enqueue(goods);
    }

    public void SetPGoods(PGoods pGood) => SetPGoods(new PGoodsSimple { id = pGood.goodsId, count = pGood.count, bind = pGood.bind });

    public override void OpenView()
    {
        if (CanNotOpen || WarehouseView.Instance.IsOpened || StartLoadingView.Instance.IsOpened || MapMode.Instance.IsChangingScene)
            items.Clear();
        else if (!IsOpened && !GoodsControl.Instance.isFirstUpdateGoodsInfo) base.OpenView();
    }

    public override void Init() => itemMode.Active = false;

    public override void Update()
    {
        if (!Unasked.MayShow(Kind)) return;
        if (items.Count == 0)
        {
            if (!itemObjs.Exists(line => line.Owner.Active)) CloseView();
            return;
        }
        if (Platform.Clocks.Game < nextTime) return;
        nextTime = (float)Platform.Clocks.Game + Apart;
        var goods = items.Dequeue();
        // What the pet finds behind a window is told below it.
        if (ViewManager.CoversMessages() && MainView.Instance.gameObject.Alive())
        {
            MainView.Instance.ShowGoods(goods.id, goods.count);
            return;
        }
        var free = itemObjs.Find(line => !line.Owner.Active);
        if (free == null) itemObjs.Add(free = itemMode.Clone(itemMode.Parent).Add<GetItemit>());
        free.SetPGood(goods, itemMode.LocalPosition + (UIRoot.Width < Narrow ? aboveStick : besideStick));
    }

    public override void HandleBeforeCloseView()
    {
        ClearPGoods();
        base.HandleBeforeCloseView();
    }

    public void ClearPGoods()
    {
        items.Clear();
        foreach (var line in itemObjs) line.Owner.Active = false;
    }
}
