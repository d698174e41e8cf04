namespace Realm.Game.Login;

public class UpdateAnnounceControl : BaseControl<UpdateAnnounceControl>;
