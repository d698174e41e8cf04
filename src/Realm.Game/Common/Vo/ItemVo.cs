namespace Realm.Game.Common.Vo;

/// <summary>How much of a good the player has, for price lines.</summary>
public sealed class ItemVo
{
    public const byte Currency = 1;
    public const byte Counted = 2;

    public byte itemType = Currency;
    public string? icon;
    public uint num;

    /// <summary>The price of a currency, have and need of an item; red when the player lacks it.</summary>
    public string getNumStr(int need)
    {
        string shown = itemType == Currency ? need.ToString() : $"{num}/{need}";
        return num < (long)need ? ColorConst.RedText(shown) : shown;
    }
}
