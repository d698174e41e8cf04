namespace Realm.Game.Common.Consts;

/// <summary>Speeds of pushed actors.</summary>
public static class SpeedConst
{
    public const int PlayerHurtBackMoveSpeed = 4;
}
