/*
 * Keeps at most one effect object for each buff on an actor and flashes its body when it is hit.
 * SetBuffEffect hides or shows an effect that exists and otherwise asks the Stage or EffectMgr for
 * one. The finished object arrives through LoadBuffEffect, which alone enters it in buffEffDic.
 * ShowBuffEffect goes through all buffs of the role again, as is done after a new body has loaded.
 * The flash is a coroutine of its own and shares nothing with the effects but the body.
 */
using System.Collections;

namespace Realm.Game.Scene.Display;

// Effects of the buffs that it carries, and the flash when it is hit.
public partial class ActionDisplay
{
    static readonly Color32[] hitFlash =
    [
        ColorConst.BeAttackStep1Color, ColorConst.BeAttackStep1Color, ColorConst.BeAttackStep2Color, ColorConst.BeAttackStep2Color,
        ColorConst.BeAttackStep2Color, ColorConst.BeAttackStep2Color, ColorConst.BeAttackStep1Color, ColorConst.BeAttackStep1Color, Color32.White,
    ];

    public Dictionary<uint, SceneObject> buffEffDic = [];
    public CoroutineTask? StartShowModelBeAttackedEffectTask;

    /// <summary>Shows or hides what a buff looks like; answers the buff's record.</summary>
    /// <param name="clear">Hidden for good, not only for now.</param>
    public SysBuffVo? SetBuffEffect(uint buffID, bool state, bool clear, uint level)
    {
        var buff = BaseDataMgr.instance.GetSysBuffVo(buffID, level);
        if (buff is null or { effect: 0 }) return buff;
        bool known = buffEffDic.TryGetValue(buffID, out var shown);
        // Hiding without clear only switches the object off and keeps its entry, so that showing
        // the buff again needs no new effect.
        if (!state)
        {
            if (known && clear)
            {
                PutBack(shown);
                buffEffDic.Remove(buffID);
            }
            else if (shown.Alive()) shown.Active = false;
        }
        else if (known && !shown.Alive()) buffEffDic.Remove(buffID);
        else if (shown.Alive()) shown.Active = !(BaseRoleVo is { } role && (role.isHide || NoBeFind));
        else if (Stage is { } stage)
            stage.ShowBuff(this, buff.effect, BuffHeight(buff, GetDisplayHeight()), made => LoadBuffEffect(made, buffID));
        else if (box.Alive() && gameObject.Alive()) CreateBuffEffect(buffID, buff);
        return buff;
    }

    /// <summary>At the feet, in the middle, or over the head.</summary>
    float BuffHeight(SysBuffVo buff, float height) =>
        buff.eff_position switch { 3 => 0.1f, 2 => height * 0.5f, _ => height + (this is RoleDisplay ? 0.2f : 0.1f) };

    void CreateBuffEffect(uint buffID, SysBuffVo buff)
    {
        // The box is unscaled: a height of 2 at a ScaleN of 1.5 gives 3, so an effect sits at 0.1,
        // at 1.5, or at 3.1 over the head, 3.2 for a RoleDisplay.
        float y = BuffHeight(buff, box!.size.Y * ScaleN);
        // Shifts the effect along the camera's line of sight by the Layer. For a buff that can
        // turn, this depth goes to X with its sign reversed: a Z of -0.5 becomes an X of 0.5.
        var nearer = MyCamera.MainCameraForward * -Layer;
        y += nearer.Y;
        EffectMgr.Instance.CreateMainFollowEffect($"{buff.effect}", gameObject!,
            buff.can_turn ? new(-nearer.Z, y, 0) : new(nearer.X, y, nearer.Z), autoDestroy: false,
            createdCallBack: made => LoadBuffEffect(made, buffID), rotationForMain: !buff.can_turn, needCheckIsMirror: buff.can_turn);
    }

    public void LoadBuffEffect(SceneObject? obj, uint buffID)
    {
        // The entry is made only on arrival, so two requests for one buff can be under way
        // together; the later one to arrive replaces the earlier, which is put back here.
        if (buffEffDic.Remove(buffID, out var old)) PutBack(old);
        if (!obj.Alive()) return;
        // Much can have happened since it was asked for.
        if (IsDetroyed || BaseRoleVo?.GetBuffForBuffId(buffID) == null)
        {
            PutBack(obj);
            return;
        }
        buffEffDic[buffID] = obj;
        if (NoBeFind) obj.Active = false;
        obj.Get<EffectControler>()?.UpdateBuffQuality(this == AppMap.Instance.me);
    }

    void PutBack(SceneObject? effect)
    {
        if (!effect.Alive()) return;
        if (Stage != null) effect.Destroy();
        else effect.Get<EffectControler>()?.Clear(true);
    }

    public void ShowBuffEffect()
    {
        if (BaseRoleVo is not { } role) return;
        for (int i = 0; i < role.BufferCount; i++)
            if (role.GetBuff(i) is { } buff) SetBuffEffect(buff.id, true, true, buff.level);
    }

    public void RemoveAllBuffEffect()
    {
        // Effects still being made are not in the dictionary yet; LoadBuffEffect decides on them
        // when they arrive, by whether the role still has the buff.
        foreach (var effect in buffEffDic.Values)
            if (effect.Alive()) effect.Destroy();
        buffEffDic.Clear();
    }

    public void InitAllBuffEffect() => RemoveAllBuffEffect();

    // ---- being hit

    public void StartShowModelBeAttackedEffect()
    {
        // Without this, two runs would colour the same body in turn; a new hit starts the flash
        // from its first colour.
        if (StartShowModelBeAttackedEffectTask is { } running) CoroutineManager.StopCoroutine(running);
        StartShowModelBeAttackedEffectTask = CoroutineManager.StartCoroutine(ShowModelBeAttackedEffect());
    }

    public IEnumerator ShowModelBeAttackedEffect()
    {
        // One colour for each step of the coroutine, ending in white.
        foreach (var color in hitFlash)
        {
            ModelEffectManager.ShowSpriteColorEffect(body, color);
            yield return null;
        }
    }

    public void EndModelColorEffect() => ModelEffectManager.RemoveSpriteColorEffect(body);
}
