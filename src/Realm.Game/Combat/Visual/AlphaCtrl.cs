using Realm.Engine.Motion;

namespace Realm.Game.Combat.Visual;

/// <summary>Fades all that an effect draws, each part from how opaque it was at first.</summary>
public sealed class AlphaCtrl : Component
{
    [OwnState] readonly Dictionary<IAlpha, float> dic = [];
    [OwnState] bool isInit;

    public void Init()
    {
        if (isInit) return;
        isInit = true;
        foreach (var part in Owner.AllBelow<DrawnComponent>().OfType<IAlpha>()) dic[part] = part.Alpha;
    }

    public void SetAlpha(float a)
    {
        Init();
        foreach (var (part, alpha) in dic) part.Alpha = alpha * a;
    }
}
