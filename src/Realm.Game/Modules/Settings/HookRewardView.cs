namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class HookRewardView : BaseView<HookRewardView>;
