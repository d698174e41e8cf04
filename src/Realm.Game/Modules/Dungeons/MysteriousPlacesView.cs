namespace Realm.Game.Modules.Dungeons;

public class MysteriousPlacesView : BaseView<MysteriousPlacesView>;
