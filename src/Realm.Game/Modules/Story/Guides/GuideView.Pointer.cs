/*
 * Points the player at the guided widget and has a creature say the tip beside it. Opening the
 * view calls LoadCreature, whose model arrives through a callback, and ShowGuideArrow once the
 * widget is borrowed or has ended its flight; a step without a widget gets only AdjustTalkPos.
 * While the widget is followed and not flying, PlacePointer sets everything anew from its current
 * place. That rests on focus, which Borrow fills, so borrowing has to come first.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Guides;

// The arrow, the talk box and the creature that speaks.
public sealed partial class GuideView
{
    const string CreatureUrl = "Model/Monster/600006/Model/600006.assetbundle";
    const float Enlarged = 1.5f, CreatureAside = 150, BoxAside = 270, BoxAbove = 120, BoxLift = 30, CreatureSize = 150, Margin = 12;
    /// <summary>The box begins this much nearer than its place, so that its edge meets the creature.</summary>
    const float BoxInset = 24;
    /// <summary>Where the box hangs below the widget, the creature sinks with it.</summary>
    const float CreatureDrop = 190;
    const int CreatureAngle = 130;

    [Child("GuideArrow/Guide/Arrow")]    TweenPosition arrow;
    [Child("GuideArrow/Guide/ArrowJoy")] SceneObject? arrowJoy;
    [Child("npcTalk/msgBg")]             UIWidget _talkBg;
    [Child("npcTalk/msgBg/msg")]         UILabel _labTalk;
    [Child("npcTalk/bg")]                UIWidget _loadNpcModel;

    Vector3 _orgMsgPos, oleModePos;
    float offsetX;
    UnitDisplay? display;

    public void SetOffset(float value) => offsetX = value;

    public void HideGuideArrow()
    {
        if (isInited) arrow.Owner.Active = false;
    }

    void ShowGuideArrow()
    {
        // Without a touch area there is no spot to aim at, so neither the arrow nor the talk box
        // appears.
        if (focus == null) return;
        bool atJoystick = arrowJoy != null && GuideScriptManager.Instance.curGuideType == GuideType.GuideFirstFight1;
        _guideEffect.Owner.Active = _currentGuideArrow.Active = true;
        arrow.Owner.Active = !atJoystick;
        arrowJoy?.Active = atJoystick;
        (Vector3 from, Vector3 to) = GuideModel.Instance.CurGuideId switch
        {
            GuideModel.GUIDE_AHEAD_JUMP1 => (new Vector3(10, -20, 0), new Vector3(70, -20, 0)),
            GuideModel.GUIDE_CLIMB => (new Vector3(20, 30, 0), new Vector3(20, -30, 0)),
            _ => (new Vector3(10, -20, 0), new Vector3(20, -40, 0)),
        };
        (arrow.from, arrow.to) = (from * Enlarged, to * Enlarged);
        arrow.Restart();
        // Puts box and creature at their resting places, so it has to come before PlacePointer,
        // which moves them to the widget.
        AdjustTalkPos();
        PlacePointer();
    }

    /// <summary>In every frame: the widget may move.</summary>
    void PlacePointer()
    {
        if (focus is not { } middle || _guideItem == null) return;
        var at = gameObject!.ToLocal(_guideItem.ToWorld(new(middle, 0))) with { Z = 0 };
        // The arrow's parent takes the shift and its child the place, which add up; the effect
        // hangs elsewhere and needs the sum.
        var shift = new Vector3(offsetX, 0, 0);
        (_guideArrow.Owner.LocalPosition, _currentGuideArrow.LocalPosition, _guideEffect.Owner.LocalPosition) = (shift, at, at + shift);

        // Both stand on the side where there is room.
        float way = at.X < 0 ? 1 : -1;
        var room = (UIRoot.Size - new Vector2(_talkBg.width, _talkBg.height)) / 2 - new Vector2(Margin);
        // For a widget at (-200, -100) and a box 300 wide, way is 1 and the box goes to (-200 +
        // 270 - 24 + 150, -100 + 120 + 30) = (196, 50), before the clamp.
        var box = new Vector2(at.X + way * (BoxAside - BoxInset + _talkBg.width / 2f), at.Y + (at.Y < 0 ? BoxAbove : -BoxAbove) + BoxLift);
        _talkBg.Owner.LocalPosition = new(Vector2.Clamp(box, -room, room), 0);
        _loadNpcModel.Owner.LocalPosition = new(at.X + way * CreatureAside, at.Y < 0 ? at.Y : at.Y - CreatureDrop, 0);
        _loadNpcModel.Owner.LocalScale = new(-way, 1, 1);
        PlaceCreature();
    }

    void AdjustTalkPos()
    {
        _npcTalk.Owner.Active = _guideTip is not (null or "" or "0");
        _labTalk.text = _guideTip ?? "";
        _talkBg.Owner.LocalPosition = _orgMsgPos + new Vector3(0, BoxLift, 0);
        (_loadNpcModel.Owner.LocalPosition, _loadNpcModel.Owner.LocalScale) = (oleModePos, Vector3.One);
    }

    void LoadCreature()
    {
        if (display != null) LoadModelComplete(display);
        else display = DisplayCreater.CreatMount(CreatureUrl, LoadModelComplete);
    }

    void LoadModelComplete(BaseDisplay loaded)
    {
        // The view may have closed while the model loaded; then it is disposed of instead of
        // attached.
        if (gameObject == null || !IsOpened || loaded is not UnitDisplay creature)
        {
            loaded.Dispose();
            return;
        }
        display = creature;
        creature.AddToUINode(_loadNpcModel.Owner, Vector3.Zero, CreatureSize, CreatureAngle, Layers.TopUI, XRotation: 0,
            widget: _loadNpcModel);
        PlaceCreature();
        // A model without a movement of its own for this just hovers.
        creature.PlayAction("idel");
        creature.PlayAction("guide");
    }

    void PlaceCreature()
    {
        // PlacePointer also comes here in frames before the model is attached, and those are
        // passed over.
        if (display?.gameObject is not { } body || body.Parent != _loadNpcModel.Owner) return;
        // A box at height 200 gives -100, which the scaling below turns into a body at (0, -150,
        // -450).
        float below = _talkBg.Owner.LocalPosition.Y switch { > 160 => -100, < -220 => -40, _ => -30 };
        body.LocalPosition = new Vector3(0, below, -300) * Enlarged;
    }
}
