using Realm.Engine.Ui;

namespace Realm.Game.Modules.Bag;

/// <summary>Which buttons the tips of a piece of equipment offer.</summary>
public enum EquiptTipsState { NoBtns, BagShow, BagShowCompare, EquipListShow, FuncBtns }

/// <summary>
/// The item cell of nearly every window. Show an item in this order: <see cref="initContainer"/>, <see cref="setTipsActive"/> if a tap is
/// to do something else than explain the item, <see cref="setGoods"/> or <see cref="GoodsInfo"/>, <see cref="updateGoodsSprite"/>,
/// <see cref="setItemCount"/>. <see cref="SetItem(uint, ulong, bool)"/> does it in one call.
/// A layout writes it as <c>&lt;itemcell size="72"/&gt;</c>, and most windows only call <see cref="Show(uint, ulong)"/>.
/// </summary>
public sealed partial class ItemContainer : Button
{
    public const string IC_BACKGROUND = "background", IC_EFFECT_BACKGROUND = "effect_background", IC_COLOR_BORDER = "color_border",
        IC_COLOR_EFFECT = "color_effect", IC_ICON = "icon", IC_HIGHTLIGHT = "hightlight", IC_NUM = "num", IC_LV_TAG = "lv_tag",
        IC_DOWN_ICON = "down_icon", IC_Right_ICon = "r_icon", IC_Right_Value = "r_value", IC_TRANS = "stren", IC_BIND = "bind",
        IC_EQUIPNOBIND = "EquipNobind", IC_ELF = "elf", IC_MALLTIPS = "mallTips", IC_CD = "spr_cd", IC_STAR = "stars", IC_NOJOB = "noJob";

    [OwnState] PGoods? _goodsInfo;
    [OwnState] SysItemVo? _itemVo;
    [OwnState] SysMount? _mountVo;
    [OwnState] SysEquipVo? _equipVo;
    [OwnState] SysEleSoul? _yulingVo;
    [OwnState] public PEquipPos? equipPos;
    [OwnState] bool isSlotFound;
    [OwnState] Color32? numberColor;
    [OwnState] ulong _itemCount;
    [OwnState] uint guarderLvl;
    [OwnState] bool _isInit;
    public byte isBind;

    public bool isCanShowTips = true, showAccess = true, isShowTipsForLongPress, equipTipsModeClick = true;
    public EquiptTipsState equiptTipsState;
    public int i_TipsStyle;
    bool _tipsActive = true;
    PopupRule _popupRule;
    LabelEffect? _numEffectStyle;
    Color32 _effectColor = Color32.Black;

    public UISprite? spr_CD, spriteBackground, spriteEffectBackground, spriteColorBorder, spriteColorEffect, spriteIcon, spriteHightlight;
    public UILabel? labelNumber, labelBroken;
    public SceneObject? go_color_effect;

    // ---- what it shows

    /// <summary>The number of the player's own record; 0 for an item that is only pictured.</summary>
    [field: OwnState] public uint Id { get; set; }
    /// <summary>What kind of thing it is.</summary>
    [field: OwnState] public uint GoodsId { get; set; }

    public PopupRule PopupRole { set => _popupRule = value; }
    public bool IsEquip => GoodsConst.IsEquip(GoodsId);
    public bool IsYuLing => GoodsConst.IsYuLing(GoodsId);
    public bool IsBroken => false;

    public SysItemVo? ItemVo => _itemVo ??= GoodsInfo is { } goods ? BaseDataMgr.instance.getGoodsVo(goods.goodsId) : null;
    public SysEquipVo? EquipVo => _equipVo ??= _goodsInfo is { } goods ? GoodsConst.GetEquipVoById(goods.id) : null;
    public SysEleSoul? YuLingVo => _yulingVo;
    public SysMount? MountVo => _mountVo ??= BaseDataMgr.instance.GetDataById<SysMount>(GoodsId);

    public int MyColor => IsEquip ? _equipVo?.color ?? 0 : IsYuLing ? (int)(_yulingVo?.color ?? 0) : _itemVo?.color ?? 0;
    public string MyName => (IsEquip ? _equipVo?.name : IsYuLing ? _yulingVo?.name : _itemVo?.name) ?? "";
    public string MyDesc => (IsEquip ? _equipVo?.desc : IsYuLing ? _yulingVo?.name : _itemVo?.desc) ?? "";

    public bool isEmpty() => IsEquip ? _equipVo == null : _itemVo == null;
    public uint itemCount() => (uint)_itemCount;

