namespace Realm.Game.Modules.Dungeons;

public class BraveChallengeControl : BaseControl<BraveChallengeControl>
{
    public void Init() { }
}
