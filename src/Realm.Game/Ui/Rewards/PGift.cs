namespace Realm.Game.Ui.Rewards;

/// <summary>Something that a draw or a gift has brought. No message carries it.</summary>
public sealed class PGift
{
    public byte type, star, bind, elemType;
    /// <summary>Of an item or a piece of equipment.</summary>
    public uint id;
    public uint num, trumpId;
}
