namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class HangUpTipsView : BaseView<HangUpTipsView>;
