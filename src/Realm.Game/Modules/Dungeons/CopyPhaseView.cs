namespace Realm.Game.Modules.Dungeons;

public class CopyPhaseView : BaseView<CopyPhaseView>;
