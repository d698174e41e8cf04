namespace Realm.Game.Modules.Welfare;

public class HundredGiftView : BaseView<HundredGiftView>;
