namespace Realm.Game.Modules.Dungeons;

public class CopyEnterView : BaseView<CopyEnterView>;
