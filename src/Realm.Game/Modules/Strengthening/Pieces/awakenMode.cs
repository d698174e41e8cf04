namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>The rules of awakening: which pieces may be awakened, and what may be used up for a better chance.</summary>
public sealed class awakenMode : BaseMode<awakenMode>
{
    public const int UPDATE_SYNTHESISSUCCESFUL = 10, UPDATE_SYNTHESISFAILURE = 11;

    const uint ConditionsRow = 1132;
    const int LeastSpareColor = 5;

    public static SysMiscClient? AwakenConditions => BaseDataMgr.instance.GetDataById<SysMiscClient>(ConditionsRow);

    /// <summary>The least tier, colour and stars of a piece that may be awakened; none: no piece may.</summary>
    static uint[]? Conditions => AwakenConditions?.num is [[_, _, _, ..] least, ..] ? least : null;

    public static string getCanAwakenConditions() =>
        Conditions is [var tier, var color, var stars, ..] ? Word("awakenMode_100", tier, GoodsConst.GetColorName4((int)color), stars) : "";

    public static bool CheckEquipCanAwaken(SysEquipVo? vo) => vo != null && Conditions is [var tier, var color, var stars, ..]
        && vo.transfer >= tier && vo.color >= color && vo.StarCount >= stars;

    public static bool CheckEquipAwakenMax(PGoods? p) =>
        p is { awakenLvl: not 0 } && VoUtils.GetEquipAwakenVo(p, p.awakenLvl + 1u) == null;

    public bool CanGrow(PGoods piece) => CheckEquipCanAwaken(piece.EquipRow) && IsEnoughCost(piece, false);

    /// <summary>One of the materials is enough for a red dot.</summary>
    public bool IsEnoughCost(PGoods pgoods, bool UpRate) =>
        !UpRate && VoUtils.GetEquipAwakenVo(pgoods, pgoods.awakenLvl + 1u) is { item: { } materials }
        && Array.Exists(materials, static row => row is [var goods, var need, ..]
            && GoodsMode.Instance.getGoodsCountInBag(goods) >= need);

    public List<PGoods> GetEquipCompose(SysEquipVo vo) =>
        GoodsMode.Instance.GetEquipListInBag(false).FindAll(piece => !CheckEquipCanBeAwaken(vo, piece));

    /// <returns>True for a piece that may NOT be used up: too plain, too good, or made for another job or a higher tier.</returns>
    public bool CheckEquipCanBeAwaken(SysEquipVo CurVo, PGoods pg) => !(
        pg.EquipRow is { EquipKind: GoodsConst.EquipType.Common } row
        && GoodsConst.GetEquipColorInt(pg) >= LeastSpareColor
        && RoleMode.Instance.getEquipByPos((uint)row.pos, row.transfer)?.EquipRow is { } worn && row.StarCount <= worn.StarCount
        && row.job == MeVo.instance.job && row.transfer <= CurVo.transfer);

    public void OnSynthesisSuccessful(SmeltAwakenMsg_14_71 msg) =>
        DataUpdate(msg.isSuccess ? UPDATE_SYNTHESISSUCCESFUL : UPDATE_SYNTHESISFAILURE);
}
