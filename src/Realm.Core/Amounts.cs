namespace Realm.Core;

/// <summary>
/// Numbers without a sign that stop at 0. With a plain minus, 2 less 3 is four billion: a price, a count or a time that comes late or
/// twice is enough.
/// </summary>
public static class Amounts
{
    public static byte Less(this byte amount, uint part) => amount > part ? (byte)(amount - part) : (byte)0;

    public static ushort Less(this ushort amount, uint part) => amount > part ? (ushort)(amount - part) : (ushort)0;

    public static uint Less(this uint amount, uint part) => amount > part ? amount - part : 0;

    public static ulong Less(this ulong amount, ulong part) => amount > part ? amount - part : 0;
}
