using System.Collections;
using Realm.Engine.Devices;

namespace Realm.Game.Modules.Story.Guides;

/// <summary>Shows one step of a guide: lifts its widget over the screen, points at it, and says what to do.</summary>
public sealed partial class GuideView : BaseView<GuideView>
{
    const int OverlayDepth = 200000;

    /// <summary>The keys that stand for buttons of the main screen: they answer a step as a click does.</summary>
    static readonly Dictionary<string, Key> buttonKeys = new()
    {
        ["btn_bigjineng"] = Key.J, ["btn_jineng1"] = Key.K, ["btn_jineng2"] = Key.U, ["btn_jineng3"] = Key.I, ["btn_jineng4"] = Key.O,
        ["btn_jump"] = Key.Space,
    };

    public override string url => "UI/Guide/GuideView.assetbundle";
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;
    public override bool MustStay => !EndsByTapBeside;

    [Child("Mask")]                           UIPanel mask;
    [Child("Mask/diban")]                     UISprite diban;
    [Child("Mask/diban")]                     Button btnMask;
    [Child("GuideParent")]                    SceneObject _parentTransform;
    [Child("GuideEffect")]                    UIPanel _guideEffect;
    [Child("GuideArrow")]                     UIPanel _guideArrow;
    [Child("GuideArrow/Guide")]               SceneObject _currentGuideArrow;
    [Child("GuideArrow/Guide/guide")]         SceneObject firstGuide;
    [Child("GuideArrow/Guide/attackGuide")]   SceneObject attackGuide;
    [Child("npcTalk")]                        UIPanel _npcTalk;
    [Child("Buttom/FunctionOpenInfoLabel")]   UILabel _functionOpenInfoLabel;
    [Child("keys")]                           UIPanel keys;
    [Child("shield")]                         UIPanel shield;

    /// <summary>The step is forced. It is set with each widget that is hooked, so a text keeps that of the step before it.</summary>
    public bool bForce;
    bool showMask, stopAI;
    string? _guideTip;
    TaskHandle? task;

    bool EndsByTapBeside => !bForce && !showMask;

    // ---- opening

    /// <summary>Ignored while a pointer holds the game.</summary>
    public void OpenGuide(SceneObject guideItem, string? guideTip, Action? closeCallBack, int guideId, bool showMask, int width, int height,
        int offsetX, int offsetY, bool stopAI)
    {
        if (GuideModel.Instance.IsShowGuide) return;
        // One that did not hold the game may still have its widget here.
        GiveItemBack();
        (this.showMask, this.stopAI, this.width, this.height, offX, offY) = (showMask, stopAI, width, height, offsetX, offsetY);
        GuideScriptManager.Instance.GuideCloseCallBack = closeCallBack;
        (_guideItem, _guideTip) = (guideItem, guideTip);
        guideItem.Active = true;
        GuideModel.Instance.CurGuideId = guideId;
        if (GuideModel.Instance.IsSpecialGuide) StoryMode.StoryCanOperate = false;
        OpenView();
    }

    public void OpenSayView()
    {
        GiveItemBack();
        (_guideItem, showMask) = (null, false);
        OpenView();
    }

    public override void OpenView()
    {
        GuideModel.Instance.IsShowGuide = stopAI;
        if (NpcDialogView.Instance.IsOpened) NpcDialogView.Instance.CloseView();
        base.OpenView();
    }

    public override void Init()
    {
        gameObject!.SetLayer(Layers.TopUI);
        // The lifted widget lies in the overlay's own panel, or just before or behind it.
        (gameObject.Get<UIPanel>()!.depth, mask.depth) = (OverlayDepth, OverlayDepth - 2);
        int depth = OverlayDepth + 2;
        foreach (var panel in (UIPanel[])[_guideEffect, _npcTalk, _guideArrow, keys, shield]) panel.depth = depth++;
        (_orgMsgPos, oleModePos) = (_talkBg.Owner.LocalPosition, _loadNpcModel.Owner.LocalPosition);
        _functionOpenInfoLabel.text = "";
        btnMask.onClick = MaskOnClick;
        keys.Owner.ClosesOnEscape(EscapeStep);
        HidePointer();
    }

    public override void HandleAfterOpenView()
    {
        HidePointer();
        GuideModel.Instance.IsShowGuide = stopAI;
        LoadCreature();
        if (!_guideItem.Alive())
        {
            _guideItem = null;
            AdjustTalkPos();
        }
        else if (_isFlyButton) FlyIn(_guideItem);
        else
        {
            Borrow(_guideItem);
            if (showMask) ShowMaskAnimation();
            else Lift();
            ShowGuideArrow();
            if (bForce && !showMask) TakeAllTaps(_guideItem);
        }
        mask.Owner.Active = bForce || showMask;
        diban.alpha = showMask ? UnseenAlpha : 1;
        keys.Owner.Active = EndsByTapBeside;
        shield.Owner.Active = false;
        if (EndsByTapBeside) UIEvents.pressHook = GlobalHandler;
        task?.Stop();
        task = Opening.Start(EveryFrame());
    }

