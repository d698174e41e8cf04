/*
 * Binds tip handlers to cells and widgets, and picks the window that explains given goods. Goods
 * take two steps: openTipsByGoodsId installs a click handler by kind, and at the click that
 * handler reads the cell's current content. ShowGoodsTips and the equipment click both wrap their
 * input in a Question for Explain, which sends equipment to ExplainEquipment, guardians to
 * ExplainGuardian and ordinary items to ShowDetail. Monsters, texts and activities skip this path:
 * their handlers capture the data at registration and open their window directly.
 */
namespace Realm.Game.Ui.Tips;

/// <summary>Gives widgets their tips, and knows which window explains which goods. It keeps nothing itself.</summary>
public class TipsManager : Singleton<TipsManager>
{
    /// <summary>Goods that are to be explained.</summary>
    /// <param name="Goods">Their record, where there is one.</param>
    /// <param name="ByClick">Asked by the click handler of an equipment cell: only that reaches the rarer kinds, or buttons.</param>
    readonly record struct Question(uint GoodsId, ItemContainer? Cell, Vector3 At, PGoods? Goods, bool IsSource, bool ShowAccess,
        bool ByClick);

    // ---- goods

    /// <summary>A click on the cell explains whatever it shows by then.</summary>
    public void openTipsByGoodsId(uint goodsId, ItemContainer? itemContainer, PopupRule popupRule, PGoods? pgoods)
    {
        if (IsMissing(itemContainer)) return;
        // Cells can be registered repeatedly, and a delegate keeps duplicates. Without these
        // removals a second += would run the same handler twice for one click.
        itemContainer.onClick -= OnEquiptTipsBtnClick;
        itemContainer.onClick -= OnGuardTipsBtnClick;
        itemContainer.onClick -= OnYuLingTipsBtnClick;
        // The id only chooses the handler. Equipment and plain items replace whatever the click
        // did before, while the two kinds between them add to it. Equipment whose cell has
        // equipTipsModeClick off goes on to the later branches.
        if (GoodsConst.IsEquip(goodsId) && itemContainer.equipTipsModeClick)
            (itemContainer.onClick, itemContainer.onPress) = (OnEquiptTipsBtnClick, null);
        else if (GoodsConst.IsGuard(goodsId))
        {
            itemContainer.onClick += OnGuardTipsBtnClick;
            itemContainer.onPress = null;
        }
        else if (GoodsConst.IsYuLing(goodsId)) itemContainer.onClick += OnYuLingTipsBtnClick;
        else itemContainer.onClick = OnItemClick;
    }

    static void OnItemClick(SceneObject go) => go.Get<ItemContainer>()?.TryOpenTips();

    public void ShowGoodsTips(uint goodsId, ItemContainer itemContainer, PopupRule popupRule, object? data, int istyle, bool isSource,
        bool showAccess) => Explain(new(goodsId, itemContainer, itemContainer.Owner.Position, data as PGoods, isSource, showAccess, false));

    /// <summary>Explains goods beside a point of the screen, where there is no cell.</summary>
    public void ShowGoodsTips(uint goodsId, Vector3 at, PGoods? goods = null, bool isSource = false) =>
        Explain(new(goodsId, null, at, goods, isSource, ShowAccess: true, ByClick: false));

    public void OnEquiptTipsBtnClick(SceneObject e)
    {
        // A cell without a goods record ignores the click, so every question asked with ByClick
        // carries a record.
        if (e.Get<ItemContainer>() is { GoodsInfo: { } goods } cell)
            Explain(new(goods.goodsId, cell, e.Position, goods, IsSource: false, ShowAccess: true, ByClick: true));
    }

    public void OnGuardTipsBtnClick(SceneObject go)
    {
        // Needs no goods record: the id comes from the cell itself, and ExplainGuardian passes 0
        // for the record's id when there is none.
        if (go.Get<ItemContainer>() is { } cell) ExplainGuardian(cell.GoodsId, cell, go.Position);
    }

    public void OnYuLingTipsBtnClick(SceneObject obj)
    {
        if (obj.Get<ItemContainer>() is { YuLingVo: not null } cell)
            YuLingItemTip.Instance.InitOpenView(cell.GoodsId, cell.Id, YuLingView.Instance.IsOpened);
    }

