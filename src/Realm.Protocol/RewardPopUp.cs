namespace Realm.Protocol;

/// <summary>Which window shows the goods of message 5/21. What is not listed opens the alert, too.</summary>
public static class RewardPopUp
{
    /// <summary>The usual one, in the middle of the screen.</summary>
    public const ushort Alert = 2;
    /// <summary>Lines at the edge, which leave the window usable for the next claim.</summary>
    public const ushort Lines = 6;
    public const ushort None = 7;

    // The end of a fight. Clients leave by themselves when they have read it.
    public const ushort TeamDungeon = 8, MaterialDungeon = 9, VoidInvasion = 12, BloodTask = 13, DarkBoss = 17, WorldLeader = 18, BloodRuin = 19, Tower = 20;
    /// <summary>Any other dungeon; the client treats all three alike.</summary>
    public const ushort Dungeon = 21, Dungeon2 = 25, Dungeon3 = 27;
    /// <summary>A victory after which nobody has to leave; the client treats both alike.</summary>
    public const ushort Victory = 24, Victory2 = 26;

    /// <summary>The alert two seconds later, and with a movement of its own.</summary>
    public const ushort LateAlert = 14, MovingAlert = 16;
    /// <summary>Each of them in an alert of its own.</summary>
    public const ushort Pets = 22;
    /// <summary>One after the other on the main screen.</summary>
    public const ushort MainScreen = 23;
    public const ushort BattlePass = 29;
}
