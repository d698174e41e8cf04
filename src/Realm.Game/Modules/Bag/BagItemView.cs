/*
 * Draws one bag cell and decides which marks lie on it. SetInfo is the main way in: it makes sure
 * of Init, shows the record or the empty or locked icon, and then works out the mask, the combine
 * mark, the red dot and the arrow anew. pGoods and showsEmpty remember what is drawn, so that the
 * icon is not built again for the same content. The lock shows only while the cell has no record,
 * but a tap looks at it first.
 */
namespace Realm.Game.Modules.Bag;

/// <summary>One cell of a bag: a record, nothing, or a lock.</summary>
public sealed class BagItemView : ItemRender
{
    [OwnState] public ItemContainer? item;
    [OwnState] public PGoods? pGoods;
    [OwnState] public int pos;
    /// <summary>The tap on a cell that is not locked.</summary>
    [OwnState] public Action<BagItemView>? OnClickHandler;
    /// <summary>It is better than what the player wears.</summary>
    [OwnState] public bool isBetter;
    public UISprite? uptips, mask;
    public SceneObject? hhhd;
    SceneObject? extend, combineMark;
    [OwnState] UIWidgetContainer.VoidDelegate? _onClick;
    [OwnState] bool _isLock, showsEmpty;

    /// <summary>Takes the place of what a tap on a filled cell does.</summary>
    public UIWidgetContainer.VoidDelegate? onClick
    {
        set
        {
            // Until Init has run there is no container and the value is not kept, so set this
            // after Init. Later ShowGoods puts _onClick back, as an empty cell has replaced it
            // with OnItemClick.
            if (item == null) return;
            item.onClick = _onClick = value;
        }
    }

    public bool isLock
    {
        get => _isLock;
        set
        {
            if (_isLock == value) return;
            _isLock = value;
            // A filled cell only notes the lock; ShowNothing draws it when the record goes. An
            // empty cell changes its icon at once, even before its first SetInfo.
            if (pGoods != null) return;
            if (item == null) Init();
            ShowEmpty();
        }
    }

