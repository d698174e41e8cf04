namespace Realm.Game.Hud;

/// <summary>What a place of departure explains to who lingers on it; no place has an explanation yet.</summary>
[Unbuilt]
public class TeleportView : BaseView<TeleportView>
{
    public void ShowGuide(uint[] param) { }
}
