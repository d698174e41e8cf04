namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class CopyFailView : BaseView<CopyFailView>;
