namespace Realm.Game.Modules.Marriage;

public class FlowerView : BaseView<FlowerView>;
