namespace Realm.Game.Modules.Marriage;

public class MarryMainView : BaseView<MarryMainView>;
