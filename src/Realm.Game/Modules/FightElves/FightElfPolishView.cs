/*
 * Shows one worn piece at a time on a carousel, with up to five polish lines, and sends the
 * request that rolls the chosen line anew. A change of place goes through ChangeEquip, which finds
 * the piece and clears the choice, then UpdateInfo, which redraws everything, and last UdpateItem,
 * which works out the price. Polish only sends; the new values come back through FightElfMode as
 * UPDATE_POLISH, and the page is drawn again from the worn list.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>A worn piece with all its stars has a line of its polish rolled anew.</summary>
public sealed class FightElfPolishView : FightElfPage<FightElfPolishView>
{
    /// <summary>
    /// Lines also bounds the places offered at opening: a piece of place 6 is passed over there.
    /// </summary>
    const int Lines = 5, AllStars = 5, FirstGrade = 4;

    [Child("stage/elf")]             EffectSlot elf;
    [Child("item")]                  ItemContainer item;
    [Child("item/name")]             UILabel lab_name;
    [Child("btn_polish")]            Button btn_polish;
    [Child("go_none")]               SceneObject go_none;
    [Child("go_desc")]               SceneObject go_desc;
    [Child("grid_pro")]              SceneObject grid_pro;
    [Child("go_material")]           Cost go_material;
    [Child("icon")]                  UISprite icon;
    [Child("scrollview/scrollview")] SceneObject ring;
    [Child("btn_left")]              Button btn_left;
    [Child("btn_right")]             Button btn_right;
    [Child("effect")]                EffectSlot effect;

    Carousel scrollview = null!;
    readonly List<(UILabel Label, UIToggle Tog, UISlider Bar)> lines = [];
    PGoods? curPgoods;
    /// <summary>
    /// Follows curPgoods, but only UpdateInfo sets it, so whoever changes curPgoods has to call
    /// that before CanPolish or the price is read.
    /// </summary>
    SysEquipVo? curEquipVo;
    /// <summary>The chosen line, from 1; 0 for none.</summary>
    uint curSellect;
    uint costId, costNum;

    bool CanPolish => curEquipVo?.StarCount == AllStars;

    public override void Init()
    {
        scrollview = Carousel.On(ring, ChangeEquip);
        (btn_left.onClick, btn_right.onClick) = (_ => scrollview.Turn(-1), _ => scrollview.Turn(1));
        for (int i = 0; i < Lines; i++)
        {
            // Declared inside the loop so that each handler keeps its own number; i is shared by
            // all of them and would be 5 by the time they run. It is one above the index because 0
            // means that no line is chosen.
            uint line = (uint)i + 1;
            var node = grid_pro.Find(i.ToString())!;
            lines.Add((node.Find("label")!.Get<UILabel>()!, node.Find("tog")!.Get<UIToggle>()!, node.Find("bar")!.Get<UISlider>()!));
            lines[i].Tog.onChange = on =>
            {
                if (!on) return;
                curSellect = line;
                UdpateItem();
            };
        }
        btn_polish.onClick = _ => Polish();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(FightElfMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // A piece without a row drops out too, as a comparison with null is false. The first piece
        // with all stars is preferred, then the first of any, then place 1 even if it is empty.
        var worn = FightElfMode.WornByPlace.FindAll(piece => piece.EquipRow?.pos <= Lines);
        var first = worn.Find(piece => piece.EquipRow?.StarCount == AllStars) ?? worn.FirstOrDefault();
        uint place = (uint)(first?.EquipRow?.pos ?? 1);
        // The carousel has to be turned first: for an empty place UpdateInfo takes the icon and
        // name from scrollview.Current.
        scrollview.Show(place);
        ChangeEquip(place);
    }

    public override void DataUpdated(object sender, int code)
    {
        // A change in the bag touches only the cost, so the lines and the choice are left alone.
        if (sender is GoodsMode && code == GoodsMode.UPDATE_GOODS) UdpateItem();
        else if (sender is FightElfMode && code == FightElfMode.UPDATE_POLISH)
        {
            // Looked up again by id, so that a piece no longer worn leaves the page empty. The
            // chosen line is kept, and the same one can be rolled again at once.
            curPgoods = curPgoods == null ? null : FightElfMode.Worn.Find(piece => piece.id == curPgoods.id);
            UpdateInfo();
            effect.Play("10502", 1);
        }
    }

    public override void OnReturn() => btn_polish.PressByKey();

    void ChangeEquip(uint pos)
    {
        curSellect = 0;
        curPgoods = FightElfMode.Worn.Find(piece => piece.EquipPlace == pos);
        UpdateInfo();
    }

    void UpdateInfo()
    {
        elf.Show(Elf.Figure, true);
        // Must come before CanPolish is read below. A piece with four stars, for example, shows
        // go_desc in place of the button and the cost.
        curEquipVo = curPgoods?.EquipRow;
        icon.spriteName = curEquipVo == null ? "zl_pos" + scrollview.Current : "";
        item.Show(curPgoods);
        lab_name.text = curEquipVo == null ? VoUtils.GetElfEquipPosName((int)scrollview.Current)
            : GoodsConst.ConvertColorFormat(curEquipVo.color, true) + curEquipVo.name;
        (go_none.Active, grid_pro.Active) = (curEquipVo == null, curEquipVo != null);
        (btn_polish.Owner.Active, go_material.Owner.Active, go_desc.Active) = (CanPolish, CanPolish, curEquipVo != null && !CanPolish);
        var polish = curPgoods?.EquipData?.polishAttrs ?? [];
        foreach (var (i, (label, tog, bar)) in lines.Index())
        {
            // A piece may have fewer than five terms; the remaining lines show a fixed text
            // without bar or toggle.
            var term = i < polish.Count ? polish[i] : null;
            (tog.Owner.Active, bar.Owner.Active) = (term != null && CanPolish, term != null);
            if (term == null)
            {
                label.text = Word("FightElfPolishView_100");
                continue;
            }
            // The limit depends on the grade: grade 6 reads value6 of the term. The text takes its
            // colour from the term itself, while the bar shows how near the value comes: 45 of 60
            // gives 0.75. A limit of 0 would divide by zero, hence the check below.
            uint most = Elf.GetMax(term.attrId, curEquipVo!.grade);
            label.text = $"{Elf.GetAttrColor(term.attrId)}{Line(term.attrKey, term.attrVal)}[-]   {Word("FightElf.Most", VoUtils.GetAttr(most, term.attrKey))}";
            bar.value = most == 0 ? 0 : (float)term.attrVal / most;
        }
        if (curSellect == 0 && CanPolish)
        {
            curSellect = 1;
            lines[0].Tog.Set(true, notify: false);
        }
        UdpateItem();
    }

    void UdpateItem()
    {
        // Cleared first because GetConst leaves both untouched when it finds no price; the last
        // piece's price would otherwise stay.
        costId = costNum = 0;
        if (curPgoods == null || curEquipVo == null) return;
        GetConst(curPgoods.pos, (uint)curEquipVo.grade, ref costId, ref costNum);
        if (costId != 0) go_material.Show(costId, costNum);
    }

    /// <summary>The first price is that of grade 4. Where there is none, both stay as they are.</summary>
    public void GetConst(byte pos, uint attrPos, ref uint goodsId, ref uint goodsNum)
    {
        if (BaseDataMgr.instance.GetDataById<SysPolishPrice>(pos) is not { } row) return;
        (uint, uint)[] prices = [(row.goods1, row.goodsnum1), (row.goods2, row.goodsnum2), (row.goods3, row.goodsnum3), (row.goods4, row.goodsnum4),
            (row.goods5, row.goodsnum5), (row.goods6, row.goodsnum6), (row.goods7, row.goodsnum7)];
        // Despite its name, attrPos receives the grade: 4 gives index 0 and goods1, 10 gives index
        // 6 and goods7, and anything outside that range sets nothing.
        int at = (int)attrPos - FirstGrade;
        if (at >= 0 && at < prices.Length) (goodsId, goodsNum) = prices[at];
    }

    void Polish()
    {
        // ChangeEquip leaves the choice at 0 for a piece without all its stars, which stops the
        // request here.
        if (curPgoods == null || curSellect == 0) return;
        // If the bag holds too little, the guide for the missing goods opens instead of a request.
        // A costId of 0 means that no price was found, and then nothing is checked here.
        if (costId != 0 && Held(costId) < costNum) GoodsGuideToGetView.Instance.OpenTheView(costId);
        else FightElfControl.Instance.Send_14_67(curPgoods.id, [curSellect]);
    }
}
