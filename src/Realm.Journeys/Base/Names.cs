namespace Realm.Journeys;

public enum Job { Knight = GameConst.JOB_JIAN, Mage = GameConst.JOB_FASHI, Ranger = GameConst.JOB_CHIKE }

/// <summary>The maps that most journeys cross.</summary>
public static class Maps
{
    public const uint Town = 10001, Sunmeadow = 10002, Emberwood = 10003, GlimmerHollow = 20004;
}
