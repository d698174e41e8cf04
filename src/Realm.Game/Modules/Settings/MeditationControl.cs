namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class MeditationControl : BaseControl<MeditationControl>
{
    public void CallStartMeditation() { }
}