    public override void Init()
    {
        // SetInfo comes here each time, so a second call must do nothing, or it would hide marks
        // that are in use.
        if (IsInitial) return;
        base.Init();
        item = Owner.GetOrAdd<ItemContainer>().initContainer();
        uptips = FindInChild<UISprite>("uptips");
        mask = FindInChild<UISprite>("mask");
        (hhhd, extend, combineMark) = (FindChild("hhhd"), FindChild("extend"), FindChild("hecheng"));
        // Cell templates differ in the marks they carry, so a missing one is passed over.
        foreach (var mark in (ReadOnlySpan<SceneObject?>)[uptips?.Owner, mask?.Owner, hhhd, extend]) mark?.SetActive_EX(false);
    }

    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        SetInfo(obj as PGoods);
    }

    public void SetInfo(PGoods? vo)
    {
        Init();
        var itemVo = ItemRules.RowOf(vo);
        // The mask shows only if there is a row and its filter is false; an empty cell has no row
        // and so no mask.
        mask?.Owner.SetActive_EX(itemVo is { filter: false });
        // A record that equals the one held is not drawn again, but the marks below are still
        // renewed, since they also depend on what is worn and on the rest of the bag.
        if (vo == null) ShowNothing();
        else if (vo != pGoods) ShowGoods(vo);
        combineMark?.SetActive_EX(itemVo != null && GoodsMode.Instance.ShowCombinTips(vo!.goodsId));
        UpdateHhhd(itemVo, vo);
        UpdateInfo();
    }

    void ShowNothing()
    {
        if (!showsEmpty)
        {
            pGoods = null;
            item!.buttonType = Button.ButtonType.None;
            item.Clear();
            ShowEmpty();
        }
        // Outside the test, because the isLock setter may have drawn the cell as empty already
        // without giving it a tap handler.
        item!.onClick = OnItemClick;
    }

    void ShowEmpty()
    {
        showsEmpty = true;
        ItemManager.Instance.InitItem(Owner, _isLock ? ItemManager.LOCK_ICON : ItemManager.EMPTY_ICON);
        item?.setMaskColor(ColorConst.WHITE_COLOR);
    }

    void ShowGoods(PGoods vo)
    {
        (pGoods, showsEmpty) = (vo, false);
        item!.onClick = _onClick ?? OnItemClick;
        // While either warehouse window is open, cells are not toggles. This is settled when a
        // record is drawn, not when a window opens or closes.
        bool moving = WarehouseView.Instance.IsOpened || WareMovehouseView.Instance.IsOpened;
        item.buttonType = moving ? Button.ButtonType.None : Button.ButtonType.Toggle;
        item.setTipsActive(false);
        item.setGoods(vo.goodsId, vo.id);
        item.GoodsInfo = vo;
        item.updateGoodsSprite();
        item.setGemEffect(vo);
    }

    /// <summary>A red dot says that it can be used, and should be.</summary>
    public void UpdateHhhd(SysItemVo? itemVo, PGoods? vo) => hhhd?.SetActive_EX(itemVo != null && vo != null && (
        itemVo.mind_use != 0 ? GoodsMode.Instance.ShouldBeUsed(itemVo)
        : itemVo.Kind == ItemKind.SpriteDeed ? IsDeedWanted(vo)
        : itemVo.id == GoodsConst.RandomBoxGoodsId && GoodsMode.Instance.GetGoodsNum(GoodsConst.Goods_100006) != 0));

    /// <summary>Its sprite is better than the worn one of its kind, or there is room for one more.</summary>
    static bool IsDeedWanted(PGoods deed)
    {
        // For a sprite of the same type the higher id counts as better. With none of that type
        // worn, the number worn decides: at ChangeJobLevel 2 there is room while two are worn, but
        // not with three.
        if (VoUtils.GetElfVo(deed) is not { } elf) return false;
        var worn = SpriteDeedDModel.Instance.msg.deedList;
        return worn.Select(other => VoUtils.GetElfVo(other.deed)).FirstOrDefault(other => other?.type == elf.type) is { } same
            ? same.id < elf.id
            : worn.Count <= MeVo.instance.ChangeJobLevel;
    }

    /// <summary>An arrow marks what the player could wear instead of something worse.</summary>
    public void UpdateInfo()
    {
        // Cleared first, because only the wing, blood and default cases set it again. For the
        // other kinds the arrow can show while isBetter stays false.
        isBetter = false;
        // The type of an item is another kind of number: a gem is no heirloom.
        bool shown = pGoods is { } goods && GoodsConst.IsEquip(goods.goodsId) && (GoodsConst.EquipType)goods.type switch
        {
            GoodsConst.EquipType.ChuanSEquip => ChuanShiEquipMode.Instance.IsShowUptips(goods),
            GoodsConst.EquipType.Badge => RoleMode.Instance.IsShowUptipsByBadge(goods),
            GoodsConst.EquipType.WingEquip => isBetter = WingMode.Instance.CheckEquipTips(goods),
            GoodsConst.EquipType.BloodEquip => isBetter = BloodMode.Instance.IsBetter(goods, true),
            GoodsConst.EquipType.StarEquip => IsBetterStarPiece(goods),
            GoodsConst.EquipType.ElfEquip => FightElfMode.Instance.CheckElfHhhd(goods),
            _ => isBetter = GoodsConst.CompareOnBodyEquipt(goods),
        };
        uptips?.Owner.SetActive_EX(shown);
    }

    static bool IsBetterStarPiece(PGoods goods)
    {
        // A record without equipment data has no place to compare, so it gets no arrow.
        if (goods.equip is not [var piece, ..]) return false;
        var worn = RoleMode.Instance.GetCurEquipSetList(GoodsConst.REPOS_STAR)
            .Select(other => other.equip.FirstOrDefault()).FirstOrDefault(other => other?.pos == piece.pos);
        // An empty place is enough by itself. Against a worn piece the wingLvl must be higher,
        // such as 3 against 2, and the star function must be open; equal levels give no arrow.
        return worn == null || worn.wingLvl < piece.wingLvl && OpenLevelLimitManager.CheckOpenState(Function.EquipStar);
    }

    public void ShowFristLockdesc(bool state) => extend?.SetActive_EX(state);

    public void OnItemClick(SceneObject go)
    {
        if (_isLock) GoodsControl.Instance.ReqUnLockBag(pos);
        else OnClickHandler?.Invoke(this);
        // Each record's id is noted once, at its first tap, whether or not a handler is set.
        if (pGoods != null && !GoodsControl.Instance.HasGoodsInfo.Contains(pGoods.id)) GoodsControl.Instance.HasGoodsInfo.Add(pGoods.id);
    }
}
