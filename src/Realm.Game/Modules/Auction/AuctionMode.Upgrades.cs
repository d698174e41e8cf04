/*
 * Decides whether a row shows its up mark. CheackItemShowIsUp picks a test by the type in the
 * auction table, and goods without a row fail. Gear is compared here with what is worn, while
 * books, companions and alchemy goods are left to their own models.
 */
namespace Realm.Game.Modules.Auction;

// Which lots would make the player stronger.
public sealed partial class AuctionMode
{
    /// <summary>
    /// A piece with this transfer skips the check of ChangeJobLevel.
    /// </summary>
    const int AnyStage = 99;
    const uint TalentBooks = 5, SkillBooks = 3;

    public static bool CheackItemShowIsUp(uint goodsId) => LotPrices.RowOf(goodsId) is { } vo && vo.type switch
    {
        AuctionTypes.Equipment => IsBetterPiece(goodsId),
        AuctionTypes.WingGear => IsBetterWingPiece(goodsId),
        AuctionTypes.Books => vo.subtype is TalentBooks or SkillBooks && IsForMe((int)vo.jobs)
            && (BloodMode.Instance.CanUpdateTalentSkillByCostGoodsId(goodsId) || RoleSkillModel.Instance.CanUpdateRoleSkillByCostGoodsId(goodsId)),
        AuctionTypes.Companions => FightElfMode.Instance.CheckElfAuctionHhhd(goodsId),
        AuctionTypes.Alchemy => AlchemyMode.Instance.CheckUpQualityItemTip(goodsId),
        _ => false,
    };

    /// <summary>
    /// Job 0 fits every player.
    /// </summary>
    static bool IsForMe(int job) => job == 0 || job == MeVo.instance.job;

    static bool IsBetterPiece(uint goodsId)
    {
        if (BaseDataMgr.instance.getEquipVo(goodsId) is not { } piece || !IsForMe(piece.job)) return false;
        // The second lookup is used only when the first finds nothing; if both fail, the place
        // counts as empty.
        var worn = RoleMode.Instance.getEquipByPos((uint)piece.pos, piece.transfer) ?? RoleMode.Instance.getChuanSEquipByPos((uint)piece.pos);
        // Equal color is not better: worn 4 against 4 fails, 4 against 5 goes on to the stage and
        // level checks.
        if (worn?.EquipRow is { } wornRow && wornRow.color >= piece.color) return false;
        return (piece.transfer == AnyStage || MeVo.instance.ChangeJobLevel >= piece.transfer) && MeVo.instance.Level >= piece.lvl;
    }

    static bool IsBetterWingPiece(uint goodsId)
    {
        if (BaseDataMgr.instance.getEquipVo(goodsId) is not { } piece || !IsForMe(piece.job)) return false;
        if (WingMode.Instance.winginfo is not { } wings) return false;
        // Only the first entry of equip is read, and an empty list does not match.
        var worn = wings.wingEquips.Find(other => other.equip is [{ pos: var pos }, ..] && pos == piece.pos)?.EquipRow;
        // Needs a higher lvl at no lower color, or an empty place; wings.grade must reach the lvl
        // in both cases. Worn color 3, lvl 4 against color 3, lvl 5 passes at grade 5 but not at
        // 4.
        return (worn == null || piece.color >= worn.color && worn.lvl < piece.lvl) && wings.grade >= piece.lvl;
    }
}
