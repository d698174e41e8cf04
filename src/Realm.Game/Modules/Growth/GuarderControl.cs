namespace Realm.Game.Modules.Growth;

public class GuarderControl : BaseControl<GuarderControl>;
