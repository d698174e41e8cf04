namespace Realm.Game.Modules.Festivals.Competition;

[Unbuilt]
public class CompeteActivityView : BaseView<CompeteActivityView>;
