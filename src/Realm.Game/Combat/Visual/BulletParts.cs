namespace Realm.Game.Combat.Visual;

/// <summary>Parts of a bullet that fly or burst for themselves.</summary>
static class BulletParts
{
    static readonly string[] names = [.. Enumerable.Range(0, 33).Select(number => $"Effect_{number}")];
    static readonly string[] heads = [.. Enumerable.Range(0, 33).Select(number => $"Effect_0{number}/Jian0{number}")];

    /// <summary>The object that holds the parts.</summary>
    public static SceneObject? Of(SceneObject bullet) => bullet.Child(0)?.Find("Effect");

    /// <summary>Counted from 0.</summary>
    public static string Name(int number) => (uint)number < (uint)names.Length ? names[number] : $"Effect_{number}";

    /// <summary>Parts that steer, counted from 1.</summary>
    public static string Head(int number) => (uint)number < (uint)heads.Length ? heads[number] : $"Effect_0{number}/Jian0{number}";
}
