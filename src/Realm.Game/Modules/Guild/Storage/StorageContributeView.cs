/*
 * Shows the goods of the bag that may go into the guild's storage and sends the chosen equipment
 * there. InitOpenView sets the type before it opens the view, because HandleAfterOpenView takes
 * title, layout and list from it. A change in the bag draws the list again, and the contribution
 * code of GuildMode puts the shown sum back to 0. Equipment is ticked and sent together by
 * Contribute, while a tap on a material opens GuildDonateView.
 */
namespace Realm.Game.Modules.Guild.Storage;

/// <summary>What of the bag can be given to the guild's storage: several pieces of equipment together, materials one by one.</summary>
public sealed class StorageContributeView : BaseView<StorageContributeView>
{
    const uint Equipment = 1;
    const int Cells = 60;
    static readonly Vector3 besidePieces = new(369.5f, 72.65f, 0), besideMaterials = new(369.5f, 88.5f, 0);

    public override string url => "UI/Guild/ContributeEquipView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("right/scrollview")]         UIScrollView scrollView;
    [Child("right/scrollview/grid")]    UIGrid m_grid;
    [Child("right/none")]               SceneObject nothing;
    [Child("exchange_need")]            SceneObject m_exchangeObj;
    [Child("exchange_need/num")]        UILabel m_needScore;
    [Child("exchange_need/btn_donate")] Button m_contribute;
    [Child("equip_tips")]               SceneObject m_equipTips;
    [Child("title/title")]              UILabel m_titleTips;

    List<GuildStorageItem> m_storageItems = [];
    uint TogType = Equipment;

    bool GivesPieces => TogType == Equipment;

    public void InitOpenView(uint type)
    {
        TogType = type;
        OpenView();
    }

    public override void Init() => m_contribute.onClick = _ => Contribute();

    public override void RegisterUpdateHandler()
    {
        Listen(GuildMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        m_needScore.text = "0";
        m_titleTips.text = Word(GivesPieces ? "StorageContributeView_200" : "StorageContributeView_300");
        m_equipTips.Active = GivesPieces;
        m_exchangeObj.LocalPosition = GivesPieces ? besidePieces : besideMaterials;
        if (m_storageItems.Count == 0) m_storageItems = GuildStorageItem.Fill(m_grid, Cells);
        UpdateList();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // Dropping the cells makes the count test in HandleAfterOpenView hold at the next opening,
        // so the grid is filled anew.
        m_storageItems = [];
    }

    public override void ForgetRows() => m_grid.ForgetRows();

    public override void DataUpdated(object sender, int code)
    {
        // Both sources send plain int codes to this one handler, so the sender is tested too;
        // equal numbers from the two would otherwise be mixed up.
        if (sender is GuildMode && code == GuildMode.UPDATE_STORAGE_CONTRIBUTE) m_needScore.text = "0";
        else if (sender is GoodsMode && code == GoodsMode.UPDATE_GOODS) UpdateList();
    }

    /// <summary>
    /// Equipment with bind 1 is left out, while materials are not tested for it. Goods without an
    /// entry in the base data fail the pattern and are left out as well.
    /// </summary>
    List<PGoods> Offered() => GivesPieces
        ? [.. GoodsMode.Instance.EquipDic.Values.Where(static goods => goods.bind != 1 && BaseDataMgr.instance.getEquipVo(goods.goodsId) is { can_warehouse: not 0 })]
        : [.. GoodsMode.Instance.GoodsDic.Values.Where(static goods => BaseDataMgr.instance.getGoodsVo(goods.goodsId) is { can_warehouse: not 0 })];

    void UpdateList()
    {
        var goods = Offered();
        bool pieces = GivesPieces;
        GuildStorageItem.Show(m_storageItems, goods, (cell, one) =>
        {
            if (pieces) cell.ChangeSelectState();
            // The sum must follow the change of selection, or it would show the state before the
            // tap.
            UpdateNeedScore();
            if (!pieces) GuildDonateView.Instance.InitOpenView(GuildDonateView.DONATE_TYPE, one);
        });
        nothing.Active = goods.Count == 0;
        UpdateNeedScore();
        scrollView.ResetPosition();
    }

    void UpdateNeedScore()
    {
        GuildStorageItem[] chosen = [.. m_storageItems.Where(static cell => cell.IsSelect)];
        m_needScore.text = $"{chosen.Sum(static cell => GuildMode.Instance.GetStorageScoreById(cell.m_itemContainer.GoodsId))}";
        // This goes by the number of chosen cells, not by their worth, so a piece that scores 0
        // can still be given.
        m_contribute.onlyRefuses = chosen.Length == 0;
    }

    void Contribute()
    {
        if (GuildMode.GetSelectItemKV(m_storageItems) is { Count: > 0 } chosen) GuildMode.Instance.ContributeItems(chosen);
        else ErrorCodeManager.ShowError(Word("StorageContributeView_100"));
    }
}
