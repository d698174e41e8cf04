namespace Realm.Game.Modules.Dungeons;

public class CopyFailView : BaseView<CopyFailView>;
