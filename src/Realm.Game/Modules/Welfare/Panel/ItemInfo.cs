namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>A gift in the list of a page.</summary>
public sealed class ItemInfo
{
    /// <summary>Kinds: of an event whose next gift comes after a rest; for having come back; for having paid then.</summary>
    public const byte Timed = 2, ForLanding = 3, ForPaying = 4;

    public SysGiftVo giftVO = new();
    /// <summary>Its place among all gifts of its page, also those that were taken.</summary>
    public byte index;
    public byte type;
    /// <summary>When a gift of the kind <see cref="Timed"/> can be taken, by the game's clock.</summary>
    public float restTime;
    /// <summary>What the server gives; a gift of the tables says so itself.</summary>
    public List<PGoodsSimple>? reward;
    public StatusReward status;
}
