namespace Realm.Game.Modules.Settings;

public class HangUpMainView : BaseView<HangUpMainView>;
