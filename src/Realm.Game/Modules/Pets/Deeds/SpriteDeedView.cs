/*
 * Lists one group of wardrobe rows as cells with a price, a lifetime and a turning model, beside a
 * countdown to the end of the sale. Opening the window and an Update_Info from SpriteDeedDModel
 * both run ShowTime before ShowList, and Update refreshes the countdown in between. ShowTime
 * closes the window once the sale is over, so its callers test IsOpened before they fill the grid.
 * A SpriteDeedItem builds itself from its row and its position, and its button sends the purchase
 * through SpriteDeedControl.
 */
namespace Realm.Game.Modules.Pets.Deeds;

/// <summary>Sells the sprites of the deeds, in the first days of a server.</summary>
public sealed class SpriteDeedView : BaseView<SpriteDeedView>
{
    const uint Sprites = 100;
    const int Day = 86_400, Hour = 3600, Minute = 60;

    public override string url => "UI/Sprite/SpriteDeedView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    public override int panelID => Function.SpriteDeed;

    [Child("btn_Close")]            Button btn_Close;
    [Child("T/go_title/lab_title")] UILabel lab_title;
    [Child("grid_")]                UIGrid grid_;
    [Child("Top/lab_time")]         UILabel lab_time;

    double timer;

    public override void Init()
    {
        btnClose = btn_Close;
        btn_Close.onClick = OnClickClose;
    }

    public override void DisposeLangText() => lab_title.text = Word("SpriteDeedView_100");
    public override void RegisterUpdateHandler() => Listen(SpriteDeedDModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        timer = Platform.Clocks.Real;
        ShowTime();
        if (IsOpened) ShowList();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != SpriteDeedDModel.Update_Info) return;
        ShowTime();
        if (IsOpened) ShowList();
    }

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Real - timer <= 1) return;
        timer = Platform.Clocks.Real;
        ShowTime();
    }

    /// <summary>The shop closes with the sale.</summary>
    void ShowTime()
    {
        // The end time is in seconds, so the server's milliseconds are divided down to match; the
        // fraction is dropped.
        long left = SpriteDeedDModel.Instance.activityEndTime - ServerTime.GetMilliSecond() / 1000;
        // Each remainder takes away the larger unit first: 93,784 seconds give 1 day, 02 hours, 03
        // minutes and 04 seconds. Only the days are not padded.
        lab_time.text = left < 1 ? ""
            : Word("SpriteDeedView_200", left / Day, $"{left % Day / Hour:00}", $"{left % Hour / Minute:00}", $"{left % Minute:00}");
        if (left >= 1) return;
        MessageManager.Show(Word("SpriteDeedView.Closed"));
        CloseView();
    }

    /// <summary>
    /// The order is more than looks: a cell hands its index to GetDeepPrice, so another sorting
    /// would pair sprites with other prices.
    /// </summary>
    void ShowList() => grid_.Fill<SpriteDeedItem, SysWardrobe>([.. BaseDataMgr.instance.GetWardrobeList(Sprites).OrderBy(row => row.id)]);
}

/// <summary>A sprite in the shop.</summary>
public sealed class SpriteDeedItem : UIEntry<SysWardrobe>
{
    const int Day = 86_400;
    const float Size = 1.2f;

    [Child("lab_name")]             UILabel lab_name;
    /// <summary>
    /// Takes the lifetime; the description of the goods goes to lab_text.
    /// </summary>
    [Child("lab_desc")]             UILabel lab_desc;
    [Child("lab_text")]             UILabel lab_text;
    [Child("go_modelPos")]          TurningModel model;
    [Child("go_cost/lab_priceTitle")] UILabel lab_priceTitle;
    [Child("go_cost/lab_price")]    UILabel lab_price;
    [Child("go_cost/icon")]         UISprite money;
    [Child("go_cost/btn_buy")]      Button btn_buy;

    uint wardrobeId;

    protected override void Init()
    {
        btn_buy.onClick = OnBtnClick;
        lab_priceTitle.text = Word("SpriteDeedItem_100");
        btn_buy.text = Word("SpriteDeedItem_200");
    }

    protected override void Show() => Build(data.id, index);

    /// <summary>
    /// The goods and the name come from data and not from the parameters, so data must already hold
    /// the row that wardrobeId names.
    /// </summary>
    public void Build(uint wardrobeId, int index)
    {
        this.wardrobeId = wardrobeId;
        node.Name = wardrobeId.ToString();
        // Goods that are not found leave colour 0, an empty description and a lifetime of 0
        // seconds.
        var item = BaseDataMgr.instance.getGoodsVo(data.goods);
        SpriteDeedDModel.Instance.GetDeepPrice(index, out uint price, out int type);
        lab_price.text = price.ToString("N0");
        money.SetItemIcon(VoUtils.GetMoneyIcon((uint)type));
        (lab_name.text, lab_text.text) = (GoodsConst.GetColor1(item?.color ?? 0) + data.name, item?.desc ?? "");
        int seconds = int.TryParse(item?.value, out int parsed) ? parsed : 0;
        // A value that is missing, not a number or below 1 gets the fixed text. Otherwise whole
        // days are shown: 604,800 gives 7, and 100,000 gives 1.
        lab_desc.text = seconds < 1 ? Word("SpriteDeedItem_400") : seconds / Day + Word("SpriteDeedItem_300");
        model.Show(DisplayCreater.CreatDeedSprite(wardrobeId, null), Size);
        btn_buy.text = Word("SpriteDeedItem_700");
    }

    void OnBtnClick(SceneObject go)
    {
        // The row is looked up again by the id that Build stored; without one, no request is sent.
        if (BaseDataMgr.instance.GetDataById<SysWardrobe>(wardrobeId) != null) SpriteDeedControl.Instance.Request_153_2(wardrobeId);
    }

    /// <summary>
    /// Indexes 1 and 2 have names of their own and all others share the third: 2 ends in _2, while
    /// 0 and 7 end in _3. GetTex_2 chooses in the same way.
    /// </summary>
    public static string GetTex_1(int index) => $"jlqy_fazhen_{(index is 1 or 2 ? index : 3)}";
    public static string GetTex_2(int index) => $"jlqy_wenzidi_{(index is 1 or 2 ? index : 3)}";
}
