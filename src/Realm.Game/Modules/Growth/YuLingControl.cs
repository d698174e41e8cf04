namespace Realm.Game.Modules.Growth;

public class YuLingControl : BaseControl<YuLingControl>;
