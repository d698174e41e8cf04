namespace Realm.Game.App;

public class NetworkInfoView : BaseView<NetworkInfoView>;