    // ---- while it is shown

    /// <summary>Windows are stepped only now and then: too seldom for a key, or for a mask that moves.</summary>
    IEnumerator EveryFrame()
    {
        while (true)
        {
            yield return null;
            // A question of the game would lie below the mask.
            gameObject!.Active = !ConfirmMgr.Instance.IsShown;
            shield.Owner.Active = GuideScriptManager.Instance.BlocksInput;
            if (_guideItem != null && gameObject.Active) Follow(_guideItem);
        }
    }

    void Follow(SceneObject item)
    {
        if (!item.Alive() || !IsInShownWindow(go))
        {
            CloseView();
            return;
        }
        item.Active = true;
        FollowHome();
        if (!isFlying) PlacePointer();
        if (showMask) UpdateMask();
        if (shield.Owner.Active || !buttonKeys.TryGetValue(item.Name, out var key) || !Platform.Input.WasPressed(key)) return;
        // Where nothing holds the player, the key does its work by itself.
        if (GuideScriptManager.Instance.HoldsPlayer) Press(item);
        else RunNextGuide();
    }

    public override void Update()
    {
        int pointer = GuideModel.Instance.CurGuideId;
        firstGuide.Active = pointer == GuideModel.GUIDE_MOVE;
        attackGuide.Active = pointer == GuideModel.GUIDE_ATTACK;
        if (firstGuide.Active) HideGuideArrow();
        if ((pointer, AppMap.Instance.me?.GetOperateDirect() ?? Directions.None)
            is (GuideModel.GUIDE_AHEAD_JUMP1, Directions.Right or Directions.TopRight or Directions.DownRight)
            or (GuideModel.GUIDE_CLIMB, Directions.Top or Directions.TopRight or Directions.TopLeft)
            or (GuideModel.GUIDE_MOVE, not Directions.None)) RunNextGuide();
    }

    /// <summary>Presses, lets go and clicks, in the player's place.</summary>
    public static void Press(SceneObject widget)
    {
        foreach (bool down in (ReadOnlySpan<bool>)[true, false])
            foreach (var listener in widget.Components.OfType<IUIEvents>().ToArray()) listener.OnPress(down);
        UIEvents.Click(widget);
    }

    public void RunNextGuide()
    {
        if (!GuideScriptManager.Instance.RunNext()) CloseView();
    }

    void MaskOnClick(SceneObject go)
    {
        if (!showMask && !GuideModel.Instance.TeachesSteering) CloseView();
    }

    void GlobalHandler(SceneObject? pressed)
    {
        if (!IsOpened) return;
        bool isOwn = pressed != null && pressed == _guideItem;
        if (isOwn || GuideScriptManager.Instance.BlocksInput) Opening.After(0, ListenAgain);
        else Dismiss();
    }

    void ListenAgain()
    {
        if (IsOpened && EndsByTapBeside) UIEvents.pressHook ??= GlobalHandler;
    }

    /// <summary>A step that wants a window closed is done by that.</summary>
    void EscapeStep()
    {
        if (_guideItem is { Name: "btn_close" } close) Press(close);
        else Dismiss();
    }

    void Dismiss()
    {
        CloseView();
        GuideScriptManager.Instance.CacelGuideState();
    }

    // ---- closing

    /// <summary>What would lie over a step. The bag stays for the guides that play in it.</summary>
    public void CloseOtherView()
    {
        if (NpcDialogView.Instance.IsOpened) NpcDialogView.Instance.CloseView();
        if (CopyEnterView.Instance.IsOpened) CopyEnterView.Instance.CloseView();
        if (GoodsView.Instance.IsOpened && GuideScriptManager.Instance.curGuideType is not (GuideType.GuideEquipDestroy
            or GuideType.GuideBlackMarket or GuideType.GuideCangBaoTu or GuideType.GuideEquipIdentify or GuideType.GuideUseLevelUp
            or GuideType.GuideLuckDraw)) GoodsView.Instance.CloseView();
    }

    public override void CloseView()
    {
        GuideMaskView.Instance.CloseView();
        if (!IsOpened) return;
        var guides = GuideScriptManager.Instance;
        GuideModel.Instance.CurGuideId = 0;
        guides.Clear();
        base.CloseView();
        _guideItem = null;
        GuideModel.Instance.IsShowGuide = false;
        Once.Run(ref guides.GuideCloseCallBack);
    }

    public override void HandleBeforeCloseView()
    {
        if (UIEvents.pressHook == GlobalHandler) UIEvents.pressHook = null;
        task?.Stop();
        display?.Dispose();
        (display, offsetX, diban.Owner.Active) = (null, 0, true);
        StopFlight();
        HidePointer();
        GiveItemBack();
        base.HandleBeforeCloseView();
    }

    void HidePointer()
    {
        firstGuide.Active = attackGuide.Active = _currentGuideArrow.Active = false;
        _guideEffect.Owner.Active = _npcTalk.Owner.Active = mask.Owner.Active = false;
        ShowBands(false);
    }
}
