namespace Realm.Game.Modules.Settings;

public class HookRewardView : BaseView<HookRewardView>;
