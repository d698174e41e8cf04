namespace Realm.Game.Modules.Settings;

/// <summary>Meditation in towns; not offered yet.</summary>
[Unbuilt]
public class MeditationMode : BaseMode<MeditationMode>
{
    public static bool IsFull;
    public bool IsOnMeditation => false;
}
