namespace Realm.Game.Modules.Dungeons;

public class MysteriousPlacesControl : BaseControl<MysteriousPlacesControl>;