    void Explain(Question asked)
    {
        // Equipment is looked up in a table of its own, so it has to leave before the item lookup
        // below. An id that counts as equipment but has no entry opens nothing.
        if (GoodsConst.IsEquip(asked.GoodsId))
        {
            if (BaseDataMgr.instance.getEquipVo(asked.GoodsId) is { } equip) ExplainEquipment(asked, equip);
            return;
        }
        // The first match wins. The random box is recognised by its id before its kind is looked
        // at, and an unknown id ends at the null case without a window.
        switch (BaseDataMgr.instance.GetDataById<SysItemVo>(asked.GoodsId))
        {
            case null: break;
            case not null when asked.GoodsId == GoodsConst.RandomBoxGoodsId:
                GoodsRandomSelectTipsView.Instance.OpenView(asked.GoodsId, 0);
                break;
            case var item when GoodsConst.IsGuard(item):
                ExplainGuardian(asked.GoodsId, asked.Cell, asked.At);
                break;
            case { Kind: ItemKind.ChooseOneBox }:
                GoodsSelectTipsView.Instance.OpenView(asked.GoodsId, 0);
                break;
            default:
                ShowDetail(asked.Goods ?? Pictured(asked.GoodsId), asked.At, asked.IsSource, asked.ShowAccess);
                break;
        }
    }

    static void ExplainEquipment(Question asked, SysEquipVo equip)
    {
        var (cell, at) = (asked.Cell, asked.At);
        // The cell's own record goes before the one that was passed in, and a record built from
        // the id is the last resort.
        var goods = cell?.GoodsInfo ?? asked.Goods ?? Pictured(asked.GoodsId);
        var state = cell?.equiptTipsState ?? EquiptTipsState.NoBtns;
        switch ((GoodsConst.EquipType)equip.type)
        {
            case GoodsConst.EquipType.WingEquip or GoodsConst.EquipType.BloodEquip:
                // This also closes the window that the next line opens, so it starts afresh with
                // the new goods.
                CloseSideTips();
                OtherEquipTipsView.Instance.OpenView(goods, at, state, asked.IsSource);
                break;
            case GoodsConst.EquipType.PetEquipt:
                if (asked.ByClick) CloseSideTips();
                PetEquiptTipsView.Instance.OpenView(equip, at, 0, goods, petEquiptType.wind, petEquiptLocation.none);
                break;
            // Asked without a click, star equipment, elf equipment and elf stones fail their
            // conditions and fall through to the general window below: with a record to
            // OpenViewByVo, without one to OpenViewById.
            case GoodsConst.EquipType.StarEquip when asked.ByClick:
                StarEquipTipsView.Instance.OpenView(goods, false, false);
                break;
            case GoodsConst.EquipType.ElfEquip when asked.ByClick:
                ElfEquipTipsView.Instance.OpenView(goods, ElfEquipTipsView.ButtonType.None, null);
                break;
            case GoodsConst.EquipType.ElfStone when asked.ByClick:
                ElfStoneTipsView.Instance.OpenView(goods, ElfStoneTipsView.ButtonType.None, null, 1);
                break;
            case var _ when asked.Goods is { } piece:
                // A click keeps the cell's state, which decides about buttons, and closes the
                // window before it opens again. Any other question gets no buttons, whatever the
                // cell says.
                if (asked.ByClick) EquiptTipsView.Instance.CloseView();
                else state = EquiptTipsState.NoBtns;
                EquiptTipsView.Instance.OpenViewByVo(piece, state, PopupRule.A_AutoRule, at.X, at.Y, 0, false, cell?.equipPos, 0, null);
                break;
            default:
                // Reached only without a record, hence never from a click. The window gets just
                // the id.
                EquiptTipsView.Instance.OpenViewById(asked.GoodsId, EquiptTipsState.NoBtns, PopupRule.A_AutoRule, at.X, at.Y,
                    cell?.equipPos, asked.IsSource);
                break;
        }
    }

    static void CloseSideTips()
    {
        EquiptTipsCompareView.Instance.CloseView();
        OtherEquipTipsView.Instance.CloseView();
    }

    /// <summary>
    /// Without a cell the level is 0, and without a goods record so is its id.
    /// </summary>
    static void ExplainGuardian(uint goodsId, ItemContainer? cell, Vector3 at) => GuardTipsView.Instance.openViewByGoodsId(
        goodsId, PopupRule.A_AutoRule, cell?.GetGuarderLvl() ?? 0, at.X, at.Y, false, cell?.GoodsInfo?.id ?? 0);

