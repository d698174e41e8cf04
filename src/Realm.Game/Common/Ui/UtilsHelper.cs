namespace Realm.Game.Common.Ui;

/// <summary>
/// Children with their place, and flags in whole numbers. Bits are numbered from 1; a number beyond the width of the word
/// starts over, so that 0 is the highest bit.
/// </summary>
public static class UtilsHelper
{
    public static void AddChild(SceneObject? parent, SceneObject? child, bool activity) =>
        AddChild(parent, child, activity, Vector3.One, Vector3.Zero, Vector3.Zero);

    public static void AddChild(SceneObject? parent, SceneObject? child, bool activity, Vector3 localScale, Vector3 localPos, Vector3 localAngle)
    {
        if (!parent.Alive() || !child.Alive())
            return;
        child.SetParent(parent, keepWorldPlace: false);
        child.PlaceLocally(localPos, SceneObject.FromAngles(localAngle), localScale);
        child.SetActive_EX(activity);
    }

    /// <summary>As <see cref="AddChild(SceneObject, SceneObject, bool)"/>, at a place of the world.</summary>
    public static void AddChildW(SceneObject? parent, SceneObject? child, bool activity, Vector3 localScale, Vector3 wPos, Vector3 wAngle)
    {
        if (!parent.Alive() || !child.Alive())
            return;
        child.SetParent(parent, keepWorldPlace: false);
        child.LocalScale = localScale;
        child.Position = wPos;
        child.Angles = wAngle;
        child.SetActive_EX(activity);
    }

    /// <summary>A flat square of one unit; its renderer takes a texture and a tint.</summary>
    public static SceneObject CreateUnitMeshGo() => UnitSquare.Create();

    public static bool IsBitOne(uint num, int index) => (num & 1u << (index - 1)) != 0;
    public static uint SetBit(uint data, int index, bool v) => v ? SetBitToOne(data, index) : SetBitToZero(data, index);
    public static uint SetBitToOne(uint data, int index) => data | 1u << (index - 1);
    public static uint SetBitToZero(uint data, int index) => data & ~(1u << (index - 1));

    public static bool IsBitOneInIndex(long num, int index) => (num & 1L << (index - 1)) != 0;
    public static long SetBit(long data, int index, bool v) => v ? SetBitToOne(data, index) : SetBitToZero(data, index);
    public static long SetBitToOne(long data, int index) => data | 1L << (index - 1);
    public static long SetBitToZero(long data, int index) => data & ~(1L << (index - 1));

    /// <summary>32 characters, the lowest bit first.</summary>
    public static string UIntToBitString(uint data) => string.Create(32, data, static (text, bits) =>
    {
        for (int i = 0; i < text.Length; i++)
            text[i] = (bits >> i & 1) == 0 ? '0' : '1';
    });

    public static uint BitStringToUInt(string str)
    {
        uint data = 0;
        for (int i = 0; i < str.Length; i++)
            data = SetBit(data, i + 1, str[i] == '1');
        return data;
    }
}
