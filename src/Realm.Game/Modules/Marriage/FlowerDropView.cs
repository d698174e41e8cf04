namespace Realm.Game.Modules.Marriage;

public class FlowerDropView : BaseView<FlowerDropView>;
