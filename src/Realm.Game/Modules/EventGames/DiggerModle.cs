namespace Realm.Game.Modules.EventGames;

public class DiggerModle : BaseMode<DiggerModle>;
