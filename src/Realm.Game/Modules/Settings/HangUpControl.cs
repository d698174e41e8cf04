namespace Realm.Game.Modules.Settings;

public class HangUpControl : BaseControl<HangUpControl>;
