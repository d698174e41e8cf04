namespace Realm.Game.Scene.Control;

/// <summary>What a trap does by itself; none does anything yet.</summary>
[Unbuilt]
public class TrapAIController(ActionDisplay display) : BaseControler(display)
{
    public void OnBeClick() { }
}
