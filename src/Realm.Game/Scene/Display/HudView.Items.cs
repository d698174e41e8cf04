/*
 * Builds the items that hang over actors, and a few that the caller places. AddItem by type picks
 * a template, copies it under the mount point, writes its text and ties it to its target through a
 * MyUIFollowTarget. Hang is the shorter way for items without text, and bubbles, boss names and
 * window titles are only copied. The templates are fields filled by the loading callbacks, except
 * one that comes from CommonModelAssetManager. Callers must expect null, for instance when the
 * target is gone.
 */
namespace Realm.Game.Scene.Display;

// The items themselves.
public partial class HudView
{
    /// <summary>An item that follows a point of an actor; none for what has no template.</summary>
    public SceneObject? AddItem(string itemName, SceneObject? target, Type type, int fontSize, Vector3 itemPos = default)
    {
        // Target, template and copy are checked in this order, so nothing is copied for a dead
        // target or an unknown kind.
        if (!target.Alive() || Template(type, itemName) is not { } template || Copy(template) is not { } item) return null;
        // Sizes are given in smaller units than the labels use: 18 becomes 27, and 15 becomes 22
        // because the cast drops the fraction.
        Write(item, type, itemName, (int)(fontSize * 1.5f), itemPos);
        // The camera is looked up by the layer of the copy, so the copy has to exist first.
        Follow(item, target, GameUtils.FindCameraForLayer(item.Layer));
        item.Position = offScreen;
        return item;
    }

    /// <summary>
    /// Arms are tried from top to bottom, so a special name must stand before the "_" of its type.
    /// A monster's "lifeTime" gets LifeTimeGo, while a name without an arm of its own falls through
    /// to HealthGo. Types without an arm, such as Elf, give null.
    /// </summary>
    SceneObject? Template(Type type, string itemName) => (type, itemName) switch
    {
        (Type.Player, "health") => HealthGo,
        (Type.Player or Type.Me, _) => PlayerNicknameGo,
        (Type.Monster, "MinerInfo") => MinerInfoGo,
        (Type.Pet, "PetAttrAdd") => PetAttrAddGo,
        (Type.Npc, "npcHeadInfo") => NpcHeadInfoGo,
        (Type.Npc, "InvasionNpcHeadInfo") => CommonModelAssetManager.Instance.GetZhuiJiGameObject(),
        (Type.Npc, "fb_Num") => Fb_NPCNumGo,
        (Type.Npc or Type.MapPoint or Type.Text or Type.DropItem, _) => NicknameGo,
        (Type.HeadTips, _) => darkDropGo,
        (Type.Pet, "health") => HealthGo,
        (Type.Pet, "msg") => null,
        (Type.Pet, _) => PetNicknameGo,
        (Type.Monster, "gantanhao" or "msg") => BossMsgGo,
        (Type.Monster, "lifeTime") => LifeTimeGo,
        (Type.Monster, "monsterNickname") => MonsterNicknameGo,
        (Type.Monster, _) => HealthGo,
        (Type.TransPowerItem, _) => TransPowerItemGo,
        (Type.AutoRoad, _) => AutoRoadGo,
        (Type.NpcTalk, _) => npcAutoTalkGo,
        _ => null,
    };

    static void Write(SceneObject item, Type type, string itemName, int fontSize, Vector3 itemPos)
    {
        var label = item.GetBelow<UILabel>();
        // What has no case here, such as a pet's nickname, keeps the text and look of its
        // template, and whoever asked for it fills it in.
        switch (type, itemName)
        {
            // Must come before the general player case, which would write the word "health" as a
            // name.
            case (Type.Player, "health"): break;
            case (Type.Player, _): Say(label, itemName, fontSize); break;
            case (Type.Me, _): Say(label, itemName, fontSize, ColorConst.WHITE_COLOR); break;
            // A lower depth draws further back, which keeps the background behind widgets of depth
            // 0 and above.
            case (Type.Npc, "npcHeadInfo"): item.Find("bg")?.Get<UIWidget>()?.depth = -1; break;
            case (Type.Npc, "InvasionNpcHeadInfo"): break;
            case (Type.Npc, _): Say(label, itemName, fontSize, yellow, -15); break;
            case (Type.MapPoint, "player_num"):
                // "player_num" only selects the case and is not shown; the label starts empty.
                Say(label, "", fontSize, ColorConst.WHITE_COLOR, 127.5f);
                label?.alignment = LabelAlignment.Left;
                break;
            case (Type.MapPoint, _): Say(label, itemName, fontSize, ColorConst.GREEN_HIGH_COLOR, -60); break;
            // The label is found by its path, and the font size is left as the template has it.
            case (Type.HeadTips, _): item.Find("0/name")?.Get<UILabel>()?.SetLiteral(itemName); break;
            case (Type.Pet, "health"):
                item.Find("health")?.LocalPosition = new(-37.5f, -7.5f, 0);
                Platform.Timers.After(0, () => item.Find("naili")?.SetActive_EX(false), item.Scope);
                break;
            case (Type.Monster, "gantanhao"):
                // This case and "msg" share the template BossMsgGo, and each switches off what
                // belongs to the other. Only the widgets of direct children are disabled here; the
                // objects stay active.
                foreach (var child in item.Children)
                    if (child.Name != "gantanhao") child.Get<UIWidget>()?.Enabled = false;
                break;
            case (Type.Monster, "msg"):
                if (item.Find("gantanhao") is { } mark)
                {
                    mark.Get<UIWidget>()?.Enabled = false;
                    mark.Active = false;
                }
                item.Find("emoji")?.Get<UIWidget>()?.Enabled = false;
                break;
            case (Type.Text, _):
                Say(label, itemName, fontSize, Color32.White);
                // Only this type uses itemPos. It moves the label within the item, since the item
                // itself is moved by its follower.
                label?.Owner.LocalPosition = itemPos;
                break;
            case (Type.DropItem, _): Say(label, itemName, fontSize, Color32.White, 67.5f); break;
        }
    }

