namespace Realm.Game.Modules.Wars;

public class MiningPromptView : BaseView<MiningPromptView>;