    /// <summary>The player's record, or one made up for something that is only pictured.</summary>
    public PGoods? GoodsInfo
    {
        get
        {
            if (_goodsInfo != null) return _goodsInfo;
            if (IsEquip) return _goodsInfo = GoodsConst.BuildEquipPGoodsInfo(GoodsId, 0, 0, 0, null);
            return _goodsInfo = GoodsConst.IsEquipedDeed(Id, out var deed) ? deed : GoodsMode.Instance.GetPGoodsById(Id);
        }
        set
        {
            _goodsInfo = value;
            SetMallTips(value);
            if (value != null)
            {
                (GoodsId, Id) = (value.goodsId, value.id);
                SetBind(value.bind);
            }
            ShowMark(IC_TRANS, false);
            if (value != null && IsEquip)
            {
                _equipVo = BaseDataMgr.instance.getEquipVo(GoodsId);
                SetOtherEquipTips(_equipVo);
                SetEquipNoBind(_equipVo);
                // The slot that the last piece was found in says nothing about this one.
                if (isSlotFound) equipPos = null;
                isSlotFound = equipPos == null;
                equipPos ??= FindWornSlot(value);
                if (equipPos is { stren: not 0 } worn && labelTrans is { } strengthened)
                {
                    strengthened.text = "+" + worn.stren;
                    strengthened.Owner.Active = true;
                }
                if (_tipsActive) TipsManager.Instance.openTipsByGoodsId(GoodsId, this, PopupRule.A_AutoRule, value);
                return;
            }
            _equipVo = null;
            if (value != null) _itemVo = BaseDataMgr.instance.getGoodsVo(GoodsId);
            clearStrenEffect();
            SetOtherEquipTips(null);
            SetEquipNoBind(null);
        }
    }

    PEquipPos? FindWornSlot(PGoods goods)
    {
        foreach (var worn in RoleMode.Instance.dicEquipt.Values)
            foreach (var piece in worn)
                if (piece.id == goods.id && goods.id != 0 && EquipVo is { } equip) return RoleMode.Instance.GetEquipPos((byte)equip.transfer, goods.pos);
        return null;
    }

    // ---- setting up

    /// <summary>Gets its parts from the template. A layout may bring some of them itself.</summary>
    public ItemContainer initContainer(bool force = false)
    {
        if (_isInit && !force) return this;
        // A copy of a cell that was set up has them already.
        if ((ItemManager.Made(Owner, IC_ICON) == null || ItemManager.Made(Owner, IC_HIGHTLIGHT) == null) && ItemManager.Instance.GetItemContainer() is { } made)
        {
            // Backwards, since the list shrinks; what the layout put into the cell stays on top.
            for (int i = made.ChildCount - 1; i >= 0; i--)
            {
                var part = made.Children[i];
                if (ItemManager.Made(Owner, part.Name) != null) continue;
                part.SetParent(Owner, keepWorldPlace: false);
                part.SiblingIndex = 0;
                part.SetLayer(Owner.Layer);
            }
            made.Destroy();
        }
        FindParts();
        if (Owner.Get<UICollider>() == null) Owner.Add<UICollider>().size = new(DrawnSize);
        _isInit = true;
        TakeSize();
        return this;
    }

    void FindParts()
    {
        spriteColorEffect = Part(IC_COLOR_EFFECT);
        go_color_effect = spriteColorEffect?.Owner;
        (spriteBackground, spriteEffectBackground, spriteColorBorder, spriteIcon) = (Part(IC_BACKGROUND), Part(IC_EFFECT_BACKGROUND), Part(IC_COLOR_BORDER), Part(IC_ICON));
        highLight = spriteHightlight = Part(IC_HIGHTLIGHT);
        labelNumber = Owner.Find(IC_NUM)?.Get<UILabel>();
        labelBroken = Owner.Find("broken")?.Get<UILabel>();
        spr_CD = Part(IC_CD);
        foreach (var hidden in (ReadOnlySpan<SceneObject?>)[spriteHightlight?.Owner, labelBroken?.Owner]) hidden?.SetActive_EX(false);
        foreach (string mark in marks)
            if (mark != IC_Right_Value) ShowMark(mark, false);
        foreach (var shown in (ReadOnlySpan<SceneObject?>)[spriteBackground?.Owner, spriteIcon?.Owner, labelNumber?.Owner]) shown?.SetActive_EX(true);
        if (labelNumber != null && _numEffectStyle is { } style) (labelNumber.effect, labelNumber.effectColor) = (style, _effectColor);
    }

    UISprite? Part(string name) => Owner.Find(name)?.Get<UISprite>();

    protected override void Started()
    {
        base.Started();
        initContainer();
    }

    // ---- showing an item

