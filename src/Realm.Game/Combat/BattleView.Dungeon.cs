using System.Collections;

namespace Realm.Game.Combat;

// The header of a dungeon: what was found, the call for help, the boss and its warning.
public sealed partial class BattleView
{
    const string ItemIcon = "600005", MoneyIcon = "900002";
    const double GoldPause = 0.3;

    [Child("fuben")] SceneObject fbObj;
    [Child("fuben/touxiang")] SceneObject topLeft;
    [Child("fuben/touxiang/item")] SceneObject dropItem;
    [Child("fuben/touxiang/item/icon")] UISprite dropItemIcon;
    [Child("fuben/touxiang/money")] SceneObject dropMoney;
    [Child("fuben/touxiang/money/icon")] UISprite dropMoneyIcon;
    [Child("fuben/touxiang/dungeonInfo")] public UILabel labelDungeonInfo;
    [Child("fuben/topright")] SceneObject topRight;
    [Child("fuben/topright/btn_call")] Button btnCall;
    [Child("fuben/bossnamebg")] SceneObject bossBar;
    [Child("fuben/bossnamebg/warning")] SceneObject labelWarning;

    UIBloodBarNew? _sldBossHp;
    double showGoldTime;
    uint TempGoldNum;
    bool oldEnd;

    public int dropGoodsNum;

    void InitDungeonHeader()
    {
        InitBossBar();
        // It has to be seen while the bar is hidden.
        labelWarning.SetParent(fbObj);
        btnCall.onClick += onCall;
        dropItemIcon.SetItemIcon(ItemIcon);
        dropMoneyIcon.SetItemIcon(MoneyIcon);
        labelWarning.Active = dropItem.Active = dropMoney.Active = labelDungeonInfo.Owner.Active = false;
    }

    void InitBossBar()
    {
        var bar = _sldBossHp = bossBar.GetOrAdd<UIBloodBarNew>();
        (bar.mBG, bar.mFG, bar.thumb) = (Part<UISprite>("background"), Part<UISprite>("foreground"), Part<UISprite>("thumb"));
        (bar.nameLabel, bar.percentLabel) = (Part<UILabel>("name"), Part<UILabel>("percent"));
        (bar.CountLabel, bar.LvlLabel) = (Part<UILabel>("count"), Part<UILabel>("lvl"));
        bar.fillDirection = BloodBar.FillDirection.RightToLeft;

        T? Part<T>(string name) where T : Component => bossBar.Find("bar/" + name)?.Get<T>();
    }

    void ResetUi()
    {
        SetDropItemPos(new(-95, -184.6f, 0));
        SetDropItemIocn(ItemIcon);
        RemoveMonsterBloodUi();
        // The blow that it warned of may have been left behind on the last map.
        labelWarning.Active = false;
    }

    /// <summary>No part has claimed the map. The time shows again at its next refresh.</summary>
    public void OpenTopView()
    {
        topRight.Active = true;
        timeBarView?.initData();
    }

    /// <summary>A part takes the place of the upper right block.</summary>
    public void CloseTopView(bool isAdventure) => topRight.Active = false;

    void ShowCallButton()
    {
        btnCall.Owner.Active = true;
        btnCall.Owner.LocalPosition = new(-55, -147.6f, 0);
    }

    void onCall(SceneObject go) => MessageManager.Show(Word("BattleView_2700"));

    void RemoveMonsterBloodUi() => bossBar.Active = false;
    public void UpdateDevilMeHpBar() => RemoveMonsterBloodUi();

    // ---- what was found

    /// <summary>The first map may be there before the main screen is.</summary>
    public void InitDropInfo()
    {
        dropGoodsNum = 0;
        DropGoodsController.flyNum = 0;
        if (isInited) dropItem.Active = dropMoney.Active = false;
    }

    public void SetDropItemPos(Vector3 pos) => dropItem.LocalPosition = pos;
    public void SetDropItemIocn(string id) => dropItemIcon.SetItemIcon(id);

    void ShowGoodsAnima() => MainView.Instance.ShowGoodsAnima();
    public void GoodsShowEnd(object goods) => (goods as SceneObject)?.Destroy();

    /// <summary>Gold that is picked up in quick succession is told as one sum.</summary>
    public void ShowGoldText(ActionDisplay me, uint num)
    {
        TempGoldNum += num;
        showGoldTime = Platform.Clocks.Real + GoldPause;
        if (!oldEnd) Main.Session.Start(_ShowGoldText(me));
    }

    IEnumerator _ShowGoldText(ActionDisplay me)
    {
        oldEnd = true;
        while (Platform.Clocks.Real < showGoldTime) yield return null;
        uint sum = TempGoldNum;
        (oldEnd, TempGoldNum) = (false, 0);
        if (me.gameObject.Alive()) HeadInfoItemManager.Instance.ShowDropTextByTarget(me, HeadInfoItemType.Gold, $"+{sum}", true);
    }
}
