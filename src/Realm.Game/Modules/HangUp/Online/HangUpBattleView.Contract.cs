namespace Realm.Game.Modules.HangUp.Online;

// The button that reminds strong players of the experience contracts.
public sealed partial class HangUpBattleView
{
    const int ContractLevel = 84, ContractCoins = 1000;
    const uint BestContract = 120005, PercentSetting = 1144, UsualPercent = 5;
    const string ContractIcon = "160026";

    [Child("right/btn_pig")]         Button btn_pig;
    [Child("right/btn_pig/icon")]    UISprite pigIcon;
    [Child("right/btn_pig/lab_add")] UILabel pig_add;
    [Child("right/btn_pig/effect")]  EffectSlot pigEffectGo;

    /// <summary>None is worn, but one lies in the bag.</summary>
    bool leadsToBag;

    public void ShowPigEffect(bool state) => pigEffectGo.Show(Beckons, state);

    public void UpdateBtnPigState()
    {
        btn_pig.Owner.Active = MeVo.instance.Level >= ContractLevel && MapParser.Instance.IsHangUp
            && RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.caibei) >= ContractCoins;
        if (!btn_pig.Owner.Active) return;
        var deeds = SpriteDeedDModel.Instance.msg.deedList.ConvertAll(deed => deed.deed.goodsId);
        pigIcon.SetItemIcon(ContractIcon);
        btn_pig.background!.grey = GoodsMode.Instance.GetGoodsNum(BestContract) + SynthesisMode.Instance.GetGuaderCount(BestContract) == 0;
        string word = Word("HangUpBattleView_900");
        uint worn = deeds.Where(id => BaseDataMgr.instance.getGoodsVo(id)?.name.Contains(word) == true).DefaultIfEmpty().Max();
        leadsToBag = worn == 0 && ExpContractTipsView.Instance.pigIdList.Exists(id => GoodsMode.Instance.GetGoodsNum((uint)id) > 0);
        btn_pig.text =
            worn != 0 ? Word("HangUpBattleView_1200") : leadsToBag ? Word("HangUpBattleView_1100") : Word("HangUpBattleView_1000");
        pig_add.text = worn != 0 ? $"{PercentOf(worn)}%" : "";
    }

    static uint PercentOf(uint contract) => BaseDataMgr.instance.GetDataById<SysMiscClient>(PercentSetting)?.num
        .LastOrDefault(row => row is [var id, _, ..] && id == contract)?[1] ?? UsualPercent;

    void OnClickContract(SceneObject go)
    {
        if (leadsToBag) GoodsView.Instance.OpenView();
        else ExpContractTipsView.Instance.OpenView();
        ShowPigEffect(false);
    }
}
