namespace Realm.Game.Common.Consts;

/// <summary>Titles that the code names.</summary>
public static class TitleConst
{
    public const uint MARRY_TITLE = 30005;
    public const uint KING_TITLE = 30065;
    public const int TYPE_LUANDOU = 6;
}
