namespace Realm.Game.Modules.Wars.WorldServer;

[Unbuilt]
public class ServerActivityView : BaseView<ServerActivityView>;
