namespace Realm.Game.Modules.Dungeons;

public class FastFightHelp;