    /// <summary>Names come from players: what looks like markup in them is only text.</summary>
    static void Say(UILabel? label, string text, int fontSize, Color32? color = null, float? height = null)
    {
        // A null colour or height leaves the template's own value, and a height changes Y alone.
        // An item without a label is passed over.
        if (label == null) return;
        label.SetLiteral(text);
        label.fontSize = fontSize;
        if (color is { } tint) label.color = tint;
        if (height is { } y) label.Owner.LocalPosition = label.Owner.LocalPosition with { Y = y };
    }

    /// <summary>
    /// Without a parent the copy goes under MountPoint, so that has to be set before items are
    /// asked for.
    /// </summary>
    SceneObject? Copy(SceneObject? template, SceneObject? parent = null) => Tools.addChild(parent ?? MountPoint, template, 0);

    static void Follow(SceneObject item, SceneObject target, Camera? uiCamera)
    {
        // A follower that the copy already carries is reused, so two of them do not pull at one
        // item.
        var follower = item.GetOrAdd<MyUIFollowTarget>();
        follower.target = target;
        follower.uiCamera = uiCamera;
        // Read once, when the item is made: a main camera that is replaced later does not reach
        // items that already exist.
        follower.gameCamera = MapControl.Instance.MyCamera?.MainCamera;
    }

    SceneObject? Hang(SceneObject? template, SceneObject? target, Camera? uiCamera = null)
    {
        // Unlike AddItem, this does not move the copy off screen first, and without an argument it
        // leaves the follower's uiCamera null.
        if (!target.Alive() || Copy(template) is not { } item) return null;
        Follow(item, target, uiCamera);
        return item;
    }

    /// <summary>A bar of HP by itself.</summary>
    public SceneObject? AddItem(SceneObject? target)
    {
        var item = Hang(BloodGo, target);
        item?.LocalScale = new(1, 1.3f, 1);
        return item;
    }

    public SceneObject? AddHeadInfo(SceneObject? target) => Hang(InfoGo, target);
    public SceneObject? AddTitleHead(SceneObject? target) => Hang(TitleGo, target, ViewTree.uiCamera);
    public SceneObject? AddPetDeathHead(SceneObject? target) => Hang(PetDeathGo, target, ViewTree.uiCamera);
    /// <summary>A title within a window.</summary>
    public SceneObject? AddTitleUI(SceneObject parent) => Copy(TitleGo, parent);

    /// <summary>A bubble for stories, which the caller places; −1 lets it point to the other side.</summary>
    public SceneObject? ShowSceneTalkUI(string words, string? bg, int scale, string? headId, byte job, byte sex, byte trunLv)
    {
        if (Copy(SceneTalkGo) is not { } item) return null;
        if (item.Find("node") is { } node)
        {
            // An empty name keeps the background of the template.
            if (!string.IsNullOrEmpty(bg)) node.Find("msgBg")?.Get<UISprite>()?.SetCommon(bg);
            node.Find("touxiang/icon_touxiang")?.Get<UISprite>()?.SetHeadIcon(headId ?? "", job, sex, trunLv);
            // A scale of −1 mirrors everything under "node", portrait included.
            node.LocalScale = new(scale, 1, 1);
        }
        if (item.Find("msg") is { } text)
        {
            text.Get<UILabel>()?.text = words;
            // The text lies outside "node", so its letters are not mirrored and only its place
            // changes sides: X 40 becomes −40 at scale −1. Taking the absolute value makes the
            // side depend on scale alone, whatever sign the template has.
            text.LocalPosition = text.LocalPosition with { X = scale * MathF.Abs(text.LocalPosition.X) };
        }
        return item;
    }

    /// <summary>
    /// Nothing follows an actor here; the caller places it.
    /// </summary>
    public SceneObject? ShowNameInScene(string words)
    {
        var item = Copy(BossNameGo);
        item?.Find("msg")?.Get<UILabel>()?.text = words;
        return item;
    }

    public void UpdateHealthBar(SceneObject? go, float hp, float curHp)
    {
        // A maximum of 0 shows an empty bar instead of dividing by zero.
        if (go.Alive() && go.GetBelow<UISlider>() is { } slider) slider.value = hp == 0 ? 0 : curHp / hp;
    }

    public void UpdateHealthBar(UISlider? slider, int hp, int curHp)
    {
        // The cast keeps the fraction: 50 of 200 gives 0.25, where whole numbers would give 0.
        if (slider.Alive()) slider.value = hp == 0 ? 0 : (float)curHp / hp;
    }
}
