namespace Realm.Game.Modules.Settings;

public class MPAutomaticKillFight;
