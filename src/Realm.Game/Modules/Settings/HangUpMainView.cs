namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class HangUpMainView : BaseView<HangUpMainView>;
