using System.Buffers;

namespace Realm.Engine.Assets;

/// <summary>Arrays for pixels on their way to the card, used again and again until the scene changes.</summary>
public static class PixelRoom
{
    static ArrayPool<uint> arrays = ArrayPool<uint>.Create();

    /// <summary>The array may be longer.</summary>
    public static uint[] Rent(int length) => arrays.Rent(length);

    public static void Return(uint[] pixels) => arrays.Return(pixels);

    internal static void Forget() => arrays = ArrayPool<uint>.Create();
}
