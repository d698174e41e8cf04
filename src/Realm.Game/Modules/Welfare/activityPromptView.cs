namespace Realm.Game.Modules.Welfare;

public class activityPromptView : BaseView<activityPromptView>;
