namespace Realm.Game.Modules.Wardrobe;

public class ClosetControl : BaseControl<ClosetControl>;
