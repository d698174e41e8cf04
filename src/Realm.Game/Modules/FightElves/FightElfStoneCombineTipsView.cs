/*
 * Shows a worn stone, the equal ones it takes from the bag and the stone that results, and asks
 * for the merge. OpenTheView stores the stone with its recipe and opens the window only when there
 * is a recipe; UpdateInfo then fills it, and does so again on UPDATE_GOODS. Combine sends the
 * request or, with too few stones in the bag, opens the guide for that stone.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>A worn stone and two equal ones of the bag become one of the next level, which stays in its slot.</summary>
public sealed class FightElfStoneCombineTipsView : BaseView<FightElfStoneCombineTipsView>
{
    public override string url => "UI/FightElf/FightElfStoneCombineTips.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;

    [Child("now/icon")]      ItemContainer sp_now;
    [Child("now/name")]      UILabel lab_now;
    [Child("next/icon")]     ItemContainer sp_next;
    [Child("next/name")]     UILabel lab_next;
    [Child("material/icon")] ItemContainer sp_material;
    [Child("material/name")] UILabel lab_material;
    [Child("material/num")]  UILabel lab_num;
    [Child("btn_combine")]   Button btn_combine;

    PGoods? curPgoods;
    SysEquipVo? curEquipVo;
    SysSoulGemCombine? curVo;

    /// <summary>
    /// Counts the bag alone, so the worn stone is taken off the recipe's count below: 3 in the
    /// recipe means 2 here, and 2 is also the fallback without a usable count.
    /// </summary>
    static ulong Held(uint goods) => GoodsMode.Instance.getGoodsCountInBag(goods);
    /// <summary>The worn one counts, too.</summary>
    uint Needed => curVo?.combine is [_, > 0 and var count, ..] ? count.Less(1) : 2;

    public void OpenTheView(PGoods goods)
    {
        (curPgoods, curEquipVo) = (goods, goods.EquipRow);
        curVo = curEquipVo == null ? null : BaseDataMgr.instance.GetDataById<SysSoulGemCombine>(curEquipVo.combine);
        if (curVo != null) OpenView();
    }

    public override void Init() => btn_combine.onClick = _ => Combine();
    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => UpdateInfo();
    public override void OnReturn() => btn_combine.PressByKey();

    public override void DataUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) UpdateInfo();
    }

    void UpdateInfo()
    {
        if (curEquipVo == null || curVo == null) return;
        uint id = (uint)curEquipVo.id;
        sp_now.Show(id);
        sp_material.Show(id);
        sp_next.Show(curVo.target);
        lab_now.text = lab_material.text = NameOf(curEquipVo);
        lab_next.text = NameOf(BaseDataMgr.instance.getEquipVo(curVo.target));
        // With 1 in the bag and 2 needed this reads 1/2 in the bad colour.
        lab_num.text = $"{(Held(id) < Needed ? "[c=bad]" : "[c=good]")}{Held(id)}/{Needed}";
    }

    static string NameOf(SysEquipVo? stone) => stone == null ? "" : $"{stone.name} {Word("FightElf.Level", stone.name3)}";

    void Combine()
    {
        if (curPgoods == null || curVo == null) return;
        // The worn stone is named by its own id, since goodsId is the same for equal stones.
        if (Held(curPgoods.goodsId) >= Needed) FightElfControl.Instance.Sen_14_75(curVo.id, [curPgoods.id], 1);
        else GoodsGuideToGetView.Instance.OpenTheView(curPgoods.goodsId);
        // Closes after either branch, without waiting for an answer.
        CloseView();
    }
}
