using System.Collections;

namespace Realm.Game.App;

/// <summary>Prepares what the picture needs, beside the start and a step a frame.</summary>
public sealed class InitManager : Component
{
    protected override void Started() => Platform.Tasks.Start(Prepare(), Owner.Scope);

    IEnumerator Prepare()
    {
        yield return null;
        ModelEffectManager.Init();
        yield return null;
        Owner.GetOrAdd<QualityMgr>();
    }
}