    /// <summary>The detail window, without buttons; while it is open, the second one. It also serves kinds that have no tips of their own.</summary>
    public void ShowDetail(PGoods? goods, Vector3 at = default, bool isSource = false, bool showAccess = true)
    {
        if (goods == null) return;
        // A second detail can thus be opened from the first without replacing it. The second
        // window is not given the place.
        if (GoodsDetailView.Instance.IsOpened) GoodsDetail2View.Instance.OpenView(goods, false, true, isSource, showAccess, 0, 0, true);
        else GoodsDetailView.Instance.OpenView(at, goods, false, true, isSource, showAccess, 0, 0, true);
    }

    /// <summary>A record for goods that nobody owns.</summary>
    public static PGoods Pictured(uint goodsId) => GoodsConst.BuildEquipPGoodsInfo(goodsId, 0, 0, 0, null);

    // ---- other things

    /// <summary>A press on the cell explains the monster.</summary>
    public void openTipsByMonsterId(uint monsterId, MonsterContainer? monsterContainer, PopupRule popupRule, ViewLayer layerType)
    {
        if (IsMissing(monsterContainer)) return;
        // Replaces any earlier press handler and keeps this monster's id, so a cell that changes
        // its monster must be registered again. Letting go closes the window under A_AutoRule
        // only; under another rule it stays open.
        monsterContainer.onPress = (go, pressed) =>
        {
            if (pressed) MonsterTipsView.Instance.openViewByMonsterVo(monsterId, popupRule, go.Position.X, go.Position.Y, layerType);
            else if (popupRule == PopupRule.A_AutoRule) MonsterTipsView.Instance.CloseView();
        };
    }

    /// <summary>The text shows for as long as the widget is pressed, whatever the rule.</summary>
    public void registTextTips(UIWidgetContainer wc, string text, PopupRule rule) => wc.onPress = (go, pressed) =>
    {
        // The place is read at the press, so a widget that has moved since registration still gets
        // its tip beside it. The text is the one given at registration.
        if (pressed) TextTipsView.Instance.openView(text, rule, go.Position.X, go.Position.Y);
        else TextTipsView.Instance.CloseView();
    };

    /// <summary>Without data the widget's press does nothing any more.</summary>
    public void regisetTipsByTrump(object? data, UIWidgetContainer container, PopupRule popupRule)
    {
        UIWidgetContainer.BoolDelegate? handler = data == null ? null : (_, pressed) =>
        {
            if (pressed) openTrumpTips(data, container, popupRule);
        };
        if (container is Button button) button.onPress = handler;
        else container.onPress = handler;
    }

    /// <summary>For scripts: artifacts have no tips of their own.</summary>
    public void openTrumpTips(object data, UIWidgetContainer container, PopupRule popupRule) { }

    /// <summary>Without data the widget's click does nothing any more.</summary>
    public void regiestActivityTips(SysDailyActivityVo? data, UIWidgetContainer container) =>
        container.onClick = data == null ? null : go => ActivityTipsView.Instance.openViewByVO(data, go.Position.X, go.Position.Y);

    public void regiestActivityTips(SysCrontabActivity? data, UIWidgetContainer container) =>
        container.onClick = data == null ? null : go => ActivityTipsView.Instance.openViewByVO(data, go.Position.X, go.Position.Y);

    /// <summary>A new map has been entered.</summary>
    public void CloseAllTips()
    {
        // Only the windows listed here close with a change of map; another one that should do so
        // has to be added.
        ReadOnlySpan<IView> tips =
        [
            GoodsDetail2View.Instance, GoodsDetailView.Instance, GoodsTipsView.Instance, TextTipsView.Instance, MonsterTipsView.Instance,
            EquiptTipsView.Instance, StarEquipTipsView.Instance,
        ];
        foreach (var view in tips)
            if (view.IsOpened) view.CloseView();
    }

    /// <summary>
    /// The attribute tells the compiler that the cell is not null after a false result, so callers
    /// can use it without another check.
    /// </summary>
    static bool IsMissing([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] Button? cell)
    {
        if (cell == null) Log.Warning("The cell for tips can not be null");
        return cell == null;
    }
}