    public void setGoods(uint goodsId, uint id = 0, bool showEffect = true)
    {
        ClearData();
        (GoodsId, Id) = (goodsId, id);
        clearStrenEffect();
        SetOtherEquipTips(null);
        SetEquipNoBind(null);
        // They belong to the piece that was shown before.
        SetMallTips(null);
        ShowMark(IC_TRANS, false);
        if (GoodsConst.IsEquip(goodsId))
        {
            GoodsInfo = id != 0 ? GoodsConst.GetEquipPGoodsInfoById(id) : GoodsConst.BuildEquipPGoodsInfo(goodsId, 0, 0, 0, null);
            // A record that is only pictured carries no number.
            (GoodsId, Id, _equipVo) = (goodsId, id, BaseDataMgr.instance.getEquipVo(goodsId));
        }
        else if (id != 0 && GoodsConst.IsEquipedDeed(id, out var deed)) _goodsInfo = deed;
        else if (BaseDataMgr.instance.getGoodsVo(goodsId) is { } item) _itemVo = item;
        else if (BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsId) is { } soul) _yulingVo = soul;
        else GoodsInfo = null;
        BindTips();
    }

    void BindTips()
    {
        if (!_tipsActive || GoodsId == ItemManager.EMPTY_ICON) return;
        _popupRule = PopupRule.A_AutoRule;
        TipsManager.Instance.openTipsByGoodsId(GoodsId, this, PopupRule.A_AutoRule, null);
    }

    public void updateGoodsSprite(bool isSpecial = false)
    {
        if (!_isInit) return;
        ItemManager.Instance.InitItem(Owner, GoodsId, GoodsConst.getItemType(GoodsId), GoodsInfo, isSpecial);
        if (GoodsInfo is { } goods) setItemCount(goods.count);
    }

    public void SetItem(uint goodsId, ulong count, bool checkEmpty = true)
    {
        setGoods(goodsId);
        // The picture comes last: without a count the item is shown all the same.
        setItemCount(count, checkEmpty);
        updateGoodsSprite();
    }

    public static void SetItem(SceneObject parent, string childName, uint goodsId, ulong count)
    {
        if (parent.Find(childName) is { } child) child.GetOrAdd<ItemContainer>().initContainer().SetItem(goodsId, count);
    }

    /// <param name="checkEmpty">Without any, the cell is empty.</param>
    /// <param name="forceShow">A single one shows its number, too.</param>
    /// <param name="ShowWithBagNum">As a price: how many the player has of how many are needed.</param>
    public void setItemCount(ulong count, bool checkEmpty = true, bool forceShow = false, bool ShowWithBagNum = false, uint color = 1)
    {
        if (GoodsId == GoodsConst.EXP_GOODS_ID && count != 1) count = RoleMode.Instance.GetWorldExpAdd(count);
        _itemCount = count;
        if (count == 0 && checkEmpty)
        {
            ItemManager.Instance.InitItem(Owner, ItemManager.EMPTY_ICON);
            return;
        }
        if (labelNumber == null) return;
        if (!ShowWithBagNum)
        {
            labelNumber.text = forceShow || count > 1 ? VoUtils.GetStringValue(count).Grouped() : "";
            if (numberColor is { } plain) labelNumber.color = plain;
        }
        else
        {
            numberColor ??= labelNumber.color;
            ulong owned = GoodsMode.Instance.getGoodsCountInBag(GoodsId);
            string needed = count < 1_000_000 ? count.ToString() : count / 10000 + LanguageManager.GetWord(forceShow ? "ItemContainer_300" : "ItemContainer_400");
            labelNumber.text = forceShow || count != 0 ? $"{owned}/{needed}" : "";
            labelNumber.color = owned < count ? new(255, 0, 0) : color == 1 ? ColorConst.Color1_color : Color32.White;
        }
        labelNumber.Owner.Active = true;
    }

    public void SetGuard(uint goodsId, uint lvl)
    {
        guarderLvl = lvl;
        setGoods(goodsId);
    }

    public uint GetGuarderLvl() => guarderLvl;
    public void setEquipPos(PEquipPos? equipPos) => (this.equipPos, isSlotFound) = (equipPos, false);

    // ---- clearing

    public void Clear()
    {
        if (!_isInit) return;
        ClearData();
        foreach (string mark in (ReadOnlySpan<string>)[IC_EQUIPNOBIND, IC_ELF, IC_MALLTIPS, IC_TRANS]) ShowMark(mark, false);
        labelBroken?.Owner.SetActive_EX(false);
        setItemCount(0);
        clearStrenEffect();
        SetBind(0);
        onPress = null;
        onClick = null;
    }

    public void ClearData()
    {
        (GoodsId, Id) = (0, 0);
        (_goodsInfo, _itemVo, _equipVo, equipPos) = (null, null, null, null);
    }
}
