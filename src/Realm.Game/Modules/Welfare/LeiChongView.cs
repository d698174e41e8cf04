namespace Realm.Game.Modules.Welfare;

public class LeiChongView : BaseView<LeiChongView>;
