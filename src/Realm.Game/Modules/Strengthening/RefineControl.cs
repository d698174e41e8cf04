namespace Realm.Game.Modules.Strengthening;

public class RefineControl : BaseControl<RefineControl>;
