/*
 * Keeps the title ids and times the server sent, asks it for changes, and draws a title record on
 * a node. UpdateTitleList replaces both lists and then notifies listeners, while the worn title
 * lives in MeVo. Both SetTitleTools methods end in Draw, which shows one of three child nodes and
 * leaves effects to Animate, whose callback may arrive after a newer request.
 */
using System.Globalization;

namespace Realm.Game.Modules.Roles;

// Titles that the player owns, the one that is worn, and how a title is drawn.
public sealed partial class RoleMode
{
    const byte PutOn = 1, PutOff = 2;

    public List<uint> titleList = [];
    public List<PKeyValue> titleTimeInfo = [];

    public void RequestTitleList() => Send(Module_42.write_42_1());
    public void PutOnTitle(uint titleId) => Send(Module_42.write_42_2(PutOn, titleId));
    public void PutOffTitle(uint titleId) => Send(Module_42.write_42_2(PutOff, titleId));

    /// <summary>
    /// An empty worn list reads as 0, and setting 0 empties it again. The setter only replaces the
    /// list in MeVo; asking the server is left to PutOnTitle and PutOffTitle.
    /// </summary>
    public uint CurTitle
    {
        get => MeVo.instance.titleList is [var worn, ..] ? worn : 0;
        set => MeVo.instance.titleList = value == 0 ? [] : [value];
    }

    public bool IsCurTitle(uint titleId) => MeVo.instance.titleList.Contains(titleId);
    public bool HaveTitle(uint titleId) => titleList.Contains(titleId);
    public uint GetExpireTime(uint titleId) => titleTimeInfo.Find(time => time.key == titleId)?.val ?? 0;

    public void UpdateTitleList(TitleInfoMsg_42_1 data)
    {
        // Both fields are replaced before the notice goes out, so listeners find ids and times of
        // the same message.
        titleList = data.ids;
        titleTimeInfo = data.lastInfo;
        DataUpdate(UPDATE_TITLE_LIST);
    }

    public void UpdateTitlePutOnOff() => DataUpdate(UPDATE_TITLE_LIST);

    /// <summary>Draws a title as text, picture or effect on a node made for it. False, and nothing to see, when it has none of them.</summary>
    public static bool SetTitleTools(SceneObject go, SysTitleVo titleVo, UIWidget? effectTarget, bool on) =>
        Draw(go, titleVo, effectTarget, on, EffectHeight);

    /// <summary>
    /// Differs from SetTitleTools only for title 30076, whose effect sits at -13 instead of 13;
    /// text and pictures ignore the height.
    /// </summary>
    public static bool SetTitleTools_ForView(SceneObject go, SysTitleVo titleVo, UIWidget? effectTarget, bool on) =>
        Draw(go, titleVo, effectTarget, on, titleVo.id == HangingTitle ? -EffectHeight : EffectHeight);

    const float EffectHeight = 13;
    const int HangingTitle = 30076;
    const uint Text = 1, Picture = 2, Effect = 3;

    public static bool HasLook(SysTitleVo titleVo) => titleVo.res_type switch
    {
        Text => titleVo.name.Length > 0,
        Picture or Effect => titleVo.res_id != 0,
        _ => false,
    };

    static bool Draw(SceneObject go, SysTitleVo titleVo, UIWidget? effectTarget, bool on, float height)
    {
        // A picture title with res_id 0 has no look, so its kind becomes 0 and the whole node is
        // switched off.
        uint kind = HasLook(titleVo) ? titleVo.res_type : 0;
        go.Active = kind != 0;
        if (kind == 0) return false;
        var (name, image, effect) = (go.Find("0/name"), go.Find("0/image"), go.Find("0/effect"));
        name?.Active = kind == Text;
        image?.Active = kind == Picture;
        effect?.Active = kind == Effect;
        if (kind == Text && name?.Get<UILabel>() is { } label) StringUtils.SetTitleName(label, titleVo);
        else if (kind == Picture && image?.Get<UISprite>() is { } sprite)
        {
            sprite.Enabled = true;
            ItemSpriteExt.SetTitleIcon(sprite, titleVo.res_id);
        }
        else if (kind == Effect && effect != null) Animate(effect, titleVo, effectTarget, on, height);
        return true;
    }

    static void Animate(SceneObject node, SysTitleVo titleVo, UIWidget? effectTarget, bool on, float height)
    {
        var wish = node.GetOrAdd<TitleWish>();
        // With requests 1 and 2 pending, 2 may load first and is shown; 1 then finds Last at 2 and
        // is destroyed.
        int number = ++wish.Last;
        EffectMgr.Instance.CreateUIEffect(titleVo.res_id.ToString(CultureInfo.InvariantCulture), Vector3.Zero, createdCallBack: made =>
        {
            if (!made.Alive()) return;
            if (!node.Alive() || number != wish.Last)
            {
                made.Destroy();
                return;
            }
            // The former effect is removed only now, so it stays in place until its successor has
            // loaded.
            node.DestroyChildren();
            made.GetOrAdd<EffectControler>().SetLoop(true);
            made.SetParent(node, keepWorldPlace: false);
            made.LocalPosition = new(0, height, 0);
            made.LocalScale = Vector3.One;
            // Without a target the node's own widget sets the depth; with neither, this step is
            // left out.
            if ((effectTarget ?? node.Get<UIWidget>()) is { } widget)
                made.GetOrAdd<EffectDepth>().AddLayer(widget, Layers.Name(node.Layer), on, 1, false);
        });
    }

    /// <summary>Counts the effects that were asked for on a node: they load in any order, and only the last may show.</summary>
    sealed class TitleWish : Component
    {
        [OwnState] public int Last;
    }
}
