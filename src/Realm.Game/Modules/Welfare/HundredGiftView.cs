namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class HundredGiftView : BaseView<HundredGiftView>;
