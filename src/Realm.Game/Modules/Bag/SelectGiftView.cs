namespace Realm.Game.Modules.Bag;

public class SelectGiftView : BaseView<SelectGiftView>;
