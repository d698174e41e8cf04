namespace Realm.Game.Scene.Control;

/// <summary>Keeps a pet at its master's side and lets it fight along.</summary>
public class PetAiController(ActionDisplay display) : BaseAIController(display)
{
    public void DoDeath() { } // TODO
}
