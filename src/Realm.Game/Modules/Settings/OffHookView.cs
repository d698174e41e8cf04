namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class OffHookView : BaseView<OffHookView>;
