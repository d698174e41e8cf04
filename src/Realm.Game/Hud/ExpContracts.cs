namespace Realm.Game.Hud;

/// <summary>The experience contracts, which a strong player wears as a deed: what the buttons tell that remind of them.</summary>
public static class ExpContracts
{
    public const uint Bonuses = 1144;
    public const string Icon = "160026";

    const uint FirstLevel = 84, FirstShells = 1000, PlainBonus = 5;

    public static bool AreOffered =>
        MeVo.instance.Level >= FirstLevel && RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.caibei) >= FirstShells;

    public static bool HasBest => SynthesisMode.Instance.Owned(GoodsConst.Max_EXP_Pig) > 0;

    public static bool LieInBag => ExpContractTipsView.Instance.pigIdList.Exists(static id => GoodsMode.Instance.GetGoodsNum((uint)id) > 0);

    /// <summary>The best one that is worn; 0 is none.</summary>
    /// <param name="word">A deed is a contract when its name has this word.</param>
    public static uint Worn(string word) => SpriteDeedDModel.Instance.msg.deedList.Select(worn => worn.deed.goodsId)
        .Where(id => BaseDataMgr.instance.getGoodsVo(id)?.name.Contains(word) == true).DefaultIfEmpty().Max();

    public static string BonusOf(uint worn) => worn == 0 ? "" : (BaseDataMgr.instance.GetDataById<SysMiscClient>(Bonuses)?.num
        .LastOrDefault(row => row is [var id, _, ..] && id == worn)?[1] ?? PlainBonus) + "%";
}
