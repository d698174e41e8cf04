namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class CopyPhaseView : BaseView<CopyPhaseView>;
