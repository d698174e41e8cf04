namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class activityPromptView : BaseView<activityPromptView>;
