namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The rewards for who fells a boss first.</summary>
    public const int FirstVictories = 485;

    /// <summary>The celebration of a new server, with its pages.</summary>
    public const int Celebration = 483, CelebrationRecharge = 486, CelebrationWedding = 487, CelebrationBloodline = 488, CelebrationWheel = 489;

    public const int Welcome = 566;
}
