namespace Realm.Game.Modules.Dungeons;

// The button that tells of experience contracts.
public sealed partial class ExpCopyBattleView
{
    const int ContractLevel = 84;
    const uint ContractShells = 1000, BestContract = 120005, ContractBonuses = 1144, PlainBonus = 5;
    const string ContractIcon = "160026", ContractEffect = "30060";

    [Child("btn_pig")]            Button btn_pig;
    [Child("btn_pig/background")] UISprite pigIcon;
    [Child("btn_pig/lab_add")]    UILabel pigBonus;
    [Child("btn_pig/light")]      EffectSlot pigEffectGo;

    void UpdateBtnPigState()
    {
        btn_pig.Owner.Active = MeVo.instance.Level >= ContractLevel && MapParser.Instance.IsExpCopy
            && RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.caibei) >= ContractShells;
        if (!btn_pig.Owner.Active) return;
        pigIcon.SetItemIcon(ContractIcon);
        pigIcon.grey = GoodsMode.Instance.GetGoodsNum(BestContract) == 0 && SynthesisMode.Instance.GetGuaderCount(BestContract) == 0;

        uint active = SpriteDeedDModel.Instance.msg.deedList.Select(worn => worn.deed.goodsId).Where(IsContract).DefaultIfEmpty().Max();
        bool waits = active == 0
            && ExpContractTipsView.Instance.pigIdList.Exists(id => GoodsMode.Instance.GetPGoodsByGoodsId((uint)id) != null);
        btn_pig.text = Word(active != 0 ? "ExpCopyBattleView_2600" : waits ? "ExpCopyBattleView_2500" : "ExpCopyBattleView_2400");
        pigBonus.text = active == 0 ? "" : $"{BonusOf(active)}%";
        btn_pig.onClick = waits ? OnClickUnusedContract : OnClickContract;
    }

    static bool IsContract(uint goodsId) =>
        BaseDataMgr.instance.getGoodsVo(goodsId)?.name.Contains(Word("ExpCopyBattleView_2300"), StringComparison.Ordinal) == true;

    static uint BonusOf(uint contract) => BaseDataMgr.instance.GetDataById<SysMiscClient>(ContractBonuses)?.num
        .LastOrDefault(row => row is [var id, _, ..] && id == contract)?[1] ?? PlainBonus;

    public void ShowPigEffect(bool state) => pigEffectGo.Show(ContractEffect, state);

    void OnClickContract(SceneObject go)
    {
        ExpContractTipsView.Instance.OpenView();
        ShowPigEffect(false);
    }

    void OnClickUnusedContract(SceneObject go)
    {
        GoodsView.Instance.OpenView();
        ShowPigEffect(false);
    }
}
