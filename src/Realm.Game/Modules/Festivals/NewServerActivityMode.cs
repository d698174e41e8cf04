namespace Realm.Game.Modules.Festivals;

public class NewServerActivityMode : BaseMode<NewServerActivityMode>;
