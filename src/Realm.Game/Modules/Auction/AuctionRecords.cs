namespace Realm.Game.Modules.Auction;

/// <summary>A lot as a list holds it, with the page on which the server has sent it.</summary>
public sealed class NewPAuctionHouse(PAuctionHouse pAuctionHouse, byte page)
{
    public PAuctionHouse pAuctionHouse = pAuctionHouse;
    public byte page = page;
}

/// <summary>A number with its name: a type of goods, or a grade.</summary>
public sealed class TypeInfo(uint type, string name)
{
    public uint type = type;
    public string type_name = name;
}

/// <summary>The grades of one kind of goods.</summary>
public sealed class ScreeningInfo(uint type, uint SubType, List<TypeInfo> list)
{
    public uint type = type, SubType = SubType;
    public List<TypeInfo> list = list;
    public byte filter;
    public string type_name = "";
}

/// <summary>What goods of a kind are sold for.</summary>
public sealed class SellVo
{
    public ushort num;
    public uint minPrice, maxPrice, avePrice;
}
