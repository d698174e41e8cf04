namespace Realm.Game.Modules.Settings;

public class HangUpTipsView : BaseView<HangUpTipsView>;
