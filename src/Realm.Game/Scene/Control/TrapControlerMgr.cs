/*
 * Creates the trap's controller in AddContorlers and passes frames, clicks and enabling on to it;
 * before that call trapAI is null and they pass it by.
 */
namespace Realm.Game.Scene.Control;

/// <summary>The one controller of a trap.</summary>
public class TrapControlerMgr : BaseControlerMgr
{
    public TrapAIController? trapAI;

    public override void AddContorlers(ActionDisplay display)
    {
        base.AddContorlers(display);
        trapAI = new TrapAIController(display);
    }

    public override void Update(float deltaTime) => trapAI?.Update(deltaTime);

    public void OnBeClick() => trapAI?.OnBeClick();

    public override void CtrIsEnable(bool enabled)
    {
        base.CtrIsEnable(enabled);
        trapAI?.IsEnabled = enabled;
    }
}
