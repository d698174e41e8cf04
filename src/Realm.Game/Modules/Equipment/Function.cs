namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>Inherited equipment: its page, and its place in the list of what is worn.</summary>
    public const int InheritedPage = 611, InheritedEquip = 647;
}
