namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewServerCelebration_BossView : BaseView<NewServerCelebration_BossView>;
