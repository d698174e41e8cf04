namespace Realm.Game.Modules.JobChange;

public class ChangeJobTaskControl : BaseControl<ChangeJobTaskControl>;
