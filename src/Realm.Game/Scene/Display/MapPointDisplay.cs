namespace Realm.Game.Scene.Display;

/// <summary>A way to another map: a light that never goes out.</summary>
public class MapPointDisplay(MapTransferVo transferVo) : BaseDisplay
{
    public uint jumpMapId;

    public MapTransferVo MapTransferVo => transferVo;

    public override void Create(OnFinish? callback, bool fast)
    {
        base.Create(callback, fast);
        if (BaseDataMgr.instance.GetDataById<SysTransPosVo>((uint)ID) is { effect: not 0 } row)
            EffectMgr.Instance.CreateMainEffect(row.effect.ToString(), Vector3.Zero, createdCallback: EffectCreated, needRotation: false);
    }

    void EffectCreated(SceneObject? effect)
    {
        if (effect == null) return;
        body = effect;
        var done = callback;
        callback = null;
        if (!transform.Alive())
        {
            ClearEffect();
            return;
        }
        effect.Get<EffectControler>()?.SetLoop(true);
        AttachToParent(effect, transform);
        done?.Invoke(this);
    }

    void ClearEffect()
    {
        if (body.Alive()) body.Get<EffectControler>()?.Clear(true);
    }

    public override void Dispose()
    {
        ClearEffect();
        base.Dispose();
    }
}
