namespace Realm.Game.Modules.Settings;

public class MeditationControl : BaseControl<MeditationControl>
{
    public void CallStartMeditation() { }
}
