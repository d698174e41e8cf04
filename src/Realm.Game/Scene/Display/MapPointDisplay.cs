/*
 * Shows a passage to another map as a looping effect with a name sign, and sends the player
 * through it. Create requests the effect named in the table row for ID; EffectCreated later adopts
 * it as body, hangs it under transform, adds the sign and only then reports completion.
 */
namespace Realm.Game.Scene.Display;

/// <summary>A way to another map: a light that never goes out.</summary>
public class MapPointDisplay(MapTransferVo transferVo) : BaseDisplay
{
    const float SignHeight = 3.3f;

    public uint jumpMapId;

    public MapTransferVo MapTransferVo => transferVo;

    public override void Create(OnFinish? callback, bool fast)
    {
        base.Create(callback, fast);
        // With no row, or with effect 0, nothing is requested and EffectCreated does not run from
        // here.
        if (BaseDataMgr.instance.GetDataById<SysTransPosVo>((uint)ID) is { effect: not 0 } row)
            EffectMgr.Instance.CreateMainEffect(row.effect.ToString(), Vector3.Zero, createdCallback: EffectCreated, needRotation: false);
    }

    void EffectCreated(SceneObject? effect)
    {
        if (effect == null) return;
        // Set before the check below, because ClearEffect works on body.
        body = effect;
        var done = callback;
        callback = null;
        // The display may go while the effect loads; the late effect is then cleared and the
        // callback dropped uncalled.
        if (!transform.Alive())
        {
            ClearEffect();
            return;
        }
        effect.Get<EffectControler>()?.SetLoop(true);
        AttachToParent(effect, transform);
        InitGoName();
        done?.Invoke(this);
    }

    /// <summary>Says where it leads.</summary>
    public override void InitGoName()
    {
        if (GoName.Alive() || BaseDataMgr.instance.GetDataById<SysTransPosVo>((uint)ID) is not { map_show: true } row) return;
        var sign = new SceneObject("sign", transform) { LocalPosition = new(0, SignHeight, 0) };
        GoName = HudView.Instance.AddItem(row.name, sign, HudView.Type.MapPoint, 14);
        GoName?.GetOrAdd<SceneSign>();
        GoName?.GetBelow<UILabel>()?.color = Color32.Rgb(0xFFF1C9);
    }

    /// <param name="arrived">Runs on the map behind it.</param>
    public void GoThrough(Action arrived) =>
        MapMode.Instance.changeScene((uint)transferVo.tar_Map, isBornPlace: false, transferVo.tar_tx, transferVo.tar_ty, func: arrived);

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
