namespace Realm.Game.Modules.Daily;

/// <summary>Activities that have rules of their own in the hub.</summary>
public static class ActivityId
{
    public const int Arena = 18, WorldBoss = 117, GuildRobbers = 138, OfflineTraining = 298, GuildParty = 423, Materials = 441,
        BloodTeamTask = 459, ExpDungeon = 484, DarkBoss = 497, MoneyTree = 509, MiningWar = 513, TrainingCamp = 561, MonsterHunt = 622;

    /// <summary>Keys of timed ones.</summary>
    public const uint PowerTransfer = 114, GuildBoss = 512;
}
